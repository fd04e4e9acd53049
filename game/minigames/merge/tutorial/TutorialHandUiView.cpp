/*
 * Moves a hand between two spots while an animation plays the gesture. Play stores both spots and
 * fades the hand in, and OnLateUpdate places hand and arrow anew from where the spots are now.
 */
#include "game/minigames/merge/tutorial/TutorialHandUiView.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::merge {

COMPONENT(TutorialHandUiView)

void TutorialHandUiView::Fields(engine::Fields& f) {
  f("Hand", Hand);
  f("Arrow", Arrow);
  f("HandGroup", HandGroup);
  f("Gestures", Gestures);
  f("Way", Way);
  f("FadeDuration", FadeDuration);
}

void TutorialHandUiView::OnDisable() { Cancel(_fade); }

void TutorialHandUiView::PlaySwipe(TutorialSpot from, TutorialSpot to) {
  Play("Swipe", std::move(from), std::move(to));
}

// A tap is a swipe with both ends in one spot, so `Way` has no effect on it.
void TutorialHandUiView::PlayTap(TutorialSpot spot) { Play("Tap", spot, spot); }

void TutorialHandUiView::PlayDoubleTap(TutorialSpot spot) { Play("DoubleTap", spot, spot); }

void TutorialHandUiView::Play(std::string_view gesture, TutorialSpot from, TutorialSpot to) {
  _from = std::move(from);
  _to = std::move(to);
  Gestures->Play(gesture);
  Cancel(_fade);
  _fade = FadeTo(HandGroup, 1, FadeDuration)->SetEase(Ease::OutSine);
}

void TutorialHandUiView::HideInstant() {
  // Stops OnLateUpdate as well, which does nothing without `_from`.
  _from = _to = {};
  Cancel(_fade);
  HandGroup->Alpha = 0;
}

void TutorialHandUiView::OnLateUpdate() {
  if (!_from) return;
  auto from = _from(), to = _to();
  if (!from || !to) return HideInstant();
  Vec3 start = GetTransform().ToLocal(Vec3(from->Center(), 0)),
       way = GetTransform().ToLocal(Vec3(to->Center(), 0)) - start;
  // `Way` is the part already covered: from x = 100 to x = 300, 0.5 puts the hand at 200.
  Hand->SetLocalPosition(start + way * Way);
  Arrow->Owner().SetActive(way != Vec3(0));
  Arrow->SetLocalPosition(start + way / 2.0f);
  // The arrow is drawn pointing right, which is 0 degrees; a way straight up gives 90.
  Arrow->SetLocalAngles({0, 0, glm::degrees(std::atan2(way.y, way.x))});
}

}  // namespace minigames::merge
