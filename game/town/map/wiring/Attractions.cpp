/*
 * Builds the mines, the seasonal tree, the pigeon and the custom screens by handing each entity
 * its commands, configs and callbacks. What is read straight from the map was given to it from
 * outside, while members such as map.Land and map.Refresh hold what the build steps share. Mining
 * binds to the districts, so its step comes after AddDistricts; the other three take nothing that
 * another step has to fill in first. The tree and the pigeon get a callback that asks for their
 * config file when they call it.
 */
#include "engine/assets/Assets.h"
#include "game/config/features/FeatureNames.h"
#include "game/network/static/StaticRequests.h"
#include "game/town/attractions/customscreens/CustomScreenEntity.h"
#include "game/town/attractions/mining/MiningEntity.h"
#include "game/town/attractions/pigeon/PigeonEntity.h"
#include "game/town/attractions/pigeon/PigeonTovnikConfig.h"
#include "game/town/attractions/tree/NewYearTreeEntity.h"
#include "game/town/map/districts/DistrictsConfig.h"
#include "game/town/map/wiring/Map.h"

namespace town::map::steps {

using analytics::WebviewNavigationSource;

void AddMining(Map& map) {
  // The Ref is copied as it stands now, and it is empty until AddDistricts has set it.
  auto districts = map.Land.Districts;
  // The initialisers have to stand in the order in which the fields are declared, or C++ refuses
  // them. RefreshMining is the command that FanOutRefreshes executes, without a district id, after
  // a district has changed.
  map.Add<attractions::MiningEntity>({
      .Logic = {.NetworkClient = map.NetworkClient,
                .Completions = map.Land.Completions,
                .RefreshMining = map.Refresh.Mining,
                .MiningEnabled = map.Features->GetFeature(config::FeatureNames::Mining)->Value(),
                .GetIndicatorViewByDistrictId = Calls(districts, &DistrictsEntity::GetMiningIndicatorByDistrictId)},
      .AssetLoader = map.AssetLoader,
      .Analytics = map.Analytics,
      .SceneClick = map.Gestures.SceneClick,
      .GetDistrictIdByIndicatorView = Calls(districts, &DistrictsEntity::GetDistrictIdByMiningIndicator),
      .GetDistrictMetaById = Calls(districts, &DistrictsEntity::GetDistrictMapItemByDistrictId),

      .Config = map.MiningConfig,
      .UiCommon = map.UiCommon,
      .IsMainScreenIdle = map.IsMainScreenIdle,
      .WaitSign = map.UiCommon->WaitSign(),
      .PlaySound = map.PlaySound,
      .OpenRewardObtain = map.OpenRewardObtain,
      .RewardReceived = map.RewardReceived,
      .BeginClaim = map.BeginClaim,
      .RewardsConfig = map.RewardsConfig,
      .ShowRewardInfo = map.ShowRewardInfo,
  });
}

void AddSeasonalTree(Map& map) {
  // The request is made once for the current environment and lives inside the callback, so
  // GetConfig can run long after this function has returned. The tree's template comes from the
  // same DistrictsConfig that AddDistricts loads. Loot is filled by position, so the order of its
  // two values matters.
  map.Add<attractions::NewYearTreeEntity>({
      .GetConfig = [file = network::NewYearTreeConfigRequest(map.Profile.ApiEnvironment)] { return file.GetAsync(); },
      .Features = map.Features,
      .SceneClick = map.Gestures.SceneClick,
      .GetReward = map.GetPinataReward,
      .GetPinata = map.GetPinata,
      .Loot = {map.PlayRewardFx, map.RewardReceived},
      .TreeTemplate = The<Assets>().Load<DistrictsConfig>("config/town/DistrictsConfig")->PinataTree,
  });
}

void AddPigeon(Map& map) {
  // The two bubble commands are the ones that AddBubbles gives to BubblesEntity, so the pigeon
  // needs no link to that entity. OpenWebView is one command for several features; Executes ties
  // it here to MapPigeon as the source.
  map.Add<attractions::PigeonEntity>({
      .GetConfig = [file = network::PigeonConfigRequest(map.Profile.ApiEnvironment)] { return file.GetAsync(); },
      .Town = {.Features = map.Features,
               .Analytics = map.Analytics,
               .SceneClick = map.Gestures.SceneClick,
               .SimpleShowBubble = map.Attractions.SimpleShowBubble,
               .SimpleHideBubble = map.Attractions.SimpleHideBubble,
               .GetPinata = map.GetPinata,
               .GetPinataReward = map.GetPinataReward,
               .Loot = {map.PlayRewardFx, map.RewardReceived},
               .UserLevel = map.UserLevel,
               .ActionPoints = map.ActionPoints,
               .IsMainScreenIdle = map.IsMainScreenIdle},

      .PigeonTovnikConfig = The<Assets>().Load<attractions::PigeonTovnikConfig>("config/town/PigeonTovnikConfig"),
      .AssetLoader = map.AssetLoader,
      .UiCommon = map.UiCommon,
      .SetInputLocked = map.SetInputLocked,
      .PlaySound = map.PlaySound,
      .PlayHaptic = map.PlayHaptic,
      .OpenWebView = Executes(map.OpenWebView, WebviewNavigationSource::MapPigeon),
      .OpenHudOnCloseWebView = map.OpenHudOnCloseWebView,
  });
}

void AddCustomScreens(Map& map) {
  // DeepLink is the same web view command that the pigeon uses, but with CustomScreen as its
  // source.
  map.Add<attractions::CustomScreenEntity>({
      .Features = map.Features,
      .AssetLoader = map.AssetLoader,
      .PopupTemplate = map.PopupCardTemplate,
      .UiCommon = map.UiCommon,
      .PlaySound = map.PlaySound,
      .OpenHudOnCloseWebView = map.OpenHudOnCloseWebView,
      .IsMainScreenIdle = map.IsMainScreenIdle,
      .GameEvents = map.GameEvents,
      .DeepLink = Executes(map.OpenWebView, WebviewNavigationSource::CustomScreen),
      .CustomScreens = map.CustomScreens,
  });
}

}  // namespace town::map::steps
