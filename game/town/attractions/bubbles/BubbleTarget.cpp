/*
 * Ties the target's collider and pop sound to their names in stored data.
 */
#include "game/town/attractions/bubbles/BubbleTarget.h"

namespace town::attractions {

COMPONENT(BubbleTarget)

void BubbleTarget::Fields(engine::Fields& f) {
  f("Collider", _collider);
  f("PopSound", _popSound);
}

}  // namespace town::attractions
