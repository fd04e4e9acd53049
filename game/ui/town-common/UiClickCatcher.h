#pragma once

#include "engine/canvas/PointerEvent.h"
#include "engine/streams/Subject.h"
#include "game/core/view/UiComponent.h"

namespace ui::town {

// Tells of every click on its area, and where it was.
class UiClickCatcher final : public UiComponent, public IPointerClickHandler {
 public:
  Observable<PointerEvent> OnClick() const { return _onClick; }

  void OnPointerClick(PointerEvent& event) override;
  void OnDestroy() override { _onClick.Dispose(); }

 private:
  Subject<PointerEvent> _onClick{this};
};

}  // namespace ui::town
