#pragma once

#include "engine/base/Ref.h"

namespace legacy {

class IBubbleTarget;

// Somebody's wish for a target as soon as one is free.
class BubbleTargetRequest final : public Object {
 public:
  // Answers whether it takes the target.
  using Fulfill = std::function<bool(const Ref<IBubbleTarget>&)>;

  explicit BubbleTargetRequest(Fulfill fulfillRequest) : _fulfillRequest(std::move(fulfillRequest)) {}

  bool IsValid() const { return _isValid; }
  // It won't be asked any more.
  void Invalidate() { _isValid = false; }
  bool TryFulfillRequest(const Ref<IBubbleTarget>& target) const { return _fulfillRequest(target); }

 private:
  Fulfill _fulfillRequest;
  bool _isValid = true;
};

}  // namespace legacy
