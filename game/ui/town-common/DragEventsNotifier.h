#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/scene/Component.h"

namespace ui::town {

// Tells when a finger begins and ends to drag what it is on, such as a list.
class DragEventsNotifier final : public Component, public IBeginDragHandler, public IEndDragHandler {
 public:
  using Handler = std::function<void(const PointerEvent&)>;

  void SetBeginDragHandler(Handler handler) { _beginDragHandler = std::move(handler); }
  void SetEndDragHandler(Handler handler) { _endDragHandler = std::move(handler); }
  void Clear();

  void OnBeginDrag(PointerEvent& event) override;
  void OnEndDrag(PointerEvent& event) override;
  void OnDestroy() override { Clear(); }

 private:
  Handler _beginDragHandler, _endDragHandler;
};

}  // namespace ui::town
