#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class ListCellView;
class ListScroller;
}  // namespace engine

namespace town::missions {

class DailyUICellView;
class MissionsUICellGroupView;
class MissionsUICellView;

// The sheet with the list of missions, and the templates of its rows.
class MissionsUIView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Sections beyond the last template have that one.
  const Ref<MissionsUICellGroupView>& GetGroupViewTemplate(int groupIndex) const;

  Ref<ListScroller> Scroller;
  // `Empty` stands in the place of missions while there are none.
  Ref<ListCellView> Header, Empty;
  Ref<DailyUICellView> DefaultDaily;
  Ref<MissionsUICellView> DefaultUnit;
  std::vector<Ref<MissionsUICellGroupView>> Groups;
};

}  // namespace town::missions
