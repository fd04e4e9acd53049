#pragma once

#include "engine/scene/Component.h"

namespace ui::bubbles {

// How a bubble comes and goes. This one does both at once.
class BaseBubbleAnimation : public Component {
 public:
  // May be missing.
  using Callback = std::function<void()>;

  virtual void PlayShow(Callback completed);
  virtual void PlayHide(Callback completed);
};

}  // namespace ui::bubbles
