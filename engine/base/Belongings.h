#pragma once

#include "engine/base/Disposable.h"

namespace engine {

// What is to be disposed with an owner. It doesn't grow with things that come and go while the owner lasts.
class Belongings {
 public:
  Belongings() = default;
  Belongings(const Belongings&) = delete;
  Belongings& operator=(const Belongings&) = delete;
  ~Belongings();

  // Once it is closed it disposes the item, which nobody else would, and throws `ObjectDisposed` with the owner's name.
  void Add(Ref<IDisposable> item, const std::type_info& owner);
  void Remove(const IDisposable& item);

  // Takes nothing more from now on; tells whether it was open.
  bool Close();
  bool IsClosed() const { return _isClosed; }

  // Disposes all, last first, whatever each of them does. Then it throws the first failure; later ones are logged.
  void DisposeAll();

 private:
  Ref<IDisposable> TakeLast();
  std::vector<Ref<IDisposable>> MakeRoom();

  std::vector<Ref<IDisposable>> _items;
  std::atomic<bool> _isClosed = false;
  std::mutex _lock;
};

// For an item whose owner is missing: disposes it and throws `NullReference`.
[[noreturn]] void ThrowOwnerless(const Ref<IDisposable>& item, const std::type_info& owner);

}  // namespace engine
