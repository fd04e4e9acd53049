/*
 * Shows one named child at a time and moves it in and out by a tween over its animation targets.
 * `Show` has to come before either animation, since `Play` works on the child chosen there. The
 * snapshot functions are static and touch only what `ZorvikScreen` provides, so other screens use
 * them without any pointer.
 */
#include "game/legacy/events/pointers/PointersScreen.h"

#include "engine/base/Failure.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/zorvik/animation/AnimationTargets.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

namespace legacy {

using ui::zorvik::ZorvikScreen;

COMPONENT(PointersScreen)

Transform& PointersScreen::GetPointer(std::string_view pointer) const {
  auto* found = GetTransform().Find(pointer);
  if (!found) throw ArgumentError(fmt::format("There is no pointer '{}'", pointer));
  return *found;
}

void PointersScreen::Show(std::string_view pointer) {
  // Looked up first: an unknown name throws before anything on the screen has changed.
  _shown = &GetPointer(pointer).Owner();
  Enable();
  SendToFront();
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    auto& child = GetTransform().Child(i).Owner();
    child.SetActive(&child == _shown.Get());
  }
}

void PointersScreen::TakeSnapshot(ui::zorvik::ZorvikSnapshot::MaskPreset preset, const Ref<SceneObject>& inFront) {
  constexpr int OfScreens = 1;
  auto snapshot = ZorvikScreen::Snapshot();
  snapshot->TakeSnapshot(preset, OfScreens, inFront);
  snapshot->SetSnapshot(OfScreens);
  // Begins at 0, wherever an earlier show or hide has left it.
  ZorvikScreen::Underlay()->Transition()->SetValue(0);
  snapshot->Enable();
  ZorvikScreen::Underlay()->PlayShow();
}

void PointersScreen::ReleaseSnapshot() {
  ZorvikScreen::Underlay()->PlayHide(true);
  ZorvikScreen::Snapshot()->ResetMask();
  ZorvikScreen::Snapshot()->Disable();
}

void PointersScreen::PlayShowAnimation(std::function<void()> onComplete) {
  SetInteractable(false);
  // Time 0 is the pointer in its place and 1 is the pointer gone, so showing runs backwards, from
  // 1 to 0.
  Play(1, 0, [this, onComplete = std::move(onComplete)] {
    SetInteractable(true);
    TryInvoke(onComplete);
  });
}

void PointersScreen::PlayHideAnimation(std::function<void()> onComplete) {
  SetInteractable(false);
  Play(0, 1, [this, onComplete = std::move(onComplete)] {
    // Disabled before the callback, so that one which shows another pointer isn't undone.
    Disable();
    TryInvoke(onComplete);
  });
}

void PointersScreen::Play(float from, float to, std::function<void()> onComplete) {
  // A hide may begin during a show, and two tweens would pull the same targets to different times.
  Cancel(_tween);
  auto targets = _shown->GetComponent<ui::zorvik::AnimationTargetsBase>();
  // Applied at once, so that the pointer doesn't appear in its old pose before the tween's first
  // step.
  targets->ApplyTime(from, false);
  _tween = Tween::FromTo(this, from, to, _animationTime, [targets](float time) { targets->ApplyTime(time, false); })
               ->SetEase(targets->Curve())
               ->OnComplete(this, std::move(onComplete));
}

}  // namespace legacy
