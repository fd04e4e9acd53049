#pragma once

#include "engine/base/Ref.h"

namespace engine {

class Belongings;

// Something that ends when it is told to: a subscription, an entity, a held asset. Interfaces extend it virtually, so
// that an entity that implements them has one `Dispose`.
class IDisposable {
 public:
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;

  // Disposing it would do nothing any more, so its owner may forget it.
  virtual bool IsSpent() const { return false; }
  // Tells among which belongings it is from now on, if any, for what leaves them by itself when it is disposed.
  virtual void OnOwned(Belongings*) {}
};

// What one of them throws is logged and harms no other.
void DisposeLastFirst(std::vector<Ref<IDisposable>> items);

}  // namespace engine
