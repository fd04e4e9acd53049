#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "game/minigames/match3/config/TaskType.h"

namespace match3 {

struct TaskSprite {
  match3::TaskType TaskType = match3::TaskType::None;
  Ref<engine::Sprite> Sprite;
  float Scale = 1;
  // Of its number, where a game colours them.
  engine::Color Color;

  void Fields(engine::Fields& f);
};

// The pictures of the goals.
class ListTaskSpritesStaticData final : public Object {
 public:
  void Fields(engine::Fields& f);

  // Fails for a goal without a picture.
  const TaskSprite& GetSpriteScale(TaskType type) const;

  std::vector<TaskSprite> Sprites;
};

}  // namespace match3
