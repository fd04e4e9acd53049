#pragma once

#include "engine/base/Ref.h"

namespace core {

// A component that makes its object something to touch.
class IInteractable {
 public:
  virtual ~IInteractable() = default;
  // What the touched object stands for. Without it, the object can't be touched.
  virtual Ref<Object> InteractData() const = 0;
};

}  // namespace core
