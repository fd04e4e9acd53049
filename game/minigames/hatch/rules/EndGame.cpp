/*
 * Counts the time of a level down in each frame and reports a single result: a win when the last
 * slot opens, or a loss when the time reaches 0.
 */
#include "game/minigames/hatch/rules/EndGame.h"

#include "engine/frame/Clock.h"
#include "engine/streams/Timers.h"

namespace minigames::hatch {

EndGame::EndGame(Ctx ctx) : _ctx(std::move(ctx)) {
  _ctx.TimeLeft->Set(_ctx.TotalTime);
  AddTo(this, _ctx.Slots->SlotOpened().Subscribe([this] {
    if (_ctx.Slots->AreAllOpen()) End(true);
  }));
  AddTo(this, EveryFrame().Subscribe([this] { CountDown(); }));
}

void EndGame::CountDown() {
  if (_isOver) return;
  _ctx.TimeLeft->Set(std::max(0.0f, _ctx.TimeLeft->Value() - The<Clock>().DeltaTime()));
  if (_ctx.TimeLeft->Value() <= 0) End(false);
}

void EndGame::End(bool isWon) {
  // The exchange lets only the first call through, so a win and a time-out in the same frame can't
  // both be reported.
  if (!std::exchange(_isOver, true)) _isWinnedGame.OnNextEach(isWon);
}

}  // namespace minigames::hatch
