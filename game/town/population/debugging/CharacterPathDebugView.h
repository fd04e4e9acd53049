#pragma once

#include "engine/scene/Component.h"

namespace engine {
class LineRenderer;
class NavAgent;
}  // namespace engine

namespace town::population {

// Draws the way that an agent has still to go.
class CharacterPathDebugView final : public Component {
 public:
  Ref<engine::NavAgent> NavAgent;
  Ref<LineRenderer> Line;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;
};

}  // namespace town::population
