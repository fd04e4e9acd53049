#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class ListCellView;
class ListScroller;
}  // namespace engine
namespace ui::quor {
class ScrollSnapView;
}

namespace town::missions {

// The sheet with the cards, the rows of titles and dots that go along with them, and the templates of their cells.
class MissionsDetailsUIView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ListScroller> MasterScroller, HeaderScroller, IndexersScroller;
  Ref<ui::quor::ScrollSnapView> Snap;
  Ref<ListCellView> Card, Spacer, Header, IndexerGroup;
  // On wide screens, more of the neighbours is seen instead.
  float WidestCard = 340;
};

}  // namespace town::missions
