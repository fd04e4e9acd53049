#pragma once

#include "engine/streams/Subject.h"

namespace ui::zorvik {

// Something on a menu that is somewhere between its start, 0, and its end, 1. By that it can lead others, or follow
// them.
class ILinkable {
 public:
  virtual ~ILinkable() = default;

  // Tells where it is, whenever it has moved.
  virtual Observable<float> LinkUpdated() const = 0;
  // Takes it there.
  virtual void SetLinkValue(float value) = 0;
};

}  // namespace ui::zorvik
