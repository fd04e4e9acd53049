/*
 * Registers the component whose identity tells one area's tap from another's.
 */
#include "game/town/attractions/areas/InteractAreaView.h"

namespace town::attractions {

COMPONENT(InteractAreaView)

}  // namespace town::attractions
