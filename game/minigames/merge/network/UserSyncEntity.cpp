/*
 * Gathers operations in a queue and passes them to Changesets in batches. The timer, the loss of
 * focus, SyncSoon and disposal all end in ForceSync, which empties the queue into Post. Post waits
 * for the answer, and a missing one sets the flag that stops all later batches.
 */
#include "game/minigames/merge/network/UserSyncEntity.h"

#include "engine/streams/Timers.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/analytics/IAnalyticsSender.h"
#include "game/minigames/merge/network/Changesets.h"

namespace minigames::merge {

UserSyncEntity::UserSyncEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  bool isFast = _ctx.ToggleNetworkSyncTime2 && _ctx.ToggleNetworkSyncTime2->Value();
  AddTo(this, Interval(isFast ? 5 : 10).Subscribe([this] {
    // While a batch still waits for its answer the timer skips its turn, and the operations gather
    // for a later one.
    if (_posting.IsDone()) ForceSync();
  }));
  AddTo(this, _ctx.ApplicationFocus->Changes().Subscribe([this](bool hasFocus) {
    if (!hasFocus) Keep();
  }));
}

void UserSyncEntity::AddOperation(Json operation) {
  bool isTrial = _ctx.OrdersEmulationEnabled && _ctx.OrdersEmulationEnabled->Value();
  if (!isTrial) _operations.push_back(std::move(operation));
}

void UserSyncEntity::ForceSync() {
  // The queue is emptied as the batch is taken, so no operation goes out twice.
  if (!_operations.empty() && !_isRefused) _posting = Post(std::exchange(_operations, {}));
}

Task<> UserSyncEntity::SyncSoon() {
  co_await Yield();
  // The entity may have been disposed of during the wait, and then OnDispose has already handed
  // over the queue.
  if (!IsDisposed()) ForceSync();
}

void UserSyncEntity::Keep() {
  ForceSync();
  The<Changesets>().Keep();
}

Task<> UserSyncEntity::Post(std::vector<Json> operations) {
  double start = The<Clock>().RealTime();
  auto answer = co_await The<Changesets>().Tell(std::move(operations), _ctx.Version->Value());
  if (!answer) {
    _isRefused = true;
    co_return Log::Error("User State Sync failed");
  }
  if (answer->Reload) TryInvoke(_ctx.ShowRestart);
  _ctx.Analytics->SendNetworkUserSync(float(The<Clock>().RealTime() - start));
}

}  // namespace minigames::merge
