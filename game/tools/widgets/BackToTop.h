#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class ListScroller;
}
namespace ui::town {
class DragEventsNotifier;
}

namespace tools::widgets {

// A button that takes a long list back to its beginning. It slides in when there is a way to go, and out of the way
// while a finger scrolls.
class BackToTop final : public UiComponent {
 public:
  Ref<ListScroller> List;
  Ref<ui::town::DragEventsNotifier> Drags;
  // How far the list must be scrolled.
  float Distance = 200;
  float Duration = 0;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Update();

  bool _isDragged = false;
  bool _isShown = false;
};

}  // namespace tools::widgets
