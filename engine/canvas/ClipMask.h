#pragma once

#include "engine/draw/RenderQueue.h"
#include "engine/scene/Component.h"

namespace engine {

// The base of masks that have the shape of a card. Their edges are smooth, and they cost less than a `Mask`.
class ClipMask : public Component {
 public:
  void OnEnable() override;
  void OnDisable() override;

  // Where things are seen.
  virtual ClipArea Area() const = 0;
  // Whether it holds for the graphic beside it, too, and not only for what is below.
  virtual bool HoldsForItself() const { return false; }
};

}  // namespace engine
