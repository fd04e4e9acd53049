/*
 * Names the fields under which the target template and the bubble templates are read from the
 * settings.
 */
#include "game/town/attractions/bubbles/BubblesConfig.h"

#include "game/town/attractions/bubbles/BubbleTarget.h"
#include "game/ui/bubbles/BubbleView.h"

namespace town::attractions {

RECORD(BubblesConfig)

void BubblesConfig::Fields(engine::Fields& f) {
  f("BubbleTargetTemplate", BubbleTargetTemplate);
  f("BubbleTemplates", BubbleTemplates);
}

}  // namespace town::attractions
