/*
 * Registers the scroll components of ui::quor, so that scenes can name them, as with
 * "ui.quor.ScrollSnapView".
 */
#include "engine/scene/Register.h"
#include "game/ui/quor/scroll/NestedScrollView.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"

namespace ui::quor {

COMPONENT(NestedScrollView)
COMPONENT(ScrollSnapView)

}  // namespace ui::quor
