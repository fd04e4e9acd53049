/*
 * Registers the view and binds its id and renderers to data.
 */
#include "game/ui/billboards/BillboardView.h"

namespace ui::billboards {

COMPONENT(BillboardView)

void BillboardView::Fields(engine::Fields& f) {
  f("Id", Id);
  f("MeshRenderers", MeshRenderers);
}

}  // namespace ui::billboards
