#pragma once

#include "game/core/scroll/ScrollSnap.h"
#include "game/ui/quor/common/UiSwipe.h"

namespace ui::quor {

// Lets a carousel come to rest on one of its cards.
class ScrollSnapView final : public ScrollSnap {
 public:
  void Fields(engine::Fields& f) override {
    ScrollSnap::Fields(f);
    f("Swipe", _swipe);
  }

  void OnEnable() override {
    AddUntilDisabled(_swipe->Swiped().Subscribe([this](auto& swipe) { OnSwiped(swipe.Direction); }));
  }

  // Tells the cell that every jump has brought to the middle.
  Observable<int> SnapCompleted() const { return Snapped(); }

 private:
  Ref<UiSwipe> _swipe;
};

}  // namespace ui::quor
