#include "game/minigames/merge/network/LateChanges.h"

#include "engine/tasks/Combine.h"
#include "game/minigames/merge/network/MergeRequests.h"
#include "game/minigames/merge/network/NetworkClientEntity.h"
#include "game/minigames/merge/network/UnsentChanges.h"
#include "game/minigames/merge/rules/GameMark.h"

namespace minigames::merge {

namespace {

// A 500 counts, as it would come again each time. A gateway that finds nobody behind it hasn't refused anything.
bool IsRefusal(const network::ClientErrorData& error) {
  constexpr int Unauthorized = 401, ServerError = 500;
  return error.HttpCode && *error.HttpCode != Unauthorized && *error.HttpCode <= ServerError;
}

}  // namespace

Task<bool> LateChanges::Tell(network::ClientConfig backend) {
  // In seconds. What hangs for longer may still arrive, beside what is sent now. One of the two is refused then.
  constexpr float Patience = 15;
  int turn = ++_turns;
  if (!_underWay.IsDone()) co_await WhenAny(_underWay, Delay(Patience, TimeKind::Real));
  if (turn != _turns) co_return false;
  bool isDone = true;
  if (HasUnsentChanges()) {
    _isAwaited = true;
    _underWay = TellOneByOne(New<NetworkClientEntity>(std::move(backend)), turn);
    auto telling = _underWay;
    isDone = co_await telling;
  }
  if (!HasUnsentChanges() && std::exchange(_isAwaited, false)) _arrived.OnNextEach();
  co_return isDone;
}

// The board is looked at before each, for one may have arrived after all, or have let a later one in that waited there.
Task<bool> LateChanges::TellOneByOne(Ref<NetworkClientEntity> client, int turn) {
  bool isRefused = false;
  AddTo(client, client->OnError().Subscribe([&](auto& error) { isRefused = IsRefusal(error); }));
  std::optional<std::string> refusedAt;
  while (HasUnsentChanges()) {
    isRefused = false;
    auto saved = co_await UserStateGetRequest(client).GetAsync();
    // A game that was cleared lacks nothing, and one that can't be read has to be started first.
    if (!saved) co_return isRefused;
    if (saved->UserId == 0 || turn != _turns) co_return false;
    auto unsent = FindUnsentChanges(*saved);
    if (unsent.Changesets.empty()) co_return true;

    auto& next = unsent.Changesets.front();
    auto stands = ToText(MarkOf(*saved));
    if (stands == refusedAt) {
      // It doesn't fit, and no other call has been faster. What follows it may do without.
      ForgetUnsentChanges(next);
      refusedAt.reset();
      continue;
    }
    auto answer = co_await UserStateSyncPostRequest(client).PostAsync({next.Operations.begin(), next.Operations.end()},
                                                                      unsent.Version);
    if (answer) ForgetUnsentChanges(next);
    if (!answer && !isRefused) co_return false;
    if (isRefused) refusedAt = stands;
    if (turn != _turns) co_return false;
  }
  co_return true;
}

}  // namespace minigames::merge
