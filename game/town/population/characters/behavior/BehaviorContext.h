#pragma once

#include "game/core/invoke/TryInvoke.h"
#include "game/town/map/grid/SpatialGrid.h"
#include "game/town/population/characters/EmojiConfig.h"
#include "game/town/population/walkers/WalkerContext.h"

namespace town::population {

struct BehaviorContext;

// What all characters of a town share.
struct WorldContext final : Object {
  map::SpatialGrid<Ref<BehaviorContext>> Grid{5};
  std::function<Vec3()> GetRandomPoint;
};

// Something that a character has been asked to look at, and the places from where one can.
struct SightToken {
  std::vector<Vec3> MovePositions;
  Vec3 LookAtPosition{0, 0, 0};
};

// All that a character of the town knows.
struct BehaviorContext final : WalkerContext {
  using WalkerContext::WalkerContext;

  Vec3 GetRandomPoint() const override { return World->GetRandomPoint(); }
  void ShowHappyEmoji(float seconds) const override { TryInvoke(ShowEmoji, EmojiType::Happy, int(seconds)); }

  Ref<WorldContext> World;
  std::function<void(EmojiType, int seconds)> ShowEmoji;
  std::optional<population::SightToken> SightToken;
};

}  // namespace town::population
