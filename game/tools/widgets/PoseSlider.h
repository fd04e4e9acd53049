#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Scrollbar;
}
namespace ui::zorvik {
class AnimationTargetsBase;
class UIButton;
}  // namespace ui::zorvik

namespace tools::widgets {

// Moves things through their poses: as far as the handle is pulled, or by itself from one end to the other.
class PoseSlider final : public UiComponent, public IPointerDownHandler {
 public:
  Ref<Scrollbar> Slider;
  Ref<ui::zorvik::UIButton> Play;
  // Everything in it moves.
  Ref<Transform> Stage;
  float Duration = 1;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnPointerDown(PointerEvent&) override;

 private:
  std::vector<Ref<ui::zorvik::AnimationTargetsBase>> _targets;
  Ref<Tween> _playing;
};

}  // namespace tools::widgets
