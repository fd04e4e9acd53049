/*
 * Asks to run while the main screen is idle and something is due, and when run lets Begin prepare
 * the season's screen before the state that shows it is entered.
 */
#include "game/legacy/events/seasons/TovnikSeasonalEvent.h"

namespace legacy {

TovnikSeasonalEvent::TovnikSeasonalEvent(Ctx ctx) : _ctx(std::move(ctx)) {
  for (auto& condition : {_ctx.IsMainScreenIdle, _ctx.IsEventAvailable}) {
    AddTo(this, condition->Subscribe([this] { RefreshConditionalState(); }));
  }
}

void TovnikSeasonalEvent::Refresh() {
  _state->Set(EventState::Idle);
  RefreshConditionalState();
}

void TovnikSeasonalEvent::RefreshConditionalState() { SetWanted(_ctx.IsMainScreenIdle->Value() && _ctx.IsDue()); }

void TovnikSeasonalEvent::OnRun() {
  _ctx.Begin();
  ShowState(_ctx.ToState);
}

}  // namespace legacy
