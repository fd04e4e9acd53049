#pragma once

#include "engine/draw/Material.h"
#include "engine/scene/Component.h"
#include "game/minigames/rhythm/song/Line.h"

namespace minigames::rhythm {

// The top of a lane.
class SpawnPoint final : public Component {
 public:
  LineType Type = LineType::Center;
  // What its notes are painted with.
  Ref<Material> Paint;

  void Fields(engine::Fields& f) override;
};

}  // namespace minigames::rhythm
