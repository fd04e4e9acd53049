/*
 * Keeps an observable amount for each type of resource and reconciles them with the backend. Local
 * bookings and fetched amounts both end in `Change`, which counts real changes. Reads of the
 * backend use that count to notice a booking that came in between, and then ask again.
 */
#include "game/town/resources/UserResourcesLogic.h"

#include "engine/base/Log.h"
#include "engine/tasks/UntilAnswered.h"
#include "engine/tasks/Waits.h"
#include "game/core/invoke/TryInvoke.h"

namespace town {

void UserResourcesLogic::Add(data::RewardType type, int count) {
  if (!_resources.contains(type)) _resources.emplace(type, New<Property<int>>(0));
  Change(type, AmountOf(type) + count);
}

void UserResourcesLogic::Subtract(data::RewardType type, int count) {
  if (!_resources.contains(type)) return Log::Error("UserResourcesLogic.Subtract: {} not found", NameOf(type));
  int amount = AmountOf(type);
  if (amount < count) {
    Log::Error("UserResourcesLogic.Subtract: trying to subtract {} out of {}, type={}", count, amount, NameOf(type));
  }
  // Taking 5 out of 3 is logged as an error and leaves 0.
  Change(type, std::max(0, amount - count));
}

void UserResourcesLogic::Set(data::RewardType type, int count) {
  if (_resources.contains(type)) return Change(type, count);
  _resources.emplace(type, New<Property<int>>(0));
  Change(type, count);
  _onChange->Execute(type, 0, count);
}

Task<> UserResourcesLogic::Update(std::vector<data::RewardType> types) {
  co_await UntilAnswered(*this, _askers[types], [=, this] { return Read(types); });
}

Task<bool> UserResourcesLogic::Read(std::vector<data::RewardType> types) {
  auto [fresh, isComplete] = co_await ReadBetweenBookings(this, [=, this] { return _requests->Request(types); });
  // True, as after disposal there is nothing left to ask for.
  if (IsDisposed()) co_return true;
  for (auto [type, amount] : fresh) {
    // A known amount that hasn't changed is skipped, which spares listeners. A new type is set
    // even at 0, so that `Get` finds it.
    if (!_resources.contains(type) || amount != AmountOf(type)) Set(type, amount);
  }
  co_return isComplete;
}

Task<int> UserResourcesLogic::WhenSettled() {
  co_await WaitUntil([this] { return IsSettled(); });
  co_return _changes;
}

// Never again once the town has ended, which cancels all reads that wait for it.
bool UserResourcesLogic::IsSettled() const {
  // A count of 1 is this object's own hold on `_claims`; anything above means that a claim is
  // still open.
  return !IsDisposed() && _claims.use_count() == 1 && !TryInvoke(_mayBookSoon);
}

void UserResourcesLogic::OnDispose() {
  for (auto& [type, amount] : _resources) amount->Dispose();
}

void UserResourcesLogic::Change(data::RewardType type, int amount) {
  int old = AmountOf(type);
  // Counted before listeners run, and only if the amount differs, so that an unchanged one doesn't
  // force a read to be repeated.
  if (amount != old) ++_changes;
  _resources.at(type)->Set(amount);
  _onChange->Execute(type, old, amount);
}

}  // namespace town
