/*
 * Registers the button as a component; what it does is in the header.
 */
#include "game/ui/quor/common/UiButton.h"

#include "engine/data/Register.h"

namespace ui::quor {

COMPONENT(UiButton)

}  // namespace ui::quor
