/*
 * Registers the placeholder widgets as components and ties the four buttons of the menu to the
 * names of their fields.
 */
#include "game/town/ui/test/TmpWidget.h"

#include "engine/canvas/Button.h"
#include "engine/scene/Register.h"

namespace town {

COMPONENT(TmpWidget)
COMPONENT(EmptyWidget)
COMPONENT(TmpHudMenuWidget)

void TmpHudMenuWidget::Fields(engine::Fields& f) {
  f("Shop", _shop);
  f("Missions", _missions);
  f("Promocodes", _promocodes);
  f("User", _user);
}

}  // namespace town
