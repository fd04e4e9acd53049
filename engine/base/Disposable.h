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

}  // namespace engine
