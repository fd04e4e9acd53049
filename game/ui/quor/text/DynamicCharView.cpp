/*
 * Rolls a cell from one character to another by letting two letters alternate through a sequence,
 * while a second tween moves and resizes the cell. The end of either tween calls back only if the
 * other is over too. A roll that is asked for during another one changes its last character or
 * waits in `_nextRoll`, which `ShowRoll` starts as soon as the last letter arrives.
 */
#include "game/ui/quor/text/DynamicCharView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/Tweens.h"
#include "game/core/invoke/TryInvoke.h"

namespace ui::quor {

COMPONENT(DynamicCharView)

namespace {

bool IsUnderWay(const Ref<Tween>& tween) { return tween && !tween->IsOver(); }

}  // namespace

void DynamicCharView::Fields(engine::Fields& f) {
  f("PrimaryChar", PrimaryChar);
  f("SecondaryChar", SecondaryChar);
}

void DynamicCharView::OnDisable() {
  Cancel(_move);
  SetChar(Char());
}

char32_t DynamicCharView::Char() const { return _nextRoll ? _nextRoll->Sequence.back() : _sequence.back(); }

void DynamicCharView::SetChar(char32_t character) {
  Cancel(_roll);
  // A callback that still waits is dropped without being called.
  _onComplete = {};
  _nextRoll.reset();
  _sequence = character;
  _reached = 0;
  PrimaryChar->SetChar(character);
  PrimaryChar->GetRect().SetAnchoredPosition({0, 0});
  SecondaryChar->SetChar(EmptyChar);
}

void DynamicCharView::SetPlace(const Rect& place) {
  Cancel(_move);
  _goal = place;
  GetRect().SetAnchoredPosition(place.Min);
  GetRect().SetSize(place.Size);
}

void DynamicCharView::SetCharAndAnimate(const TransformTweenParams& move, CharTweenParams roll, bool ignoreTimeScale,
                                        std::function<void()> onComplete) {
  _time = ignoreTimeScale ? TimeKind::Real : TimeKind::Game;
  _onComplete = std::move(onComplete);
  // Compared with the goal, not with the present rectangle, so that a repeated call doesn't
  // restart a move.
  if (_goal != move.Place) Move(move);
  if (!roll.Sequence.empty()) Roll(std::move(roll));
  // With nothing to move or roll, this calls back at once.
  CallIfArrived();
}

void DynamicCharView::Move(const TransformTweenParams& move) {
  Cancel(_move);
  _goal = move.Place;
  _move = New<Sequence>()
              ->Join(MoveAnchoredTo(this, _goal.Min, move.Duration)->SetEase(move.Ease))
              ->Join(ResizeTo(this, _goal.Size, move.Duration)->SetEase(move.Ease))
              ->SetTime(_time)
              ->OnComplete(this, [this] { CallIfArrived(); });
}

void DynamicCharView::Roll(CharTweenParams roll) {
  _nextRoll.reset();
  if (IsRolling()) {
    // In a sequence of three this holds from place 1 on, where characters 1 and 2 are showing.
    bool isLastInSight = size_t(_reached) + 2 >= _sequence.size();
    if (isLastInSight) {
      _nextRoll = std::move(roll);
    } else {
      // Nobody has seen the last character yet, so it can change without a jump.
      _sequence.back() = roll.Sequence.back();
    }
    return;
  }
  // The last letter may just be swinging beyond its place, and doesn't wait there.
  _reached = std::max(0.0f, _reached - float(_sequence.size() - 1));
  // The caller began with `Char()`, which may be the end of a waiting roll that never started.
  roll.Sequence.front() = _sequence.back();
  _sequence = std::move(roll.Sequence);
  _offset = roll.Offset;
  Cancel(_roll);
  _roll = Tween::FromTo(this, _reached, float(_sequence.size() - 1), roll.Duration,
                        [this](float place) { ShowRoll(place); })
              ->SetEase(roll.Ease, roll.Overshoot)
              ->SetDelay(_reached > 0 ? 0 : roll.Delay)
              ->SetTime(_time)
              ->OnComplete(this, [this] { CallIfArrived(); });
}

bool DynamicCharView::IsRolling() const { return IsUnderWay(_roll) && _reached < float(_sequence.size() - 1); }

// With an offset of 32, place 1.25 puts character 1 at -8 and character 2 at 24.
void DynamicCharView::ShowRoll(float place) {
  // There is nothing before the first letter, should the ease swing back.
  _reached = std::max(place, 0.0f);
  auto index = size_t(_reached);
  float share = _reached - float(index);

  auto *leaving = PrimaryChar.Get(), *entering = SecondaryChar.Get();
  // The primary letter has the even places. A sequence of odd length ends on one, so the primary
  // letter shows the last character and can begin the next roll with it at place 0.
  if (index % 2 == 1) std::swap(leaving, entering);
  leaving->SetChar(SequenceAt(index));
  leaving->GetRect().SetAnchoredPosition(AxisY, -share * _offset);
  entering->SetChar(SequenceAt(index + 1));
  entering->GetRect().SetAnchoredPosition(AxisY, (1 - share) * _offset);
  if (_nextRoll && !IsRolling()) Roll(*std::exchange(_nextRoll, {}));
}

char32_t DynamicCharView::SequenceAt(size_t index) const {
  return index < _sequence.size() ? _sequence[index] : EmptyChar;
}

void DynamicCharView::CallIfArrived() {
  // The callback is taken out before it runs, so it is called only once.
  if (!IsUnderWay(_move) && !IsUnderWay(_roll)) TryInvoke(std::exchange(_onComplete, {}));
}

void DynamicCharView::SetFontColor(Color color) {
  for (auto& letter : {PrimaryChar, SecondaryChar}) letter->Text->SetColor(color);
}

void DynamicCharView::SetFontStyles(const SingleCharView::FontStyles& styles) {
  for (auto& letter : {PrimaryChar, SecondaryChar}) letter->SetFontStyles(styles);
}

}  // namespace ui::quor
