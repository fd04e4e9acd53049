/*
 * Binds the ring, the level text and the star to the player's progress: Init subscribes to three
 * properties, and their changes set the text or start a tween. Whether the star is seen depends on
 * two flags, one for a new level and one for markers being allowed, kept apart so that either can
 * change while the other is off.
 */
#include "game/legacy/menus/UserButtonView.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/api/player/UserProgress.h"
#include "game/core/view/RoundedFiller.h"

namespace legacy {

COMPONENT(UserButtonView)

void UserButtonView::Fields(engine::Fields& f) {
  MSElement::Fields(f);
  f("ProgressFiller", _progressFiller);
  f("LevelTextMesh", _levelTextMesh);
  f("StarRect", _starRect);
  f("LevelFieldRect", _levelFieldRect);
  f("ProgressTweenTime", _progressTweenTime);
  f("StarTweenTime", _starTweenTime);
  f("StarTweenCurve", _starTweenCurve);
}

void UserButtonView::Init(const Ref<api::UserProgress>& progress) {
  AddTo(this, progress->Progress->Subscribe([this](float share) { ShowProgress(share); }));
  AddTo(this, progress->Level->Subscribe([this](int level) {
    _levelTextMesh->SetText(fmt::to_string(level));
    // The first is 1: there is none until the backend has told it.
    _levelFieldRect->Owner().SetActive(level > 0);
  }));
  AddTo(this, progress->LevelUpNotification->Subscribe([this](bool hasRisen) {
    _starVisible = hasRisen;
    // With the markers hidden, the change is only remembered, and SetMarkersShown brings it up
    // later.
    if (_showMarkers) ShowStar(hasRisen);
  }));
}

void UserButtonView::SetMarkersShown(bool areShown) {
  // A call that changes nothing doesn't start the star's tween again.
  if (std::exchange(_showMarkers, areShown) != areShown) ShowStar(areShown && _starVisible);
}

void UserButtonView::ShowProgress(float progress) {
  Cancel(_progressTween);
  // Starts from what the ring shows now and not from the last target. If a move from 0.2 to 0.6 is
  // cancelled at 0.4, the next one goes on from 0.4 without a jump.
  _progressTween = Tween::FromTo(_progressFiller, _progressFiller->FillAmount(), progress, _progressTweenTime,
                                 [this](float share) { _progressFiller->SetFillAmount(share); });
}

void UserButtonView::ShowStar(bool isShown) {
  Cancel(_starTween);
  _starTween = ScaleTo(_starRect, isShown ? Vec3(1) : Vec3(0, 0, 1), _starTweenTime)->SetEase(_starTweenCurve);
}

}  // namespace legacy
