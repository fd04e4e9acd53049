#pragma once

#include "game/core/invoke/TryInvoke.h"
#include "game/town/ui/routing/IWidgetDisplay.h"

namespace town {

// A widget without any animation: its object is there or it isn't.
class PlainWidget : public IWidgetDisplay {
 public:
  void Enable() override { ViewObject()->SetActive(true); }
  void Disable() override { ViewObject()->SetActive(false); }
  void PlayShow(Callback onComplete) override { TryInvoke(onComplete); }
  void PlayHide(Callback onComplete) override { TryInvoke(onComplete); }
  void CompleteCurrentState() override {}
};

}  // namespace town
