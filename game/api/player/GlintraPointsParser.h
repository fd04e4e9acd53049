#pragma once

#include "game/api/parsers/ApiDataParser.h"

namespace api {

struct GlintraPointsData {
  void Fields(engine::Fields& f);

  int PointsAmount = 0;
  bool HasGlintra = false;  // the player is a subscriber
  bool IsTemporaryGlintraActivated = false;
};

// The subscription and its points.
class GlintraPointsParser final : public ApiDataParser<GlintraPointsData> {
 public:
  GlintraPointsParser() : ApiDataParser(60) {}

  bool HasGlintra() const { return Data && Data->HasGlintra; }
  // For one who has just subscribed, until the backend says so, too.
  void ActivateGlintra();

  // Has the host show the points anew.
  static void SendRefreshNativePlaqueRequest();

 private:
  void OnRequestData() override;
  void OnParseJson(const Json& data) override;
};

}  // namespace api
