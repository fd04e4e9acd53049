#include "game/minigames/merge/tutorial/TutorialHandUiView.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/tweens/Tweens.h"

namespace minigames::merge {

COMPONENT(TutorialHandUiView)

void TutorialHandUiView::Fields(engine::Fields& f) {
  f("Hand", Hand);
  f("HandGroup", HandGroup);
  f("Gestures", Gestures);
  f("Way", Way);
  f("FadeDuration", FadeDuration);
}

void TutorialHandUiView::OnDisable() { Cancel(_fade); }

void TutorialHandUiView::PlaySwipe(TutorialSpot from, TutorialSpot to) {
  Play("Swipe", std::move(from), std::move(to));
}

void TutorialHandUiView::PlayTap(TutorialSpot spot) { Play("Tap", spot, spot); }

void TutorialHandUiView::Play(std::string_view gesture, TutorialSpot from, TutorialSpot to) {
  _from = std::move(from);
  _to = std::move(to);
  Gestures->Play(gesture);
  Cancel(_fade);
  _fade = FadeTo(HandGroup, 1, FadeDuration)->SetEase(Ease::OutSine);
}

void TutorialHandUiView::HideInstant() {
  _from = _to = {};
  Cancel(_fade);
  HandGroup->Alpha = 0;
}

void TutorialHandUiView::OnLateUpdate() {
  if (!_from) return;
  auto from = _from(), to = _to();
  if (!from || !to) return HideInstant();
  Hand->SetLocalPosition(GetTransform().ToLocal(Vec3(Mix(from->Center(), to->Center(), Way), 0)));
}

}  // namespace minigames::merge
