/*
 * Shows the score, the invitation to begin and the clock of a boost. The widgets subscribe to the
 * properties of the game and push values into their views, while the views know only their scene
 * objects and how to move them. A view that comes and goes has a pose from 0, hidden, to 1, shown:
 * TweenTo goes there in time and PutTo at once. Two views also run an endless tween from OnEnable
 * to OnDisable.
 */
#include "game/minigames/stack/screens/StackWidgets.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/TransformTweens.h"
#include "game/minigames/frame/widgets/elements/ScoreView.h"
#include "game/minigames/frame/widgets/elements/TimerPlate.h"

namespace minigames::stack {

COMPONENT(ScoreWidgetView)
COMPONENT(PressStartWidgetView)
COMPONENT(BoostWidgetView)

void ScoreWidgetView::Fields(engine::Fields& f) {
  AlphaWidgetView::Fields(f);
  f("FadeGroup", FadeGroup);
  f("ScoreView", ScoreView);
  f("Plate", Plate);
  f("Goal", Goal);
  f("Mark", Mark);
}

ScoreWidget::ScoreWidget(Ref<ScoreWidgetView> view, const Ref<StackScore>& score,
                         const Ref<ReadOnlyProperty<StackLevel>>& level,
                         const Ref<ReadOnlyProperty<frame::GameState>>& state)
    : SimpleWidget(std::move(view)) {
  AddTo(this, score->Score->Subscribe([this](int count) { _view->ScoreView->SetCount(count); }));
  // Works in both directions, so a flag that goes back to false also brings back the look of a
  // goal in progress and hides the mark.
  AddTo(this, score->ScoreReached->Subscribe([this](bool isReached) {
    isReached ? _view->ScoreView->SetCompletedLook() : _view->ScoreView->SetInProgressLook();
    _view->Mark->SetActive(isReached);
  }));
  AddTo(this, level->Subscribe([this](const StackLevel& now) { _view->Goal->SetText(std::to_string(now.Target)); }));
  // The plate lies where the card that comes has the player's coins. So a lost goal is told beside the points.
  AddTo(this, state->Subscribe([this, score, level](frame::GameState now) {
    bool isOver = now == frame::GameState::GameOver;
    _view->Plate->SetActive(!isOver);
    auto points = std::to_string(score->Score->Value());
    // With 12 points and a target of 20, a game that is over shows "12/20". In other states, or
    // once the goal has been reached, it is plain "12".
    bool isLost = isOver && !score->ScoreReached->Value();
    _view->ScoreView->CountText->SetText(isLost ? points + "/" + std::to_string(level->Value().Target) : points);
  }));
}

void PressStartWidgetView::Fields(engine::Fields& f) {
  WidgetView::Fields(f);
  f("Text", Text);
  f("Finger", Finger);
  f("TextPositions", TextPositions);
  f("FingerPositions", FingerPositions);
}

void PressStartWidgetView::OnEnable() {
  constexpr float Scale = 0.85f, Duration = 0.45f;
  // OnDisable cancels the tapping wherever it is, so the finger may still be half shrunk. Without
  // this the next loop would swing between that size and Scale.
  Finger->SetLocalScale(Vec3(1));
  _tapping =
      ScaleTo(Finger, Scale, Duration)->SetEase(Ease::InOutQuad)->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
}

Ref<Tween> PressStartWidgetView::TweenTo(int pose, float duration) {
  // Starts from the pose reached so far, not from an end. If it is hidden while at 0.4, it goes
  // back from 0.4 to 0 without a jump.
  return Tween::FromTo(this, _pose, float(pose), duration, [this](float now) { MoveTo(now); });
}

// A pose of 0.25 puts both a quarter of the way from the hidden place to the shown one. Each list
// needs two positions, otherwise at() throws.
void PressStartWidgetView::MoveTo(float pose) {
  _pose = pose;
  Text->SetAnchoredPosition(Mix(TextPositions.at(0), TextPositions.at(1), pose));
  Finger->SetAnchoredPosition(Mix(FingerPositions.at(0), FingerPositions.at(1), pose));
}

void BoostWidgetView::Fields(engine::Fields& f) {
  WidgetView::Fields(f);
  f("Timer", Timer);
  f("PulseScale", PulseScale);
}

void BoostWidgetView::OnEnable() {
  // The pulse may have been cancelled in the middle, so it has to start from full size again.
  Timer->Number->SetLocalScale(Vec3(1));
  _pulse = ScaleTo(Timer->Number, PulseScale, PulseDuration)
               ->SetEase(Ease::InOutQuad)
               ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
}

// The pulse has no end of its own and would go on for a hidden number.
void BoostWidgetView::OnDisable() { Cancel(_pulse); }

// Scales the whole timer, while the pulse scales its number, so the two tweens don't fight over
// one scale.
Ref<Tween> BoostWidgetView::TweenTo(int pose, float duration) { return ScaleTo(Timer, float(pose), duration); }

void BoostWidgetView::PutTo(int pose) { Timer->GetTransform().SetLocalScale(Vec3(float(pose))); }

BoostWidget::BoostWidget(Ref<BoostWidgetView> view, const Ref<StackScore>& score) : SimpleWidget(std::move(view)) {
  AddTo(this, score->BoostTimeRemaining->Subscribe([this](float seconds) { _view->Timer->SetTime(seconds); }));
}

}  // namespace minigames::stack
