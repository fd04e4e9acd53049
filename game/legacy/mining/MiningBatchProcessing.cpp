/*
 * Adds each claim to the shown coins and experience at once, and tells the backend in batches, one
 * at a time. A batch moves from `_accumulating` through `_queue` to `_submitted`, and
 * `ProcessNext` calls itself again after each answer. Each batch keeps the totals from before it,
 * so a refused one can drop out and the later ones be counted anew.
 */
#include "game/legacy/mining/MiningBatchProcessing.h"

#include "engine/streams/Timers.h"
#include "engine/tasks/Waits.h"
#include "game/api/endpoints/TownRequests.h"
#include "game/api/player/Coins.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/player/UserProgress.h"
#include "game/api/requests/Api.h"
#include "game/api/screens/UserMenuParser.h"

namespace legacy {

// What the player has once the claims were granted.
struct MiningBatchProcessing::Answer {
  struct UserState {
    api::CoinsInfo Resources;
    api::UserProgressInfo CurrentLevel;

    void Fields(engine::Fields& f) {
      f("resources", Resources, FieldOption::Required);
      f("currentLevel", CurrentLevel, FieldOption::Required);
    }
  };

  UserState GlaringUserState;

  void Fields(engine::Fields& f) { f("glaringUserState", GlaringUserState, FieldOption::Required); }
};

// The totals after this batch, not what it adds: with 100 coins before it, claims of 10 and 11
// give 121.
MiningReward MiningBatch::AccumulatedReward() const {
  MiningReward total = InitialReward;
  for (auto& mining : Claims) total = total + MiningReward(mining.Reward);
  return total;
}

std::vector<int64_t> MiningBatch::MiningIds() const {
  std::vector<int64_t> ids;
  for (auto& mining : Claims) ids.push_back(mining.Id);
  return ids;
}

bool MiningBatch::Contains(int64_t miningId) const {
  return std::ranges::find(Claims, miningId, &MiningData::Id) != Claims.end();
}

bool MiningBatchProcessing::IsClaiming(int64_t miningId) const {
  auto contains = [miningId](auto& batch) { return batch.Contains(miningId); };
  return (_submitted && contains(*_submitted)) || std::ranges::any_of(_queue, contains) ||
         (_accumulating && contains(*_accumulating));
}

void MiningBatchProcessing::Claim(const MiningData& mining) {
  if (IsClaiming(mining.Id)) throw ArgumentError(fmt::format("Mining {} is being claimed already", mining.Id));
  if (!_accumulating) {
    // Read from what is shown, which has the unanswered batches before this one in it, so batches
    // build on each other.
    _accumulating = {.InitialReward = {_ctx.UserProgress->CurrentExp->Value(), _ctx.Coins->Count->Value()}};
  }
  _accumulating->Claims.push_back(mining);
  // Replaces the running timer, so the 0.75 seconds count from the last claim, not the first.
  _idleTimer->Set(Timer(EnqueueMaxIdleTime, TimeKind::Real).Subscribe([this] { EnqueueBatch(); }));
  ApplyReward(_accumulating->AccumulatedReward());
}

void MiningBatchProcessing::EnqueueBatch() {
  _idleTimer->Set(nullptr);
  if (!_accumulating) return;
  _queue.push_back(*std::exchange(_accumulating, std::nullopt));
  ProcessNext();
}

Task<> MiningBatchProcessing::ProcessNext() {
  if (_submitted || _queue.empty()) co_return;
  // Taken before the wait, so that its ids still count as being claimed and another call returns
  // above.
  _submitted = std::move(_queue.front());
  _queue.pop_front();
  // Sent at 10.0 and now at 10.2, this waits 0.3 seconds. The first request starts from minus
  // infinity and never waits.
  double rest = _lastSendTime + SendCooldown - The<Clock>().RealTime();
  if (rest > 0) co_await Delay(float(rest), TimeKind::Real);
  if (IsDisposed()) co_return;

  _lastSendTime = The<Clock>().RealTime();
  auto answer = co_await Submit(_submitted->MiningIds());
  if (IsDisposed()) co_return;
  // Cleared before the outcome is handled, so that `ClaimsFailed` finds these ids no longer being
  // claimed.
  MiningBatch batch = *std::exchange(_submitted, std::nullopt);
  LogFailures([&] {
    if (answer) return Accept(*answer);
    // `InitialReward` is the total without this batch, so its own reward drops out while later
    // batches go back on top.
    RecalculateAllBatches(batch.InitialReward);
    TryInvoke(_ctx.ClaimsFailed, batch.Claims);
  });
  ProcessNext();
}

// The player sees what comes of a failure, so no screen has to tell of it.
Task<std::optional<MiningBatchProcessing::Answer>> MiningBatchProcessing::Submit(std::vector<int64_t> miningIds) {
  auto request = The<api::Api>().Get<api::ApiMiningClaimBatch>();
  auto response = co_await request->Execute({.miningIds = std::move(miningIds)}, api::Failures::Silent);
  std::optional<Answer> answer;
  auto read = [&](const Json& data) { answer = FromJson<Answer>(data); };
  // A body that can't be read leaves the answer empty too, and so counts as a refusal.
  if (response->Success) api::ReadJson(response->Bytes, "MiningClaimBatch", read);
  co_return answer;
}

void MiningBatchProcessing::Accept(const Answer& answer) {
  ++_granted;
  auto& [coins, level] = answer.GlaringUserState;
  // Comes first, because the recalculation then puts experience still to be told on top of the
  // answer's.
  _ctx.UserProgress->Set(level);
  RecalculateAllBatches({level.Progress.Counter.Current, coins.Count});
}

// Whoever goes on claiming sees the sum of all that is still to be told, whatever has become of the claims before.
void MiningBatchProcessing::RecalculateAllBatches(MiningReward initialReward) {
  auto recalculate = [&](MiningBatch& batch) {
    batch.InitialReward = initialReward;
    // After an answer of 500 coins, a queued claim of 20 makes 520 and an open one of 1 makes 521.
    initialReward = batch.AccumulatedReward();
  };
  std::ranges::for_each(_queue, recalculate);
  if (_accumulating) recalculate(*_accumulating);
  ApplyReward(initialReward);
}

void MiningBatchProcessing::ApplyReward(MiningReward total) {
  _ctx.Coins->Count->Set(total.Coins);
  _ctx.UserProgress->CurrentExp->Set(total.Experience);
  The<api::ApiData>().SetDirty<api::ResourcesParser>();
  The<api::ApiData>().SetDirty<api::UserMenuParser>();
}

}  // namespace legacy
