/*
 * Fades two pictures against each other, with alphas that add up to 1: a blend of 0.25 gives the
 * active one 0.25 and the inactive one 0.75.
 */
#include "game/ui/quor/indicators/IndexerView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "game/core/ext/GraphicsExtensions.h"

namespace ui::quor {

COMPONENT(IndexerView)

void IndexerView::Fields(engine::Fields& f) {
  f("Active", _active);
  f("Inactive", _inactive);
}

void IndexerView::SetBlend(float blend) {
  SetA(*_inactive, 1 - blend);
  SetA(*_active, blend);
}

}  // namespace ui::quor
