/*
 * Adds the map, the river, the architect and the card of a map item, and joins them to the rest of
 * the town. AddMap gathers its context from six parts, five of them built by the helpers here. The
 * contexts copy Refs as they are at that moment, while the shared properties and commands behind
 * them go on carrying changes. So the camera control, the interface, the shop and the player's
 * resources have to be set before the map is added.
 */
#include "game/town/root/wiring/Map.h"

#include "game/config/features/IFeatures.h"
#include "game/town/attractions/architect/ArhitectorEntity.h"
#include "game/town/attractions/river/RiverEntity.h"
#include "game/town/map/MapEntity.h"
#include "game/town/map/selling/MapItemEntity.h"
#include "game/town/map/views/EnvironmentView.h"
#include "game/town/pinatas/PinatasEntity.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/root/SceneConfig.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/Looks.h"
#include "game/town/root/wiring/Outside.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Shop.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"
#include "game/town/shop/ShopEntity.h"
#include "game/town/ui/UserInterfaceConfig.h"
#include "game/town/ui/UserInterfaceEntity.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace town::wiring {

namespace {

// An absent file of decor offsets is replaced by the default, so the map gets a config in either
// case. The map items and the completed districts are those of the state that was requested while
// loading.
map::MapSources SourcesOf(Town& town) {
  return {
      .Profile = town.App.Profile,
      .Features = town.App.Features,
      .TovnikDecorOffsetsConfig =
          town.Files.TovnikDecorOffsetsConfig.value_or(network::TovnikDecorOffsetsConfig::GetDefault()),
      .MapItems = town.State.MapItems,
      .DistrictCompletions = town.State.DistrictCompletions,
      .AssetLoader = town.AssetLoader,
      .NetworkClient = town.App.NetworkClient,
      .Analytics = town.App.Analytics,
      .TallyxAnalytics = town.App.TallyxAnalytics,
  };
}

// Gestures is filled by position: click, its filters, drag, whether dragging is enabled, and hold.
// The order has to follow the fields of that struct.
map::MapSenses SensesOf(Town& town) {
  auto& input = *town.Input;
  return {
      .Camera = town.Looks->Camera,
      .CameraControl = town.Looks->CameraControl,
      .CameraBoundRect = town.Looks->CameraBoundRect,
      .CameraDistance = town.Looks->CameraDistance,
      .IsMapPaused = town.Looks->IsMapPaused,
      .IsWaterEnabled = town.Map->IsWaterEnabled,
      .SetEnvironmentWaterEnabled = Calls(town.Scene->EnvironmentView, &map::EnvironmentView::SetWaterEnabled),
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
      .Gestures = {input.SceneClick, input.ClickFilters, input.SceneDrag, input.SceneDragEnabled, input.SceneHold},
      .SetInputLocked = input.SetInputLocked,
  };
}

map::MapScreens ScreensOf(Town& town) {
  return {
      .UiCommon = town.Ui->UiCommon,
      .GameEvents = town.Ui->GameEvents,
      .IsMainScreenIdle = town.Ui->IsMainScreenIdle,
      .IsOnboardingEnabled = town.Ui->IsOnboardingEnabled,
      .OverrideHistory = Calls(town.Ui->UiCommon, &UserInterfaceEntity::OverrideHistory),
      .OpenHud = town.Ui->OpenHud,
      .OpenShopCategories = town.Shop->OpenShopCategories,
      .OpenWebView = town.Outside->OpenWebView,
      .OpenHudOnCloseWebView = town.Outside->OpenHudOnCloseWebView,
      .PopupCardTemplate = town.Config->UserInterfaceConfig->PopupCardTemplate,
  };
}

map::MapRewards RewardsOf(Town& town) {
  // The sign and the call are captured by value, since the lambda outlives this function. The
  // claim is called first, and DuringInTown receives what it returns, so a claim made from the map
  // shows the wait sign. GetPinata below goes without it.
  auto claimPinata = [sign = town.Ui->UiCommon->WaitSign(),
                      claim = Calls(town.Rewards->Pinatas, &PinatasEntity::GetReward)](std::string id) {
    return sign->DuringInTown(claim(std::move(id)));
  };
  return {
      .PlayRewardFx = town.Rewards->PlayRewardFx,
      .RewardReceived = town.Rewards->RewardReceived,
      .OpenRewardObtain = town.Rewards->OpenRewardObtain,
      .BeginClaim = Calls(town.Player->UserResources, &IUserResources::BeginClaim),
      .RewardsConfig = town.Config->RewardsConfig,
      .ShowRewardInfo = Executes(town.Rewards->OpenRewardInfo),
      .GetPinata = Calls(town.Rewards->Pinatas, &PinatasEntity::GetPinata),
      .GetPinataReward = claimPinata,
  };
}

map::MapSights SightsOf(Town& town) {
  return {
      .BubblesConfig = town.Assets.BubblesConfig,
      .MiningConfig = town.Assets.MiningConfig,
      .BillboardItems = town.State.BillboardItems,
      .CustomScreens = town.Files.TovnikUrlsConfig.CustomScreens,
      .Festival = {town.Config->DailyConfig, town.App.Profile.ApiEnvironment, town.App.Profile.User.Token},
      .UserLevel = town.Player->UserLevel,
      .ActionPoints = town.Player->UserResources->Get(data::RewardType::ActionPoints),
  };
}

}  // namespace

