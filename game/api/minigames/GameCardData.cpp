/*
 * Reads the card of one minigame from JSON. The status decides how far the reading goes: a locked
 * card ends after its first three keys, any other must also bring its level and multiplier. Nested
 * values are unwrapped by small readers, so the card itself stays flat.
 */
#include "game/api/minigames/GameCardData.h"

#include "game/api/fields/ReadBy.h"

namespace api {

namespace {

std::string ReadGameId(const Json& data) {
  if (!data.is_string()) ThrowExpected("the id of a game", data);
  auto id = data.get<std::string>();
  // The cast matters, since std::tolower is undefined for the negative values that a char may
  // have.
  std::ranges::transform(id, id.begin(), [](char letter) { return char(std::tolower(uint8_t(letter))); });
  return id;
}

// Unwraps two levels: for "commonReward", {"commonReward": {"reward": {...}}} gives the inner
// object. If a level is absent or null, the reward stays a default one.
template <network::PathText Key>
RewardData ReadRewardOf(const Json& compositeReward) {
  struct Offer {
    RewardData Reward;

    void Fields(engine::Fields& f) { f("reward", Reward, FieldOption::NullIsMissing); }
  };
  return Inner<Offer, Key, FieldOption::NullIsMissing>(compositeReward).Reward;
}

}  // namespace

void GameCardData::Fields(engine::Fields& f) {
  using enum FieldOption;
  f.Through<ReadBy<ReadGameId>>("metaBusinessId", BusinessId, Required);
  f("status", Status, Required);
  f("actionPointsValue", StartActionPoints);
  // Needs the status to have been read above. A locked card that says "currentLevel": 7 keeps
  // level 0.
  if (Status == data::MiniGameLockStatus::LOCKED) return;

  f("currentLevel", CurrentLevel, Required);
  f("multiplier", BonusMultiplier, Required);
  f.Through<ReadBy<Inner<int, "moves", NullIsMissing>>>("config", MovesCount, NullIsMissing);
  f.Through<ReadBy<Inner<bool, "v2", NullIsMissing>>>("config", V2, NullIsMissing);
  f.Through<ReadBy<ReadRewardOf<"commonReward">>>("compositeReward", CommonReward, NullIsMissing);
  f.Through<ReadBy<ReadRewardOf<"bonusGlintraReward">>>("compositeReward", BonusGlintraReward, NullIsMissing);
}

}  // namespace api
