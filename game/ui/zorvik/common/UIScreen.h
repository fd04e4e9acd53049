#pragma once

#include "game/ui/zorvik/common/UIElement.h"

namespace ui::zorvik {

// An element that covers the screen. Each kind brings its own way to come and go, and calls back when that is over;
// this one has none and never does.
class UIScreen : public UIElement {
 public:
  virtual void PlayShowAnimation(std::function<void()> /*onComplete*/) {}
  virtual void PlayHideAnimation(std::function<void()> /*onComplete*/) {}
};

}  // namespace ui::zorvik
