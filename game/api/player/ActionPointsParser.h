#pragma once

#include "game/api/parsers/ApiDataParser.h"
#include "game/api/player/ActionPointsData.h"

namespace api {

// The player's energy. Between two answers points return here as they do at the backend, when somebody looks.
class ActionPointsParser final : public ApiDataParser<ActionPointsData> {
 public:
  ActionPointsParser();

  // Adds what has returned by now.
  void RecalculateLocalData();
  // Takes some when it is negative. A reward may go beyond the capacity.
  void AddActionPoints(int amount);
  // Within the capacity, and without telling anyone.
  void SetActionPoints(int amount);

 private:
  bool IsRequestResultOutdated() const override;
  void OnRequestData() override;
  void OnParseJson(const Json& data) override;
};

}  // namespace api
