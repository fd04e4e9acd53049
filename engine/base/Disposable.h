#pragma once

#include "engine/base/Ref.h"

namespace engine {

// Something that ends when it is told to: a subscription, an entity, a held asset. Interfaces extend it virtually, so
// that an entity that implements them has one `Dispose`.
class IDisposable {
 public:
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;
};

// What one of them throws is logged and harms no other.
void DisposeLastFirst(std::vector<Ref<IDisposable>> items);

}  // namespace engine
