#pragma once

#include "engine/streams/SerialDisposable.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/mining/MiningData.h"

namespace api {
class Coins;
class UserProgress;
}  // namespace api

namespace legacy {

// Claims that the backend is told together.
struct MiningBatch {
  // What the player had before them, and will have after them.
  MiningReward InitialReward;
  MiningReward AccumulatedReward() const;

  std::vector<int64_t> MiningIds() const;
  bool Contains(int64_t miningId) const;

  std::vector<MiningData> Claims;
};

// Counts what the player claims at once, and tells the backend a little later: a burst of claims is one request. Its
// answer is what counts in the end, with all later claims on top.
class MiningBatchProcessing final : public BaseDisposable {
 public:
  // In seconds: how long a batch waits for another claim, and how far two requests are apart.
  static constexpr float EnqueueMaxIdleTime = 0.75f, SendCooldown = 0.5f;

  struct Ctx {
    Ref<api::UserProgress> UserProgress;
    Ref<api::Coins> Coins;
    // These weren't granted, and no longer count.
    std::function<void(const std::vector<MiningData>&)> ClaimsFailed;
  };

  explicit MiningBatchProcessing(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Throws `ArgumentError` for what is being claimed already.
  void Claim(const MiningData& mining);
  bool IsClaiming(int64_t miningId) const;
  bool IsClaiming() const { return _submitted || !_queue.empty() || _accumulating; }
  int GrantedBatches() const { return _granted; }
  int AccumulatingBatchSize() const { return _accumulating ? int(_accumulating->Claims.size()) : 0; }
  // Sends what there is without waiting for more.
  void EnqueueBatch();

 private:
  struct Answer;

  Task<> ProcessNext();
  Task<std::optional<Answer>> Submit(std::vector<int64_t> miningIds);
  void Accept(const Answer& answer);
  void RecalculateAllBatches(MiningReward initialReward);
  void ApplyReward(MiningReward total);

  Ctx _ctx;
  // From the first to the last claim: on its way, closed, and still open.
  std::optional<MiningBatch> _submitted;
  std::deque<MiningBatch> _queue;
  std::optional<MiningBatch> _accumulating;
  int _granted = 0;

  Ref<SerialDisposable> _idleTimer = AddTo(this, New<SerialDisposable>());
  double _lastSendTime = -std::numeric_limits<double>::infinity();
};

}  // namespace legacy
