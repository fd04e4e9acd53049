#include "game/minigames/merge/network/UserSyncEntity.h"

#include "engine/streams/Timers.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/merge/analytics/IAnalyticsSender.h"
#include "game/minigames/merge/network/MergeRequests.h"

namespace minigames::merge {

namespace {

// Together they outlast a tunnel. The player goes on meanwhile, so it must not be much longer.
constexpr int MostQuestions = 12;
constexpr float SecondsBetween = 2;

}  // namespace

UserSyncEntity::UserSyncEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  bool isFast = _ctx.ToggleNetworkSyncTime2 && _ctx.ToggleNetworkSyncTime2->Value();
  AddTo(this, Interval(isFast ? 5 : 10).Subscribe([this] { Sync(); }));
  AddTo(this, _ctx.ApplicationFocus->Changes().Subscribe([this](bool hasFocus) {
    if (hasFocus) return;
    ForceSync();
    // The system may end a game that is put away.
    KeepUnanswered();
  }));
}

bool UserSyncEntity::Outlives(const network::ClientErrorData& error) {
  using enum network::ClientErrorType;
  // It may have arrived before, or have overtaken the one that it builds upon.
  bool isOutOfTurn = error.Error == OutOfSync && (_inDoubt > 0 || _unanswered.size() > 1);
  if (error.Error == InternetError || isOutOfTurn) return true;
  _hasFailed = true;
  _isRefused = _isRefused || error.Error == OutOfSync;
  return false;
}

void UserSyncEntity::KeepUnanswered() const {
  if (_isRefused) return;
  UnsentChanges unsent{.UserId = _ctx.UserId, .Version = _ctx.Version->Value()};
  for (auto& [turn, changeset] : _unanswered) unsent.Changesets.push_back(changeset);
  if (!_operations.empty()) unsent.Changesets.push_back({.Operations = _operations});
  if (!unsent.Changesets.empty()) KeepUnsentChanges(unsent);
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
  int turn = ++_turns;
  _unanswered[turn].Operations = operations;
  if (_hasFailed) co_return;
  double start = The<Clock>().RealTime();
  auto delivery = Deliver(std::move(operations));
  _unanswered[turn].Outcome = ToText(_lastSent);
  auto state = co_await delivery;
  if (!state) {
    Log::Error("User State Sync failed");
    if (!std::exchange(_hasFailed, true) && !IsDisposed()) TryInvoke(_ctx.OnLost);
    co_return;
  }
  ForgetUnsentChanges(_unanswered.extract(turn).mapped().Outcome);
  if (state->Reload && !IsDisposed()) TryInvoke(_ctx.ShowRestart);
  _ctx.Analytics->SendNetworkUserSync(float(The<Clock>().RealTime() - start));
}

Task<std::optional<UserStateData>> UserSyncEntity::Deliver(std::vector<Json> operations) {
  auto sent = _lastSent = _ctx.MarkGame ? _ctx.MarkGame() : GameMark();
  auto answer = co_await UserStateSyncPostRequest(_ctx.NetworkClient).PostAsync(operations, _ctx.Version->Value());
  if (answer) co_return answer;
  ++_inDoubt;
  answer = co_await DeliverAgain(std::move(operations), std::move(sent));
  --_inDoubt;
  co_return answer;
}

Task<std::optional<UserStateData>> UserSyncEntity::DeliverAgain(std::vector<Json> operations, GameMark sent) {
  for (int question = 0; question < MostQuestions && !_hasFailed && !IsDisposed(); ++question) {
    auto stands = co_await AskHowItStands();
    if (!stands) continue;
    // A later one may have been sent meanwhile, and builds upon this one.
    if (*stands == sent || *stands == _lastSent) co_return UserStateData();
    auto answer = co_await UserStateSyncPostRequest(_ctx.NetworkClient).PostAsync(operations, _ctx.Version->Value());
    if (answer) co_return answer;
  }
  co_return {};
}

Task<std::optional<GameMark>> UserSyncEntity::AskHowItStands() {
  co_await Delay(SecondsBetween, TimeKind::Real);
  if (_hasFailed || IsDisposed()) co_return {};
  auto saved = co_await UserStateGetRequest(_ctx.NetworkClient).GetAsync();
  if (!saved || saved->UserId == 0) co_return {};
  co_return MarkOf(*saved);
}

}  // namespace minigames::merge
