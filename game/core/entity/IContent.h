#pragma once

#include "engine/base/Ref.h"

namespace core {

// Holds one scene object or component, which may come into being when it is first asked for.
template <class T>
class IContent {
 public:
  virtual ~IContent() = default;
  virtual Ref<T> Get() = 0;
};

}  // namespace core
