/*
 * Connects the bubbles over the map's people: one entity finds who can carry a bubble, the other
 * shows, hides and taps them. Both meet in `map.Bubbles`, whose commands other features use too.
 */
#include "game/legacy/scene/wiring/Bubbles.h"

#include "game/content/TemplateContent.h"
#include "game/legacy/bubbles/BubbleTargetProviderEntity.h"
#include "game/legacy/bubbles/TovnikBubblesEntity.h"
#include "game/legacy/characters/CharacterProducts.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/regions/Bounds.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

void AddBubbles(RegionMap& map) {
  auto& shared = map.Bubbles;
  // Null until here, unlike the shared commands. It has to be set before the bubbles below and
  // before anyone who copies it, such as the presents.
  shared.Targets = map.Add<BubbleTargetProviderEntity>({
      .IsProductsRefreshed = [isRefreshed = map.Products.IsRefreshed] { return isRefreshed->Value(); },
      .GetBubbleTargets = Calls(map.Traffic.Characters, &CharacterProducts::BubbleTargets),
      .OnTargetSpawned = shared.OnBubbleTargetSpawned,
  });
  // A template; the map keeps the copy made from it as long as the bubbles need its areas.
  auto hideAreas = map.ContentMap->BubblesHideBoundsTemplate->GetComponent<BoundsGroup>();
  map.Add<TovnikBubblesEntity>({
      .TapPerform = map.Input.TapPerform,
      .BubbleTapPerform = shared.BubbleTapPerform,
      .ShowBubble = shared.ShowBubble,
      .HideBubble = shared.HideBubble,
      .BubblesConfig = map.ContentMap->BubblesConfig,
      .HideAreas = map.Keep(content::AsTemplateContent(hideAreas))->Get(),
      .GetTargetByTransform = Calls(shared.Targets, &BubbleTargetProviderEntity::GetTargetByTransform),
      .BuildMode = map.Products.BuildMode,
  });
}

}  // namespace legacy::wiring
