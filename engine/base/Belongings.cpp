/*
 * Keeps the things that end with their owner and disposes them in the reverse order of adding. A
 * lock guards adding, removing and closing, and what `Add` and `Remove` let go of is destroyed
 * only after the lock is released.
 */
#include "engine/base/Belongings.h"

#include "engine/base/Failure.h"
#include "engine/base/Log.h"

namespace engine {

Belongings::~Belongings() {
  Close();
  // An exception that left a destructor would end the program, so failures are logged.
  LogFailures([this] { DisposeAll(); });
}

void Belongings::Add(Ref<IDisposable> item, const std::type_info& owner) {
  // None of our owners comes near, unless it subscribes anew at each use.
  constexpr size_t suspiciouslyMany = 1000;
  if (!item) throw ArgumentNull("item");

  // Letting go of them may call out, so it happens behind the lock.
  std::vector<Ref<IDisposable>> spent;
  if (std::unique_lock lock(_lock); !_isClosed) {
    // Spent items are sought only when the vector would have to grow. If 6 of 8 items still
    // matter, `MakeRoom` keeps those and reserves 12 places.
    bool isFull = _items.size() == _items.capacity();
    if (isFull) spent = MakeRoom();
    if (!item->IsSpent()) _items.emplace_back(std::move(item))->OnOwned(this);
    size_t count = _items.size();
    lock.unlock();
    if (isFull && count > suspiciouslyMany) {
      Log::Error("{} has {} things to dispose: does it subscribe at each use?", ShortTypeName(owner), count);
    }
    return;
  }
  // The lock lived only as long as the `if`, so the item may call back into this object here.
  LogFailures([&] { item->Dispose(); });
  throw ObjectDisposed(ShortTypeName(owner));
}

void Belongings::Remove(const IDisposable& item) {
  // Declared before the lock and so destroyed after it, as letting go may call out.
  Ref<IDisposable> leaving;
  std::lock_guard lock(_lock);
  auto place = std::ranges::find(_items.rbegin(), _items.rend(), &item, &Ref<IDisposable>::Get);
  if (place == _items.rend()) return;
  // Leaves an empty place, which `TakeLast` skips and `MakeRoom` clears.
  leaving = std::move(*place);
  leaving->OnOwned(nullptr);
}

bool Belongings::Close() {
  std::lock_guard lock(_lock);
  return !_isClosed.exchange(true);
}

void Belongings::DisposeAll() {
  FirstFailure failure;
  while (auto item = TakeLast()) failure.Guard([&] { item->Dispose(); });
  failure.Throw();
}

Ref<IDisposable> Belongings::TakeLast() {
  while (!_items.empty()) {
    auto item = std::move(_items.back());
    _items.pop_back();
    if (!item) continue;
    item->OnOwned(nullptr);
    return item;
  }
  return nullptr;
}

std::vector<Ref<IDisposable>> Belongings::MakeRoom() {
  std::vector<Ref<IDisposable>> spent;
  for (auto& item : _items) {
    if (item && item->IsSpent()) spent.emplace_back(std::move(item))->OnOwned(nullptr);
  }
  std::erase(_items, nullptr);
  _items.reserve(2 * _items.size());
  return spent;
}

void ThrowOwnerless(const Ref<IDisposable>& item, const std::type_info& owner) {
  if (item) LogFailures([&] { item->Dispose(); });
  ThrowNullReference(owner);
}

}  // namespace engine
