/*
 * Moves a group of clouds between their poses, either straight to a given moment or with a tween.
 */
#include "game/legacy/global/loading/LoadingClouds.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Sequence.h"
#include "game/ui/zorvik/animation/Targets.h"

namespace legacy {

COMPONENT(LoadingClouds)

void LoadingClouds::ManualAnimation(float time) {
  for (auto& cloud : _animationTargets) cloud->ApplyTime(time, true);
}

Ref<Tween> LoadingClouds::ShowHideAnimationTween(int pose, float duration) {
  auto all = New<Sequence>();
  for (auto& cloud : _animationTargets) {
    // Joined moves run side by side, so together they last one duration. Each cloud has its own
    // target and its own easing.
    all->Join(MoveAnchoredTo(cloud, Vec2(cloud->GetValue(pose)), duration)->SetEase(cloud->Curve()));
  }
  return all;
}

}  // namespace legacy
