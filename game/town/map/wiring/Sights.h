#pragma once

#include "game/core/entity/Topic.h"
#include "game/town/attractions/bubbles/BubbleConfig.h"

namespace town::map::steps {

class Map;

// Posters, bubbles, and the places that open a page.
struct SharedSights : Topic {
  Ref<Command<attractions::BubbleConfig>> ShowBubble = Share();
  // Its bubble was tapped away.
  Ref<Command<Ref<attractions::BubbleTarget>>> BubbleHidden = Share();
};

void MakeBillboardsOfDecors(Map& map);
void AddBillboards(Map& map);
void AddRewardBubbles(Map& map);
void AddBubbles(Map& map);
void AddInteractAreas(Map& map);

}  // namespace town::map::steps
