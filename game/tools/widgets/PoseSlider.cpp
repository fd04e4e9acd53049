/*
 * The slider's value is the one thing that poses depend on. Dragging and Play both change it, and
 * its change stream hands it to the targets found under Stage.
 */
#include "game/tools/widgets/PoseSlider.h"

#include "engine/canvas/Scrollbar.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Tweens.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/ui/zorvik/animation/AnimationTargets.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace tools::widgets {

COMPONENT(PoseSlider)

void PoseSlider::Fields(engine::Fields& f) {
  f("Slider", Slider);
  f("Play", Play);
  f("Stage", Stage);
  f("Duration", Duration);
}

void PoseSlider::OnAwake() {
  // Gathered once, so parts added to the stage later don't move along.
  TraverseHierarchy(*Stage, [this](Transform& part) {
    for (auto& component : part.Owner().Components()) {
      if (auto targets = component.As<ui::zorvik::AnimationTargetsBase>()) _targets.push_back(targets);
    }
  });
  auto show = [this](float time) {
    for (auto& targets : _targets) targets->ApplyTime(time, true);
  };
  // Applies the starting value, without waiting for a change.
  show(Slider->Value());
  AddTo(this, Slider->ValueChanged().Subscribe(show));
  AddTo(this, Play->Clicked().Subscribe([this] {
    Cancel(_playing);
    // Goes to the farther end: 0.3 leads to 1, while 0.5 leads to 0.
    float end = Slider->Value() < 0.5f ? 1 : 0;
    _playing = Tween::To(Slider, &Scrollbar::Value, &Scrollbar::SetValue, end, Duration)->SetEase(Ease::InOutSine);
  }));
}

// Otherwise the tween and the finger would both set the value.
void PoseSlider::OnPointerDown(PointerEvent&) { Cancel(_playing); }

}  // namespace tools::widgets
