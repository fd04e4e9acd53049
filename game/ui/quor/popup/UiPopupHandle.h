#pragma once

#include "game/ui/quor/common/UiDrag.h"
#include "game/ui/quor/common/UiSwipe.h"

namespace ui::quor {

// The part of a sheet by which one takes hold of it.
class UiPopupHandle final : public UiComponent, public IInteractable {
 public:
  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override;

  Observable<UiDrag::DragEvent> Dragged() const;
  Observable<UiSwipe::SwipeEvent> Swiped() const;

  bool Interactable() const override { return _interactable; }
  void SetInteractable(bool interactable) override;

 private:
  bool _interactable = true;
  Ref<UiDrag> _drag;
  Ref<UiSwipe> _swipe;
};

}  // namespace ui::quor
