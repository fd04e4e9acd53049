/*
 * Keeps the list of bubble targets, the set of those in use and a queue of requests for later
 * ones. Refresh replaces the list, and Add extends it with newcomers. Callers either reserve free
 * targets at once or queue a request, which Offer serves when a target spawns or is released. A
 * reserved target stays in the set until ReleaseTarget takes it out, also across a refresh.
 */
#include "game/legacy/bubbles/BubbleTargetProviderEntity.h"

#include "engine/frame/Calendar.h"
#include "engine/streams/MessageBroker.h"
#include "engine/tasks/Waits.h"
#include "game/core/ext/CollectionExtensions.h"
#include "game/legacy/products/Products.h"

namespace legacy {

BubbleTargetProviderEntity::BubbleTargetProviderEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  // The products may have been refreshed before this entity began to listen, and that message
  // won't come again for it.
  if (TryInvoke(_ctx.IsProductsRefreshed)) Refresh();
  auto& messages = The<MessageBroker>();
  AddTo(this, messages.Receive<ProductsRefreshRequestMessage>().Subscribe([this] { _isReady = false; }));
  AddTo(this, messages.Receive<ProductsRefreshedResponseMessage>().Subscribe([this] { Refresh(); }));
  AddTo(this, _ctx.OnTargetSpawned.Subscribe([this](const Ref<IBubbleTarget>& target) { Add(target); }));
}

void BubbleTargetProviderEntity::Refresh() {
  _allOwners = TryInvoke(_ctx.GetBubbleTargets);
  _isReady = true;
}

void BubbleTargetProviderEntity::Add(const Ref<IBubbleTarget>& target) {
  // Newcomers during a lookup are dropped here, as Refresh replaces the whole list afterwards. One
  // that is listed already must not be offered twice.
  if (!_isReady || !target || !target->BubbleTransform() || std::ranges::count(_allOwners, target)) return;
  _allOwners.push_back(target);
  Offer(target);
}

std::vector<Ref<IBubbleTarget>> BubbleTargetProviderEntity::TryReserveTargets(int count) {
  std::vector<Ref<IBubbleTarget>> free;
  if (!_isReady) return free;
  std::ranges::copy_if(_allOwners, std::back_inserter(free),
                       [this](auto& target) { return target && !_targetsInUse.contains(target); });
  auto now = std::chrono::floor<std::chrono::seconds>(The<Calendar>().UtcNow());
  Shuffle(free, int(now.time_since_epoch().count()));
  // With 2 free and a count of 5 this keeps 2; a negative count keeps none.
  free.resize(std::min(free.size(), size_t(std::max(count, 0))));
  _targetsInUse.insert(free.begin(), free.end());
  return free;
}

Task<> BubbleTargetProviderEntity::ReleaseTarget(Ref<IBubbleTarget> target, float delay) {
  if (delay > 0) co_await Delay(delay);
  if (IsDisposed()) co_return;
  _targetsInUse.erase(target);
  if (target) Offer(target);
}

void BubbleTargetProviderEntity::RequestTargets(const Ref<BubbleTargetRequest>& request, int count) {
  // The request is queued once for each offer, so a count of 2 makes two entries of the same
  // object.
  if (request->IsValid()) _requestsQueue.insert(_requestsQueue.end(), size_t(std::max(count, 0)), request);
}

// One that refuses has had its turn.
void BubbleTargetProviderEntity::Offer(const Ref<IBubbleTarget>& target) {
  // Reserved before anybody is asked, so that a callback which reserves targets itself can't be
  // given this one as well. If nobody takes it, the mark is removed at the end.
  _targetsInUse.insert(target);
  while (!_requestsQueue.empty()) {
    auto request = _requestsQueue.front();
    _requestsQueue.pop_front();
    if (request->IsValid() && request->TryFulfillRequest(target)) return;
  }
  _targetsInUse.erase(target);
}

Ref<IBubbleTarget> BubbleTargetProviderEntity::GetTargetByTransform(const Ref<Transform>& transform) const {
  if (!transform) return nullptr;
  auto isOver = [&](auto& target) { return target && target->BubbleTransform() == transform; };
  auto found = std::ranges::find_if(_allOwners, isOver);
  return found == _allOwners.end() ? nullptr : *found;
}

}  // namespace legacy
