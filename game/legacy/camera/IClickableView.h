#pragma once

#include "engine/streams/Observable.h"

namespace legacy {

// Something on the map that answers to taps by itself.
class IClickableView {
 public:
  virtual ~IClickableView() = default;
  virtual void Click() = 0;
  virtual Observable<> Clicked() const = 0;
};

}  // namespace legacy
