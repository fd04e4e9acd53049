#pragma once

#include "game/core/entity/Topic.h"
#include "game/ui/bubbles/BubbleParams.h"

namespace legacy {
class BubbleTargetProviderEntity;
class IBubbleTarget;
}  // namespace legacy

namespace legacy::wiring {

class RegionMap;

// The bubbles over the map's people. Whoever wants one reserves somebody from `Targets`, executes `ShowBubble` with a
// view of `ContentMap::BubblesConfig`, and listens to `BubbleTapPerform`.
struct SharedBubbles : Topic {
  Ref<Command<ui::bubbles::ShowBubbleParams>> ShowBubble = Share();
  Ref<Command<ui::bubbles::HideBubbleParams>> HideBubble = Share();
  Ref<Command<Ref<IBubbleTarget>>> BubbleTapPerform = Share();

  Ref<BubbleTargetProviderEntity> Targets;
  // Somebody has come who can have a bubble.
  Ref<Command<Ref<IBubbleTarget>>> OnBubbleTargetSpawned = Share();
};

// After the people and the products.
void AddBubbles(RegionMap& map);

}  // namespace legacy::wiring
