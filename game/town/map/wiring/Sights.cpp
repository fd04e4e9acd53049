/*
 * Builds the billboards, the bubbles and the areas that open a web page. Whoever wants a bubble
 * uses ShowBubble or the simple pair of commands, which BubblesEntity is given, and that entity
 * reports through BubbleHidden. The bubbles and their rewards find characters in the same
 * dictionary of transforms. MakeBillboardsOfDecors goes before AddDecors, while the other steps
 * need no result of an earlier one.
 */
#include "game/town/map/wiring/Sights.h"

#include "engine/assets/Assets.h"
#include "game/network/static/StaticRequests.h"
#include "game/town/attractions/areas/InteractAreaEntity.h"
#include "game/town/attractions/billboards/BillboardsEntity.h"
#include "game/town/attractions/billboards/DecorBillboardViewLogic.h"
#include "game/town/attractions/bubbles/BubblesEntity.h"
#include "game/town/attractions/bubbles/TovnikBubblesReward.h"
#include "game/town/map/wiring/Map.h"

namespace town::map::steps {

void MakeBillboardsOfDecors(Map& map) {
  // Billboards on decors and those from BillboardItems share one config asset, so a change to it
  // affects both.
  map.Add<attractions::DecorBillboardViewLogic>(
      {The<Assets>().Load<attractions::BillboardsConfig>("config/town/BillboardsConfig"), map.Decors.DecorViewCreated});
}

void AddBillboards(Map& map) {
  map.Add<attractions::BillboardsEntity>({
      .Config = The<Assets>().Load<attractions::BillboardsConfig>("config/town/BillboardsConfig"),
      .BillboardItems = map.BillboardItems,
      .AssetLoader = map.AssetLoader,
      .RefreshBillboards = map.Refresh.Billboards,
  });
}

void AddRewardBubbles(Map& map) {
  // BubbleHidden is the command that the bubbles execute, so a reward can follow without
  // BubblesEntity knowing about rewards.
  map.Add<attractions::TovnikBubblesReward>({
      .ShowBubble = map.Sights.ShowBubble,
      .BubbleHidden = map.Sights.BubbleHidden,
      .CharactersTransforms = map.Population.CharactersTransforms,
      .GetPinata = map.GetPinata,
      .GetReward = map.GetPinataReward,
      .Loot = {map.PlayRewardFx, map.RewardReceived},
      .TallyxAnalytics = map.TallyxAnalytics,
  });
}

void AddBubbles(Map& map) {
  // The visibility bounds are the collection that CollectHideBubbleAreas refills, so this step may
  // come before or after it. IsBubblesVisible is written by both edit modes in FollowModes.
  map.Add<attractions::BubblesEntity>({
      .BubblesConfig = map.BubblesConfig,
      .IsBubblesVisible = map.Switches.IsBubblesVisible,
      .CharactersTransforms = map.Population.CharactersTransforms,
      .BubbleVisibilityBounds = map.Land.BubbleVisibilityBounds,
      .ShowBubble = map.Sights.ShowBubble,
      .ShowEmoji = map.Population.ShowEmoji,
      .SceneClick = map.Gestures.SceneClick,
      .BubbleHidden = Executes(map.Sights.BubbleHidden),
      .SimpleShowBubble = map.Attractions.SimpleShowBubble,
      .SimpleHideBubble = map.Attractions.SimpleHideBubble,
  });
}

void AddInteractAreas(Map& map) {
  // The callback below captures this by value, because GetConfig may be called when the local is
  // long gone.
  network::InteractAreaConfigRequest file(map.Profile.ApiEnvironment);
  map.Add<attractions::InteractAreaEntity>({
      .GetConfig = [file] { return file.GetAsync(); },
      .Services = {.OpenWebView = Executes(map.OpenWebView, analytics::WebviewNavigationSource::MapInteractArea),
                   .SimpleShowBubble = map.Attractions.SimpleShowBubble,
                   .SimpleHideBubble = map.Attractions.SimpleHideBubble,
                   .Features = map.Features,
                   .SceneClick = map.Gestures.SceneClick,
                   .UserLevel = map.UserLevel,
                   .IsMainScreenIdle = map.IsMainScreenIdle,
                   .Festival = map.Festival},
  });
}

}  // namespace town::map::steps
