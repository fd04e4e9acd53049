#pragma once

#include "game/api/parsers/ApiDataParser.h"

namespace api {

struct UserResourcesData {
  void Fields(engine::Fields& f);

  std::string UserId;
  int ResourcesAmount = 0;
};

// The player's coins, the one currency that the older town knows.
class ResourcesParser final : public ApiDataParser<UserResourcesData> {
 public:
  ResourcesParser() : ApiDataParser(30) {}

 private:
  void OnRequestData() override;
  void OnParseJson(const Json& data) override { Data = FromJson<UserResourcesData>(data); }
};

}  // namespace api
