#pragma once

#include "engine/base/Ref.h"

namespace engine {

// Something that ends when it is told to: a subscription, an entity, a held asset.
class IDisposable {
 public:
  virtual ~IDisposable() = default;
  virtual void Dispose() = 0;
};

}  // namespace engine
