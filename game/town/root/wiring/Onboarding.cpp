/*
 * Brings in the dialogues, the player's first steps and the sheets of news. AddDialogues sets the
 * ShowDialogue call that the guided steps copy, so it has to run before AddOnboarding, which picks
 * either those steps or a single welcome sheet by a toggle. The welcome and the news are not
 * opened here but put into GameEvents with a priority. The architect and the missions have to be
 * wired earlier, too, as the guided steps take both.
 */
#include "game/town/root/wiring/Onboarding.h"

#include "game/config/features/FeatureNames.h"
#include "game/town/dialogues/DialoguesEntity.h"
#include "game/town/missions/MissionsEntity.h"
#include "game/town/onboarding/TovnikOnboardingEntity.h"
#include "game/town/onboarding/sheets/OnboardingBuildsMovingEntity.h"
#include "game/town/onboarding/sheets/OnboardingEntity.h"
#include "game/town/onboarding/sheets/OnboardingSnailEntity.h"
#include "game/town/resources/IUserResources.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Map.h"
#include "game/town/root/wiring/MiniGames.h"
#include "game/town/root/wiring/Missions.h"
#include "game/town/root/wiring/Outside.h"
#include "game/town/root/wiring/Player.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Shop.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"
#include "game/town/shop/ShopEntity.h"

