/*
 * Counts down to a gust while there is no wind and no pause, then stands armed until a block
 * lands. That landing sets WindActive, and a later one clears it and draws the next wait.
 */
#include "game/minigames/stack/blocks/WindTimer.h"

#include "engine/random/Random.h"
#include "engine/streams/Timers.h"

namespace minigames::stack {

WindTimer::WindTimer(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& wind = _ctx.WindConfig;
  _secondsLeft = The<Random>().Float(wind.FirstTimeMin, wind.FirstTimeMax);
  AddTo(this, _ctx.Variables->StackSize->Changes().Subscribe([this](int size) { OnNextBlock(size); }));
  AddTo(this, EveryFrame().Subscribe([this] { CountDown(); }));
}

void WindTimer::CountDown() {
  if (_isArmed || _ctx.Variables->WindActive->Value() || _ctx.Pause->Value()) return;
  _secondsLeft -= The<Clock>().DeltaTime();
  _isArmed = _secondsLeft <= 0;
}

void WindTimer::OnNextBlock(int size) {
  auto& isActive = *_ctx.Variables->WindActive;
  if (!isActive.Value() && std::exchange(_isArmed, false)) {
    _startSize = size;
    isActive.Set(true);
  }
  // A gust that begins at size 7 still blows at 8 and 9, and ends at 10.
  if (!isActive.Value() || size < _startSize + WindDuration) return;
  auto& wind = _ctx.WindConfig;
  _secondsLeft = The<Random>().Float(wind.TimeFrequencyMin, wind.TimeFrequencyMax);
  isActive.Set(false);
}

}  // namespace minigames::stack
