/*
 * Registers the component and binds its scrollers, snap view, cell templates and widest card width
 * to the string names under which the engine's field visitor is given them.
 */
#include "game/town/missions/screens/MissionsDetailsUIView.h"

#include "engine/canvas/ListScroller.h"
#include "engine/scene/Register.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"

namespace town::missions {

COMPONENT(MissionsDetailsUIView)

void MissionsDetailsUIView::Fields(engine::Fields& f) {
  f("MasterScroller", MasterScroller);
  f("HeaderScroller", HeaderScroller);
  f("IndexersScroller", IndexersScroller);
  f("Snap", Snap);
  f("Card", Card);
  f("Spacer", Spacer);
  f("Header", Header);
  f("IndexerGroup", IndexerGroup);
  f("WidestCard", WidestCard);
}

}  // namespace town::missions
