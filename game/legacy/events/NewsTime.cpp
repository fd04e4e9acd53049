/*
 * Combines the state of the main screen, the menu choices and the steps of a newcomer into
 * `IsTimeForNews`. `Follow` decides on leaving the main screen whether news may come on the
 * return, and `Update` publishes the result.
 */
#include "game/legacy/events/NewsTime.h"

#include "engine/frame/Clock.h"

namespace legacy {

NewsTime::NewsTime(Ctx ctx) : _ctx(std::move(ctx)) {
  if (_ctx.IsSightAhead) LeaveInPeace();
  AddTo(this, _ctx.MenuChosen.Subscribe([this] { _isOwnChoice = true; }));
  AddTo(this, _ctx.IsMainScreenIdle->Changes().Subscribe([this](bool isIdle) { Follow(isIdle); }));
  AddTo(this, _ctx.StepTaken.Subscribe([this] {
    LeaveInPeace();
    Update();
  }));
  AddTo(this, _ctx.AreStepsKnown->Subscribe([this] { Update(); }));
}

void NewsTime::LeaveInPeace() {
  _mayCome = false;
  _freeSince = The<Clock>().RealTime();
}

void NewsTime::Follow(bool isIdle) {
  constexpr double Peace = 45;
  double now = The<Clock>().RealTime();
  if (!isIdle) {
    // The choice must be announced before the main screen stops being idle; it is used up here, so
    // it excuses one departure only.
    _wasLedAway = !std::exchange(_isOwnChoice, false);
    _mayCome = !_wasLedAway && (!_freeSince || now - *_freeSince >= Peace);
  } else if (_wasLedAway) {
    _freeSince = now;
  }
  Update();
}

void NewsTime::Update() {
  _ctx.IsTimeForNews->Set(_ctx.IsMainScreenIdle->Value() && _mayCome && _ctx.AreStepsKnown->Value());
}

}  // namespace legacy
