#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "game/data/minigames/Match3BoosterType.h"

namespace minigames::frame {

// What a win screen shows of the level's reward: so many of one thing.
struct EndGameReward {
  enum class Kind { Booster, Coins, HappinessPoints };

  int Amount = 0;
  Ref<Sprite> Icon;
  Kind RewardType = Kind::Booster;
};

// The pictures for that.
struct BoosterSprites final : Object {
  void Fields(engine::Fields& f);

  // Nothing for a booster without one.
  Ref<Sprite> GetSprite(data::Match3BoosterType type) const;

  std::map<data::Match3BoosterType, Ref<Sprite>> Boosters;
  Ref<Sprite> Coin, Happiness;
};

}  // namespace minigames::frame
