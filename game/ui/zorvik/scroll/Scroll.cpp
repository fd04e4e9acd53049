/*
 * Registers the two components whose code lies wholly in their headers.
 */
#include "engine/scene/Register.h"
#include "game/ui/zorvik/scroll/SpacingCell.h"
#include "game/ui/zorvik/scroll/ZorvikScrollRect.h"

namespace ui::zorvik {

COMPONENT(SpacingCell)
COMPONENT(ZorvikScrollRect)

}  // namespace ui::zorvik
