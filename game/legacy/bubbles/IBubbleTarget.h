#pragma once

#include "engine/base/Ref.h"

namespace engine {
class Transform;
}

namespace legacy {

class BaseBounds;

// Something on the map that a bubble can float over. A tap on it means its bubble.
class IBubbleTarget {
 public:
  virtual ~IBubbleTarget() = default;

  // What the bubble follows. No two targets share one.
  virtual Ref<Transform> BubbleTransform() const = 0;
  // Where this reaches into an area that is kept free, the bubble hides. May be missing.
  virtual Ref<BaseBounds> BubbleBounds() const = 0;

  // From then on it can be tapped, until it is deactivated.
  virtual void Activate() = 0;
  virtual void Deactivate() = 0;
};

}  // namespace legacy
