/*
 * Holds the sprite, scale and color for each type of goal, and finds them by type. The first entry
 * of a type wins, and a type without one throws, so callers get a reference into `Sprites` and
 * never an empty result.
 */
#include "game/minigames/match3/config/ListTaskSpritesStaticData.h"

#include "engine/base/Enum.h"
#include "engine/scene/Register.h"

namespace match3 {

RECORD(ListTaskSpritesStaticData)

void TaskSprite::Fields(engine::Fields& f) {
  f("TaskType", TaskType);
  f("Sprite", Sprite);
  f("Scale", Scale);
  f("Color", Color);
}

void ListTaskSpritesStaticData::Fields(engine::Fields& f) { f("Sprites", Sprites); }

const TaskSprite& ListTaskSpritesStaticData::GetSpriteScale(TaskType type) const {
  auto found = std::ranges::find(Sprites, type, &TaskSprite::TaskType);
  if (found == Sprites.end()) throw InvalidOperation(fmt::format("no matching element for {}", NameOf(type)));
  return *found;
}

}  // namespace match3
