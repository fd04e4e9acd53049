/*
 * Binds the scroller and the row templates to their named fields, and picks a section's title
 * template by its index.
 */
#include "game/town/missions/list/MissionsUIView.h"

#include "engine/scene/Register.h"
#include "game/town/missions/daily/DailyUICellView.h"
#include "game/town/missions/list/MissionsUICellView.h"
#include "game/town/missions/parts/MissionsUICellGroupView.h"

namespace town::missions {

COMPONENT(MissionsUIView)

void MissionsUIView::Fields(engine::Fields& f) {
  f("Scroller", Scroller);
  f("Header", Header);
  f("Empty", Empty);
  f("DefaultDaily", DefaultDaily);
  f("DefaultUnit", DefaultUnit);
  f("Groups", Groups);
}

const Ref<MissionsUICellGroupView>& MissionsUIView::GetGroupViewTemplate(int groupIndex) const {
  // With 3 templates, index 5 gives the last and -1 the first. With none, `at(0)` throws, so at
  // least one has to be set up.
  return Groups.at(size_t(std::max(0, std::min(groupIndex, int(Groups.size()) - 1))));
}

}  // namespace town::missions
