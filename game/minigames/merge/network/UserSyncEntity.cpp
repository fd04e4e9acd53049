#include "game/minigames/merge/network/UserSyncEntity.h"

#include "engine/streams/Timers.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/analytics/IAnalyticsSender.h"
#include "game/minigames/merge/network/MergeRequests.h"

namespace minigames::merge {

UserSyncEntity::UserSyncEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  bool isFast = _ctx.ToggleNetworkSyncTime2 && _ctx.ToggleNetworkSyncTime2->Value();
  AddTo(this, Interval(isFast ? 5 : 10).Subscribe([this] { Sync(); }));
  AddTo(this, _ctx.ApplicationFocus->Changes().Subscribe([this](bool hasFocus) {
    if (!hasFocus) ForceSync();
  }));
}

void UserSyncEntity::AddOperation(Json operation) {
  bool isTrial = _ctx.OrdersEmulationEnabled && _ctx.OrdersEmulationEnabled->Value();
  if (!isTrial) _operations.push_back(std::move(operation));
}

void UserSyncEntity::Sync() {
  if (!_operations.empty() && _posting.IsDone()) _posting = Post(std::exchange(_operations, {}));
}

// It may be the last chance, so it doesn't wait for what is under way.
Task<> UserSyncEntity::ForceSync() {
  if (!_operations.empty()) _posting = WhenAll(std::vector{_posting, Post(std::exchange(_operations, {}))});
  return _posting;
}

Task<> UserSyncEntity::SyncSoon() {
  co_await Yield();
  if (!IsDisposed()) co_await _posting;
  if (!IsDisposed()) Sync();
}

Task<> UserSyncEntity::Post(std::vector<Json> operations) {
  if (_hasFailed) co_return;
  double start = The<Clock>().RealTime();
  auto state =
      co_await UserStateSyncPostRequest(_ctx.NetworkClient).PostAsync(std::move(operations), _ctx.Version->Value());
  if (!state) {
    Log::Error("User State Sync failed");
    _hasFailed = true;
    co_return;
  }
  if (state->Reload && !IsDisposed()) TryInvoke(_ctx.ShowRestart);
  _ctx.Analytics->SendNetworkUserSync(float(The<Clock>().RealTime() - start));
}

}  // namespace minigames::merge
