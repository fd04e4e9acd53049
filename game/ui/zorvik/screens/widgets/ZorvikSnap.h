#pragma once

#include "game/core/scroll/ScrollSnap.h"

namespace ui::quor {
class UiSwipe;
}

namespace ui::zorvik {

// Brings the older town's lists to rest on one of their pages, which is heard.
class ZorvikSnap final : public ScrollSnap {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnEndDrag(PointerEvent& event) override;

  void JumpNow(int index) { JumpTo(index, 0); }
  // Tells the page that every jump has brought to the middle.
  Observable<int> SnapComplete() const { return Snapped(); }

 private:
  Ref<quor::UiSwipe> _swipe;
  // Silent without one.
  std::string _snapEvent;
};

}  // namespace ui::zorvik
