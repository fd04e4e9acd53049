#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Gradient.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/match3/data/BoosterType.h"

namespace match3 {

// How a booster looks, and how long it takes.
class StaticDataBooster final : public Object {
 public:
  void Fields(engine::Fields& f);

  // Of its count, from the top down.
  Gradient TextGradient;
  match3::BoosterType BoosterType = match3::BoosterType::Swap;
  Ref<engine::Sprite> Sprite;
  Ref<SceneObject> Vfx;
  float DestroyTime = 0;
};

// The boosters that a game offers. Both match-three games read such a list.
class StaticDataListBooster final : public Object {
 public:
  void Fields(engine::Fields& f);

  // The last one of that type, if any.
  Ref<StaticDataBooster> Find(BoosterType type) const;

  // Entries may be empty.
  std::vector<Ref<StaticDataBooster>> List;
};

}  // namespace match3
