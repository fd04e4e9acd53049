/*
 * Ties the reward pictures to their names in data and looks up the one for a booster.
 */
#include "game/minigames/frame/mediator/EndGameReward.h"

#include "engine/scene/Register.h"

namespace minigames::frame {

RECORD(BoosterSprites)

void BoosterSprites::Fields(engine::Fields& f) {
  f("Boosters", Boosters);
  f("Coin", Coin);
  f("Happiness", Happiness);
}

Ref<Sprite> BoosterSprites::GetSprite(data::Match3BoosterType type) const {
  // Indexing the map would add an empty entry, which a const method can't do.
  auto found = Boosters.find(type);
  return found == Boosters.end() ? nullptr : found->second;
}

}  // namespace minigames::frame
