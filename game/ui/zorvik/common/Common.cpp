/*
 * Registers the components whose code stands in headers alone, so that object files can name them.
 */
#include "engine/scene/Register.h"
#include "game/ui/zorvik/common/BesideButton.h"
#include "game/ui/zorvik/common/Gradient.h"
#include "game/ui/zorvik/common/UIScreen.h"

namespace ui::zorvik {

COMPONENT(UIElement)
COMPONENT(UIScreen)
COMPONENT(UIButton)
COMPONENT(BesideButton)
COMPONENT(Gradient)

}  // namespace ui::zorvik
