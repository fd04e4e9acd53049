#pragma once

#include "game/api/endpoints/PlayerRequests.h"
#include "game/api/parsers/ApiDataParserWithArgs.h"
#include "game/api/rewards/ProgressData.h"

namespace api {

// Claims the reward of a level and tells what was granted; the level itself stays blank.
class LevelUpRewardParser final : public ApiDataParserWithArgs<ProgressData, RequestLevelUpReward> {
 public:
  LevelUpRewardParser() : ApiDataParserWithArgs(-1, true) {}

 private:
  void OnRequestData(const RequestLevelUpReward& level) override;
  void OnParseJson(const Json& data, const RequestLevelUpReward& level) override;
};

}  // namespace api
