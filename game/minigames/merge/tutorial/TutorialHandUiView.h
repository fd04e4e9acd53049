#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"
#include "game/minigames/merge/tutorial/TutorialSpot.h"

namespace engine {
class Animator;
}

namespace minigames::merge {

// A hand that shows again and again what to do: tap something, or drag it elsewhere.
class TutorialHandUiView final : public core::UiComponent {
 public:
  // Its origin is the fingertip.
  Ref<RectTransform> Hand;
  // Between both ends of a swipe, as only one of them can be taken. It is drawn for a way to the right.
  Ref<RectTransform> Arrow;
  Ref<CanvasGroup> HandGroup;
  // Has the states "Tap", "DoubleTap" and "Swipe", and moves `Way` from 0, where a swipe begins, to 1.
  Ref<Animator> Gestures;
  float Way = 0;
  float FadeDuration = 0.3f;

  void Fields(engine::Fields& f) override;
  void OnLateUpdate() override;
  void OnDisable() override;

  void PlaySwipe(TutorialSpot from, TutorialSpot to);
  void PlayTap(TutorialSpot spot);
  void PlayDoubleTap(TutorialSpot spot);
  void HideInstant();

 private:
  void Play(std::string_view gesture, TutorialSpot from, TutorialSpot to);

  TutorialSpot _from, _to;
  Ref<Tween> _fade;
};

}  // namespace minigames::merge
