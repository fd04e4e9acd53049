/*
 * Requests the reward of one level and stores the two granted parts under that same level.
 */
#include "game/api/player/LevelUpRewardParser.h"

#include "game/api/fields/ReadBy.h"
#include "game/api/requests/Api.h"

namespace api {

void LevelUpRewardParser::OnRequestData(const RequestLevelUpReward& level) {
  Receive(The<Api>().Get<ApiLevelUpReward>()->Execute(level), level);
}

void LevelUpRewardParser::OnParseJson(const Json& data, const RequestLevelUpReward& level) {
  // Only the rewards are filled in, the other members keep their defaults. A part that is null
  // counts as missing.
  ProgressData granted{
      .CommonRewards = Inner<RewardData, "commonPart", FieldOption::NullIsMissing>(data),
      .GlintraRewards = Inner<RewardData, "bonusGlintraPart", FieldOption::NullIsMissing>(data),
  };
  SetDataInternal(std::move(granted), level);
}

}  // namespace api
