#pragma once

#include "engine/scene/SceneAction.h"
#include "game/core/view/UiComponent.h"

namespace tools {

// Beside a `UiButton`: says in data what a click does.
class ActionButton final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  std::vector<SceneAction> Clicked;
  // Turned on and off by turns.
  Ref<SceneObject> Switches;
};

}  // namespace tools
