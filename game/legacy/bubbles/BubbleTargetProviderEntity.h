#pragma once

#include "engine/scene/Transform.h"
#include "engine/streams/Observable.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/legacy/bubbles/BubbleTargetRequest.h"
#include "game/legacy/bubbles/IBubbleTarget.h"

namespace legacy {

// Hands out what bubbles can float over, so that no two features take the same.
class BubbleTargetProviderEntity final : public BaseDisposable {
 public:
  struct Ctx {
    std::function<bool()> IsProductsRefreshed;
    // All that there are at the moment.
    std::function<std::vector<Ref<IBubbleTarget>>()> GetBubbleTargets;
    Observable<Ref<IBubbleTarget>> OnTargetSpawned;
  };

  explicit BubbleTargetProviderEntity(Ctx ctx);

  // False while the player's products are being looked up anew.
  bool IsBubbleTargetsReady() const { return _isReady; }

  // Takes so many free ones, in any order, or as many as there are. Whoever has one releases it.
  std::vector<Ref<IBubbleTarget>> TryReserveTargets(int count);
  // It is free after so many seconds of game time.
  Task<> ReleaseTarget(Ref<IBubbleTarget> target, float delay = 0);

  // Offers it the next targets that come or are released, one after the other, until so many offers were made. Those
  // that it takes are reserved.
  void RequestTargets(const Ref<BubbleTargetRequest>& request, int count = 1);

  Ref<IBubbleTarget> GetTargetByTransform(const Ref<Transform>& transform) const;

 private:
  void Refresh();
  void Add(const Ref<IBubbleTarget>& target);
  void Offer(const Ref<IBubbleTarget>& target);

  Ctx _ctx;
  bool _isReady = false;
  std::vector<Ref<IBubbleTarget>> _allOwners;
  std::unordered_set<Ref<IBubbleTarget>> _targetsInUse;
  std::deque<Ref<BubbleTargetRequest>> _requestsQueue;
};

}  // namespace legacy
