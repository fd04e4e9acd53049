#pragma once

#include "game/core/view/UiComponent.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"

namespace town {

// What the older town needs of the scene `LegacyTovnik`.
class LegacyTovnikSceneConfig final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  // Where decors stand. The snapshot knows them by their names.
  std::vector<Ref<SceneObject>> Spots;
  Ref<Transform> MapMountPoint;
};

// The button that leads to the player's statistics.
class WebButtonUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> Button;
  Ref<ui::town::SimpleShowHideAnimation> Animation;
};

}  // namespace town