namespace town::wiring {

namespace {

// Filled by position, so the order has to match the fields of Basics. The welcome and both news
// sheets use it and differ only in the config they pass.
onboarding::OneScreenOnboarding::Basics OneScreenOf(Town& town, Ref<onboarding::OnboardingConfig> config) {
  return {std::move(config), town.Ui->UiCommon, town.Sounds->PlaySound, town.App.PlayHaptic};
}

void AddGuidedSteps(Town& town) {
  auto& file = town.Files.TovnikOnboarding;
  // Copies the four Refs and not their values, so each call sees the present state. One true flag
  // is enough: with only IsAwaitConfirm set the map is busy, and with all four false it is not.
  auto isMapBusy = [flags = std::array{town.Map->IsDistrictEditMode, town.Map->IsDecorEditMode,
                                       town.Map->IsAwaitDownload, town.Map->IsAwaitConfirm}] {
    return std::ranges::any_of(flags, [](auto& flag) { return flag->Value(); });
  };
  // The level and the districts are those known at loading and do not follow later changes; what
  // happens afterwards comes through the shared properties and commands. ShowDialogue, Arhitector
  // and the missions entity are taken as they are now. Without the onboarding file
  // StepsDependencies is nullopt.
  town.Add<onboarding::TovnikOnboardingEntity>({
      .Analytics = town.App.Analytics,
      .NetworkClient = town.App.NetworkClient,
      .GameEvents = town.Ui->GameEvents,
      .IsOnboardingEnabled = town.Ui->IsOnboardingEnabled,
      .OnboardingSteps = town.State.OnboardingSteps,
      .UserLevel = town.State.MainScreenData->UserInfo.CurrentLevel.CurrentLevel,
      .InitialDistrictMapItems = town.State.MapItems->Districts(),
      .StepsDependencies = file ? std::optional(file->Dependencies) : std::nullopt,
      .UiCommon = town.Ui->UiCommon,
      .IsMainScreenIdle = town.Ui->IsMainScreenIdle,
      .GetShowDialogueTask = town.Ui->ShowDialogue,
      .Arhitector = town.Map->Arhitector,
      .HighlightWidget = town.Ui->HighlightWidget,
      .EnableClickCatcher = town.Ui->EnableClickCatcher,
      .SetCustomHudRouteState = town.Ui->SetCustomHudRouteState,
      .PlacedDistrictTypes = town.Map->PlacedDistrictTypes,
      .IsDistrictBuilt = town.Map->DistrictEditingComplete,
      .GetFirstRegularDistrictData = [shop = town.Shop->Root] { return shop->GetFirstDistrict(); },
      .CanAfford = Calls(town.Shop->Root, &shop::ShopEntity::CanAfford),
      .GetKnownCard = [cards = town.Shop->ShopItemCache](int64_t id) { return cards->GetCardData(id); },
      .PurchaseMapItem = Executes(town.Map->PurchaseMapItem),
      .IsMapBusy = isMapBusy,
      .MapItemPlaced = town.Map->MapItemPurchased,
      .IsAdmiring = town.Rewards->IsAdmiring,
      .BookPrice = Calls(town.Shop->Root, &shop::ShopEntity::BookPrice),
      .RewardReceived = town.Rewards->RewardReceived,
      .HasUserLevelUp = town.Player->HasUserLevelUp,
      .SetUserProfileCustomRewardObtainHandler = town.Player->SetCustomRewardObtainCloseHandler,
      .ShowMiniGamesScreenOverride =
          Executes(town.MiniGames->OpenMiniGames, minigames::ShowMiniGamesEvent{.ElementsToHide = {"snail"}}),
      .OpenShop = town.Shop->OpenShopCard,
      .OpenMissionCard = town.Missions->OpenMissionCard,
      .MissionDetailsButtonOverride = town.Missions->MissionDetailsButtonOverride,
      .AwaitMissions = Calls(town.Missions->Entity, &missions::MissionsEntity::AwaitMissions),
      .FindMission = Calls(town.Missions->Entity, &missions::MissionsEntity::FindByBusinessId),
      .ForceUpdateMissions = town.Missions->ForceUpdateMissions,
  });
}

void QueueWelcome(Town& town) {
  auto& urls = town.Files.TovnikUrlsConfig;
  auto openShopCard = Executes(town.Shop->OpenShopCard);
  // InfoUrl falls back to DailyUrl when OnboardingInfoUrl is empty. The shop item ids are read
  // with value(), which throws when that file is absent, so loading has to ensure that it is
  // there.
  auto welcome = town.Add<onboarding::OnboardingEntity>({
      .Sheet = OneScreenOf(town, town.Config->OnboardingConfig),
      .InfoUrl = urls.OnboardingInfoUrl.empty() ? urls.DailyUrl : urls.OnboardingInfoUrl,
      .OnboardingRegionShopItemId = town.Files.TovnikShopItemIdsConfig.value().OnboardingRegionShopItemId,
      .OpenWebView = Executes(town.Outside->OpenWebView, analytics::WebviewNavigationSource::OnboardingScreen),
      .OpenHudOnCloseWebView = town.Outside->OpenHudOnCloseWebView,
      .IsMainScreenIdle = town.Ui->IsMainScreenIdle,
      .OpenTown = HudUnlessTaken(town),
      .IsNativeOverlayActive = town.Outside->IsNativeOverlayActive,
      .OpenShopCard = [=](int64_t id) { openShopCard(id, shop::ShopNavigationSource::MainScreen, true); },
  });
  // The news sheets are queued as Normal and Low, so the welcome ranks above them.
  town.Ui->GameEvents->Add(welcome, GameEventPriority::Critical);
}

}  // namespace

void AddDialogues(Town& town) {
  auto& file = town.Files.TovnikOnboarding;
  // Without the onboarding file the entity gets an empty set of dialogues, so it and ShowDialogue
  // exist all the same.
  auto entity = town.Add<dialogues::DialoguesEntity>({
      .Dialogues = file ? file->Dialogues : dialogues::Dialogues(),
      .DialoguesConfig = town.Assets.DialoguesConfig,
      .UiCommon = town.Ui->UiCommon,
      .GetAvatarTextureAsync = town.Player->GetAvatarTextureAsync,
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
  });
  // Others reach the dialogues through this function and need not know the entity. Whoever copied
  // ShowDialogue before this line would keep the old value.
  town.Ui->ShowDialogue = Calls(entity, &dialogues::DialoguesEntity::ShowDialogue);
}

// The sheets that tell of one thing each.
void QueueNews(Town& town) {
  // The two toggles are independent, so neither, one or both of the sheets may be queued.
  if (town.IsOn(config::FeatureNames::BuildsMovingOnboarding)) {
    auto moving = town.Add<onboarding::OnboardingBuildsMovingEntity>({
        .Sheet = OneScreenOf(town, town.Config->OnboardingBuildsMovingConfig),
        .OpenHud = Executes(town.Ui->OpenHud),
        .OpenTown = HudUnlessTaken(town),
        .IsMainScreenIdle = town.Ui->IsMainScreenIdle,
        .IsOnboardingEnabled = town.Ui->IsOnboardingEnabled,
    });
    town.Ui->GameEvents->Add(moving, GameEventPriority::Low);
  }
  if (town.IsOn(config::FeatureNames::SnailBanner)) {
    // The event for OpenMiniGames is made once, here, with "snail" as its first field, so the
    // banner leads to the same place each time it is used.
    auto snail = town.Add<onboarding::OnboardingSnailEntity>({
        .Sheet = OneScreenOf(town, town.Config->OnboardingSnailConfig),
        .IsNativeOverlayActive = town.Outside->IsNativeOverlayActive,
        .OpenMiniGames = Executes(town.MiniGames->OpenMiniGames, minigames::ShowMiniGamesEvent{"snail"}),
        .Analytics = town.App.Analytics,
        .OverrideHistory = Calls(town.Ui->UiCommon, &UserInterfaceEntity::OverrideHistory),
    });
    town.Ui->GameEvents->Add(snail, GameEventPriority::Normal);
  }
}

void AddOnboarding(Town& town) {
  // It is one or the other: with the toggle on no welcome sheet is queued, and with it off no
  // guided steps exist. The choice is made once, while the town is wired, so a toggle that changes
  // later has no effect on it.
  if (town.IsOn(config::FeatureNames::TovnikOnboardingEnabled)) {
    AddGuidedSteps(town);
  } else {
    QueueWelcome(town);
  }
}

}  // namespace town::wiring
