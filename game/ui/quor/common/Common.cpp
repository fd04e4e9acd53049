/*
 * Registers the button, the drag and the swipe together as components.
 */
#include "engine/scene/Register.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/common/UiDrag.h"
#include "game/ui/quor/common/UiSwipe.h"

namespace ui::quor {

COMPONENT(UiButton)
COMPONENT(UiDrag)
COMPONENT(UiSwipe)

}  // namespace ui::quor
