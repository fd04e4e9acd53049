/*
 * Works out the status from the start time, the duration and the clock whenever it is asked. The
 * timer and the return of focus only announce a change through `Update`, which sets the timer anew
 * before it calls `Updated`.
 */
#include "game/minigames/merge/items/ActivationLogic.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/items/WaitFor.h"

namespace minigames::merge {

ActivationLogic::ActivationLogic(Ctx ctx)
    : _ctx(std::move(ctx)), _duration(_ctx.Duration), _opening(AddTo(this, New<SerialDisposable>())) {
  AwaitEnd();
  AddTo(this, _ctx.ApplicationFocus->Changes().Subscribe([this](bool hasFocus) {
    if (hasFocus) Update();
  }));
}

ActivationStatus ActivationLogic::Status() const {
  if (!_ctx.Time) return ActivationStatus::Wait;
  return *_ctx.Time + _duration > _ctx.GetCurrentUtcTime() ? ActivationStatus::Process : ActivationStatus::Done;
}

bool ActivationLogic::TryActivate() {
  if (Status() != ActivationStatus::Wait) return false;
  _ctx.Time = _ctx.GetCurrentUtcTime();
  Update();
  return true;
}

bool ActivationLogic::TryReduceDuration(const GeneratorTimeBoosterMeta& booster) {
  if (Status() != ActivationStatus::Process) return false;
  // The share is taken from the full duration, not from what is left. If it is 15 of 60 minutes,
  // two boosters leave 30; once the end lies in the past, the status is `Done`.
  _duration -= booster.ShareOf(_ctx.Duration);
  Update();
  return true;
}

void ActivationLogic::Update() {
  AwaitEnd();
  TryInvoke(_ctx.Updated);
}

void ActivationLogic::AwaitEnd() {
  // The old timer goes first, as a booster may have moved the end.
  _opening->Set(nullptr);
  if (Status() != ActivationStatus::Process) return;
  TimeSpan remaining = *_ctx.Time + _duration - _ctx.GetCurrentUtcTime();
  _opening->Set(WaitFor(remaining).Subscribe([this] { Update(); }));
}

}  // namespace minigames::merge