void AddArchitect(Town& town) {
  // Arhitector is null until this line, and AddGuidedSteps copies it, so the onboarding has to be
  // wired later. The camera control is copied here in turn, so that has to be there first.
  town.Map->Arhitector = town.Add<attractions::ArhitectorEntity>({
      .PlacedDistrictTypes = town.Map->PlacedDistrictTypes,
      .IsOnboardingEnabled = town.Ui->IsOnboardingEnabled,
      .CameraControl = town.Looks->CameraControl,
      .SetInputLocked = town.Input->SetInputLocked,
      .ZoomDurationSec = 1,
      .ZoomDistance = 130,
      .ArhitectorFocusPoint = town.Scene->ArhitectorFocusPoint,
  });
}

// The town opens when this has decided whether there is water.
void AddRiver(Town& town) {
  // IsWaterEnabled starts out true and is the same property that the map senses get, so what the
  // river decides reaches the map whichever of the two is added first.
  town.Add<attractions::RiverEntity>({
      .Features = town.App.Features,
      .LoadCompletion = town.CompletionSource,
      .UpdateRiver = town.Map->UpdateRiver,
      .NetworkClient = town.App.NetworkClient,
      .IsWaterEnabled = town.Map->IsWaterEnabled,
      .Loader = town.App.Loader,
  });
}

void AddMap(Town& town) {
  // The parts are built from left to right. RewardsOf asks UiCommon for the wait sign and SightsOf
  // asks the player's resources for the action points, so both are needed right here and not just
  // at a later click.
  town.Add<map::MapEntity>(
      {SourcesOf(town), SensesOf(town), *town.Map, ScreensOf(town), RewardsOf(town), SightsOf(town)});
}

void AddMapItemCard(Town& town) {
  // Lets the shop fill the card of an item that stands on the map. The shop is captured by value,
  // so Root has to be set by now. Both sources are fixed, whatever the category: the player comes
  // from MainScreen and is at ShopCard.
  auto setupCard = [shop = town.Shop->Root](const Ref<shop::CardUiView>& view, const shop::CardData& card,
                                            shop::ShopCategory category) {
    shop->SetupCard({.CardUiView = view,
                     .CardData = card,
                     .Category = category,
                     .NavigationSource = shop::ShopNavigationSource::MainScreen,
                     .CurrentScreen = shop::ShopNavigationSource::ShopCard});
  };
  // The click, sell, move and sold members belong to SharedMap, which AddMap hands to the map as
  // well, so the card and the map can talk without holding each other.
  town.Add<map::MapItemEntity>({
      .ViewTemplate = town.Config->UserInterfaceConfig->MapItemUiTemplate,
      .UiCommon = town.Ui->UiCommon,
      .SetInputLocked = town.Input->SetInputLocked,
      .SetupCard = setupCard,
      .NetworkClient = town.App.NetworkClient,
      .ShopItemCache = town.Shop->ShopItemCache,
      .MapItemClick = town.Map->MapItemClick,
      .SellMapItem = town.Map->SellMapItem,
      .MoveMapItem = town.Map->MoveMapItem,
      .MapItemSold = town.Map->MapItemSold,
      .IsAwaitConfirm = town.Map->IsAwaitConfirm,
      .RewardsConfig = town.Config->RewardsConfig,
      .PlayRewardFx = town.Rewards->PlayRewardFx,
      .RewardReceived = town.Rewards->RewardReceived,
      .Analytics = town.App.Analytics,
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
  });
}

}  // namespace town::wiring
