/*
 * Wires the player's resources, subscription, avatar and level to the screens that show them.
 * AddUserResources comes first, since the plaque, currencies, energy and profile take the store it
 * creates. AddAvatar has to precede AddUserProfile for the same reason. The rest is joined by
 * shared commands and properties: a screen that opens on a command gets the command itself, while
 * those who ask for the screen mostly get a callable with the source already bound.
 */
#include "game/town/root/wiring/Player.h"

#include "game/network/json/INetworkClient.h"
#include "game/town/daily/DailyEntity.h"
#include "game/town/hud/HudConfig.h"
#include "game/town/hud/HudEntity.h"
#include "game/town/plaque/GlintraPlaqueEntity.h"
#include "game/town/profile/UserProfileEntity.h"
#include "game/town/promocodes/PromocodesConfig.h"
#include "game/town/promocodes/PromocodesEntity.h"
#include "game/town/resources/UserResourcesLogic.h"
#include "game/town/resources/currencies/UserCurrenciesEntity.h"
#include "game/town/resources/energy/UserActionPointsEntity.h"
#include "game/town/root/TovnikConfig.h"
#include "game/town/root/wiring/Input.h"
#include "game/town/root/wiring/MiniGames.h"
#include "game/town/root/wiring/Outside.h"
#include "game/town/root/wiring/Rewards.h"
#include "game/town/root/wiring/Sounds.h"
#include "game/town/root/wiring/Town.h"
#include "game/town/root/wiring/Ui.h"
#include "game/town/ui/images/RemoteImageLoadLogic.h"

