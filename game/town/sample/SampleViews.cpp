/*
 * Registers the sample's HUD and profile sheet as components and ties their widgets to keys;
 * SampleTownEntity fills them and listens to their buttons.
 */
#include "game/town/sample/SampleViews.h"

#include "engine/scene/Register.h"

namespace town::sample {

COMPONENT(SampleHudView)
COMPONENT(SampleProfileView)

void SampleHudView::Fields(engine::Fields& f) {
  f("Player", Player);
  f("Coins", Coins);
  f("Energy", Energy);
  f("Fish", Fish);
}

void SampleProfileView::Fields(engine::Fields& f) {
  f("Sheet", Sheet);
  f("Name", Name);
  f("LogOut", LogOut);
}

}  // namespace town::sample
