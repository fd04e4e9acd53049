#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace town::missions {

// Marks a mission as new, or as completed.
class MarkersView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetData(bool isCompleted, bool isNew);
  void SetCompleted(bool isCompleted);
  // These need the glow.
  void ResetAnimation(bool toEnd);
  Ref<Tween> GetCompleteTween();

 private:
  Ref<SceneObject> _newMarker;
  // These may be missing.
  Ref<SceneObject> _completedMarker;
  Ref<Transform> _completedGlow;
  std::vector<float> _glowScaleKeys{0, 1};
  float _delay = 0, _glowScaleDuration = 0;
  ui::quor::TweenEase _glowScaleEase;
};

}  // namespace town::missions