namespace town::wiring {

// Creates the one resource store the features share and publishes it in town.Player. Anything that
// copies UserResources or ReadPoints before this step has run gets an empty handle or function.
void AddUserResources(Town& town) {
  // Payments and trades keep the input locked until they are booked.
  auto mayBookSoon = [isLocked = town.Input->IsSceneInputLocked, isFlying = town.Rewards->RewardFxIsPlaying] {
    // Evaluated when the store asks, not while wiring. One of the two is enough: with the input
    // unlocked and a reward still flying, the answer is true.
    return isLocked->Value() || isFlying->Value();
  };
  // Nobody waits for what it reads.
  auto requests = New<UserResourcesRequestFactory>(Quietly(town.App.NetworkClient));
  // Published before the next lines use it, and kept, because the features built later share this
  // very object.
  town.Player->UserResources = town.Keep(New<UserResourcesLogic>(requests, mayBookSoon));
  // The points come from their own field of the state, so they are set here, before the plaque
  // asks for them. AddCurrencies hands over the starting resources of the main screen.
  town.Player->UserResources->Set(data::RewardType::GlintraPoints, town.State.UserGlintraPoints);
  // They may have come from anywhere, so the game looks often.
  town.Player->ReadPoints = [resources = town.Player->UserResources] {
    // Names a single type, so a frequent look doesn't ask for the whole set of resources. The
    // callback holds the store and not the town, which it outlives.
    resources->Update({data::RewardType::GlintraPoints});
  };
}

// Turns the host's subscription status into a plain yes or no that the plaque and the daily
// feature share. Both hold the property, so a change during play reaches them without building
// them again.
void FollowSubscription(Town& town) {
  auto isAvailable = town.Player->IsGlintraAvailable;
  // The state known at the start is set before subscribing, so it stands until the first status
  // arrives and can't overwrite a newer one.
  isAvailable->Set(town.State.UserHasGlintra);
  town.Keep(town.App.SubscriptionStatusChanged->Subscribe([isAvailable](host::SubscriptionStatus status) {
    // Just this one status counts as available. If the player starts with true and a different
    // status arrives, the value becomes false.
    isAvailable->Set(status == host::SubscriptionStatus::SUBSCRIPTION_GLINTRA);
  }));
}

// Makes one loader for the avatar's address and publishes its method as a function, so users of
// the texture needn't know the loader. The address is read once, here.
void AddAvatar(Town& town) {
  auto avatar = town.Keep(New<RemoteImageLoadLogic>(town.App.Profile.User.AvatarImageUrl));
  town.Player->GetAvatarTextureAsync = Calls(avatar, &RemoteImageLoadLogic::GetTextureAsync);
}

// Needs AddUserResources first: the store is dereferenced for the points, and ReadPoints is
// copied. It must itself come before AddAppFocus and AddShop, which copy the plaque's handle.
void AddGlintraPlaque(Town& town) {
  town.Player->GlintraPlaque = town.Add<GlintraPlaqueEntity>({
      .RefreshConfig = town.Files.GlintraPlaqueRefreshConfig,
      .NativeClient = town.App.NativeClient,
      .GlintraPoints = town.Player->UserResources->Get(data::RewardType::GlintraPoints),
      .ReadPoints = town.Player->ReadPoints,
      .Features = town.App.Features,
      .IsGlintraAvailable = town.Player->IsGlintraAvailable,
      .WidgetMountPoint = town.Ui->UiCommon->WidgetMountPoint(),
  });
}

void AddCurrencies(Town& town) {
  // Holds the property and not its value, so the report names the last screen at the time of the
  // click rather than the one during wiring.
  auto reportClick = [reports = town.App.Analytics, screen = town.Ui->LastScreen] {
    analytics::SendCurrenciesClickedEvent(*reports, screen->Value());
  };
  // MainScreenData is dereferenced without a check because the town's constructor refuses to go on
  // without it. OpenWebView has its source bound, which leaves the address for the feature to
  // supply.
  town.Add<UserCurrenciesEntity>({
      .ViewTemplate = town.Config->HudConfig->CurrenciesUiTemplate,
      .UiCommon = town.Ui->UiCommon,
      .UserResources = town.Player->UserResources,
      .InitialResources = town.State.MainScreenData->Resources,
      .SetCurrencies = town.Player->SetCurrencies,
      .CurrenciesInfoUrl = town.Files.TovnikUrlsConfig.CurrenciesInfoUrl,
      .OpenWebView = Executes(town.Outside->OpenWebView, analytics::WebviewNavigationSource::HudCurrencyPlaque),
      .OnCurrencyClick = reportClick,
  });
}

// The button's mount point is taken from the HUD at once, so town.Ui->Hud must be filled before
// this step. StopEnergyRestoreTimer is also given to the focus feature, which can thereby stop the
// timer without knowing this one.
void AddEnergy(Town& town) {
  town.Add<UserActionPointsEntity>({
      .UserResources = town.Player->UserResources,
      .NetworkClient = town.App.NetworkClient,
      .InitialActionPoints = town.State.MainScreenData->ActionPoints,
      .SetActionPoints = town.Player->SetActionPoints,
      .StopEnergyRestoreTimer = town.Player->StopEnergyRestoreTimer,
      .UiCommon = town.Ui->UiCommon,
      .HudWidgetTemplate = town.Config->HudConfig->EnergyHudWidgetUiTemplate,
      .ButtonWidgetTemplate = town.Config->HudConfig->EnergyButtonWidgetUiTemplate,
      .ButtonWidgetMountPoint = town.Ui->Hud->EnergyWidgetMountPoint(),
  });
}

void AddUserProfile(Town& town) {
  auto& player = *town.Player;
  // The level logic gets its own context inside that of the profile. SetUserLevel and
  // HasUserLevelUp are shared with the focus feature, and ReadUserLevel with the rewards, which
  // execute it after experience was gained.
  UserLevelLogic::Ctx level{
      .NetworkClient = town.App.NetworkClient,
      .UserResources = player.UserResources,
      .MainScreenData = town.State.MainScreenData,
      .UserLevel = player.UserLevel,
      .UserLevelProgress = player.UserLevelProgress,
      .HasUserLevelUp = player.HasUserLevelUp,
      .UserLevelUp = player.UserLevelUp,
      .SetUserLevel = player.SetUserLevel,
      .ReadUserLevel = player.ReadUserLevel,
  };
  // AddAvatar must have run, or an empty texture function would be copied. The promo codes opened
  // from here carry UserMenu, whereas those opened from a link carry Other, so the screen can tell
  // its callers apart.
  town.Add<UserProfileEntity>({
      .Level = level,
      .ViewTemplate = town.Config->HudConfig->UserProfileUiTemplate,
      .RewardsConfig = town.Config->RewardsConfig,
      .UiCommon = town.Ui->UiCommon,
      .Analytics = town.App.Analytics,
      .Features = town.App.Features,
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
      .SetInputLocked = town.Input->SetInputLocked,
      .OpenUserUi = player.OpenUserProfile,
      .HighlightWidget = town.Ui->HighlightWidget,
      .Profile = town.App.Profile,
      .GetAvatarTextureAsync = player.GetAvatarTextureAsync,
      .RewardClicked = town.Rewards->OpenRewardInfo,
      .OpenRewardObtain = town.Rewards->OpenRewardObtain,
      .SetCustomRewardObtainCloseHandler = player.SetCustomRewardObtainCloseHandler,
      .IsSoundEnabled = town.Sounds->IsSoundEnabled,
      .IsHapticsEnabled = town.App.IsHapticsEnabled,
      .UrlsConfig = town.Files.TovnikUrlsConfig,
      .OpenWebView = Executes(town.Outside->OpenWebView, analytics::WebviewNavigationSource::UserProfileScreen),
      .HasLegacyTovnik = town.State.HasLegacyTovnik,
      .OpenLegacyTovnik = Executes(town.Outside->StartLegacyTovnik),
      .OpenPromoCodes = Executes(player.OpenPromocodes, promocodes::PromocodesOpenedFrom::UserMenu),
      .WipeShowStatus = town.MiniGames->WipeShowStatus,
      .OpenWipe = Executes(town.MiniGames->OpenWipe),
      .UserLogout = Executes(town.App.UserLogout),
  });
}

// Takes OpenPromocodes as a command, since this is the feature that answers it. The config in
// town.Assets is dereferenced right away and has to be loaded by then.
void AddPromocodes(Town& town) {
  town.Add<promocodes::PromocodesEntity>({
      .Logic = {town.App.NetworkClient, town.Player->HasActivePromocodes},
      .ViewTemplate = town.Assets.PromocodesConfig->PromocodesUiView,
      .UiCommon = town.Ui->UiCommon,
      .Analytics = town.App.Analytics,
      .OpenPromocodes = town.Player->OpenPromocodes,
      .OpenWebView = Executes(town.Outside->OpenWebView, analytics::WebviewNavigationSource::PromoCodesScreen),
      .PlaySound = town.Sounds->PlaySound,
      .PlayHaptic = town.App.PlayHaptic,
  });
}

// OpenWebView is passed without a bound source, unlike in the steps above, so the feature names
// both source and address. The environment and the token are read once, when the step runs.
void AddDaily(Town& town) {
  town.Add<DailyEntity>({
      .Service = {town.Config->DailyConfig, town.App.Profile.ApiEnvironment, town.App.Profile.User.Token},
      .Analytics = town.App.Analytics,
      .UrlsConfig = town.Files.TovnikUrlsConfig,
      .SceneClick = town.Input->SceneClick,
      .OpenDaily = town.Player->OpenDaily,
      .OpenDailyGifts = town.Player->OpenDailyGifts,
      .OpenDailyMissions = town.Player->OpenDailyMissions,
      .OpenDailyPromocodes = town.Player->OpenDailyPromocodes,
      .OpenWebView = town.Outside->OpenWebView,
      .DailyStatus = town.Player->DailyStatus,
      .IsMainScreenIdle = town.Ui->IsMainScreenIdle,
      .IsSubscriber = town.Player->IsGlintraAvailable,
      .GameEvents = town.Ui->GameEvents,
  });
}

}  // namespace town::wiring
