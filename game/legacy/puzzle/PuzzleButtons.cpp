/*
 * Shows one of four buttons according to Kind and reports a click on any of them through one
 * stream. ShowPiece picks between finding a piece and waiting for it; while waiting, OnUpdate
 * rewrites the timer each frame and switches to FindPiece when the time has come.
 */
#include "game/legacy/puzzle/PuzzleButtons.h"

#include "engine/frame/Calendar.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/puzzle/PuzzleStatics.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(PuzzleButtons)

void PuzzleButtons::Fields(engine::Fields& f) {
  f("CollectReward", _buttons[size_t(Kind::CollectReward)]);
  f("FindPiece", _buttons[size_t(Kind::FindPiece)]);
  f("NextPiece", _buttons[size_t(Kind::NextPiece)]);
  f("StoryEnded", _buttons[size_t(Kind::StoryEnded)]);
  f("TimerText", _timerText);
}

void PuzzleButtons::OnAwake() {
  for (auto& button : _buttons) {
    if (button) AddTo(this, button->Clicked().Subscribe([this] { _clicked.OnNext(); }));
  }
}

void PuzzleButtons::Show(Kind kind) {
  // Showing any other kind also stops the countdown.
  _waits = kind == Kind::NextPiece;
  for (size_t i = 0; i < _buttons.size(); ++i) {
    if (_buttons[i]) _buttons[i]->Owner().SetActive(i == size_t(kind));
  }
}

void PuzzleButtons::ShowPiece() {
  Show(The<PuzzleStatics>().IsPieceAvailable->Value() ? Kind::FindPiece : Kind::NextPiece);
  // Fills in the timer at once, without a frame of old text.
  OnUpdate();
}

void PuzzleButtons::OnUpdate() {
  if (!_waits) return;
  auto remaining = The<PuzzleStatics>().PieceNextRevealTime - The<Calendar>().UtcNow();
  if (_timerText) _timerText->SetText(FormatTime(remaining));
  if (remaining <= TimeSpan(0)) Show(Kind::FindPiece);
}

std::string PuzzleButtons::FormatTime(TimeSpan remaining) {
  if (remaining <= TimeSpan(0)) return {};
  // Rounded down to whole seconds: 30m05.9s gives "30" and "05". Hours don't wrap at a day, so 26
  // hours stay "26".
  std::chrono::hh_mm_ss time(std::chrono::floor<std::chrono::seconds>(remaining));
  auto digits = [](auto part) { return fmt::format("{:02}", part.count()); };
  if (time.hours().count() < 1) {
    return Localize("{@ui_puzzle_minutes}").With(digits(time.minutes()), digits(time.seconds()));
  }
  return Localize("{@ui_puzzle_hours}").With(digits(time.hours()), digits(time.minutes()));
}

}  // namespace legacy
