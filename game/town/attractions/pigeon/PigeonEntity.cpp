/*
 * Puts the pigeon together once its config has arrived: the screen, the logic on the map, the
 * onboarding and the banner. The map logic opens the screen through OpenUi, which also starts a
 * round of the tap game. Round and screen share the progress, the tap command and the pigeon's
 * state, which the map logic sets. A won round makes the map logic claim the reward, and that
 * comes back to the screen to be shown.
 */
#include "game/town/attractions/pigeon/PigeonEntity.h"

#include "engine/files/Preferences.h"
#include "game/config/features/FeatureNames.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/attractions/pigeon/PigeonInScreenLogic.h"
#include "game/town/attractions/pigeon/PigeonOnboardingUiEntity.h"
#include "game/town/attractions/pigeon/PigeonTovnikConfig.h"
#include "game/town/attractions/pigeon/PigeonUIEntity.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace town::attractions {

namespace {

// An unset key reads as 0 and so counts as new. An empty key names nothing to show and is never
// new.
bool IsNew(const std::string& prefsKey) { return !prefsKey.empty() && The<Preferences>().Int(prefsKey) == 0; }

}  // namespace

PigeonEntity::PigeonEntity(Ctx ctx) : _ctx(std::move(ctx)) { AsyncInit(); }

void PigeonEntity::OnDispose() {
  // The widgets are registered in one go after the config has come, so without a screen there is
  // none to remove.
  if (!_screen) return;
  for (auto id : {UiWidgetIds::Pigeon, UiWidgetIds::PigeonOnboarding, UiWidgetIds::PigeonBanner}) {
    _ctx.UiCommon->Widgets()->Remove(id);
  }
}

Task<> PigeonEntity::AsyncInit() {
  auto config = co_await _ctx.GetConfig();
  // The entity may be disposed during the wait. Without a config nothing is created, and OnDispose
  // finds no screen.
  if (IsDisposed() || !config) co_return;
  _config = *config;
  CreateScreen();
  // Made after the screen, because its reward callback uses that without a check.
  _inTown = AddTo(this, New<PigeonInTovnikLogic>({
                            _ctx.Town,
                            _config,
                            _pinataState,
                            [this] { OpenUi(); },
                            [this](data::RewardType type, int amount) { return _screen->ShowReward(type, amount); },
                        }));
  CreatePopups();
}

// The banner feature is read once, here; a later switch doesn't reach a screen that exists.
void PigeonEntity::CreateScreen() {
  _screen =
      AddTo(this, New<PigeonUIEntity>({
                      .Sheet = {.Template = _ctx.PigeonTovnikConfig->PigeonUITemplate,
                                .MountPoint = _ctx.UiCommon->WidgetMountPoint(),
                                .Leave = [this] { HideUi(); },
                                .PlaySound = _ctx.PlaySound,
                                .PlayHaptic = _ctx.PlayHaptic},
                      .Config = _ctx.PigeonTovnikConfig,
                      .Analytics = _ctx.Town.Analytics,
                      .SetInputLocked = _ctx.SetInputLocked,
                      .PinataState = _pinataState,
                      .Progress = _progress,
                      .HasBanner = _ctx.Town.Features->GetFeature(config::FeatureNames::PigeonBanner)->CurrentValue(),
                      .PigeonTap = _pigeonTap,
                      .BannerTap = [this] { FollowLink(_config.BannerDeeplink); },
                      .ShowOnboarding = [this] { ShowOver(UiWidgetIds::PigeonOnboarding); },
                      .Opened = [this] { ShowWhatIsNew(); },
                  }));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::Pigeon, _screen);
}

void PigeonEntity::CreatePopups() {
  auto& templates = *_ctx.PigeonTovnikConfig;
  auto onboarding = AddTo(
      this, New<PigeonOnboardingUiEntity>({
                .Sheet = RoutedSheet::Sheet::In(_ctx.UiCommon, templates.PigeonOnboardingPopupTemplate, _ctx.PlaySound),
                .ViewTemplate = templates.PigeonOnboardingUiTemplate,
                .Analytics = _ctx.Town.Analytics,
            }));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::PigeonOnboarding, onboarding);

  _banner = AddTo(this, New<KeyedSheet>({
                            .Name = UiWidgetIds::PigeonBanner,
                            .PopupTemplate = templates.PigeonOnboardingPopupTemplate,
                            .WidgetMountPoint = _ctx.UiCommon->WidgetMountPoint(),
                            .AssetLoader = _ctx.AssetLoader,
                            .PlaySound = _ctx.PlaySound,
                            .Leave = [this](KeyedSheet::Outcome outcome) { LeaveBanner(outcome); },
                        }));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::PigeonBanner, _banner);
}

void PigeonEntity::OpenUi() {
  // The old round has to go before the new one is built. Otherwise both would listen to the same
  // taps and write the same progress for a moment, since the argument is constructed before Set
  // runs.
  _tapGame->Set(nullptr);
  _tapGame->Set(New<PigeonInScreenLogic>({
      .PinataState = _pinataState,
      .Progress = _progress,
      .OnTap = _pigeonTap,
      .Won = [this] { _inTown->ClaimReward(); },
      .PlayHaptic = _ctx.PlayHaptic,
      .Analytics = _ctx.Town.Analytics,
  }));
  _ctx.UiCommon->Route({{UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::Pigeon}});
}

// Disposing the round stops its timers and sends its tap report, whether it was won or not.
void PigeonEntity::HideUi() {
  _tapGame->Set(nullptr);
  _ctx.UiCommon->Undo();
}

// At most one of the two is shown per opening: a player who gets the onboarding now meets the
// banner at a later opening at the earliest.
void PigeonEntity::ShowWhatIsNew() {
  if (IsNew(OnboardingPrefsKey)) {
    The<Preferences>().Set(OnboardingPrefsKey, 1);
    ShowOver(UiWidgetIds::PigeonOnboarding);
  } else if (IsNew(_config.BannerViewKey)) {
    ShowBanner();
  }
}

Task<> PigeonEntity::ShowBanner() {
  // If the banner can't be prepared, its key stays unset, and the next opening tries again.
  if (!co_await _banner->Prepare(_config.BannerViewKey)) co_return;
  // Who has left or is feeding the pigeon by then sees it at their next visit.
  bool isFeeding = _pinataState->Value().IsAvailable && _progress->Value() > 0;
  if (IsDisposed() || !_screen->IsShown() || isFeeding) co_return;
  // Marked only here, after the checks, so a banner that was held back still counts as new.
  The<Preferences>().Set(_config.BannerViewKey, 1);
  ShowOver(UiWidgetIds::PigeonBanner);
}

void PigeonEntity::ShowOver(const char* popup) {
  _ctx.UiCommon->Route({{UiWidgetIds::Backplate, UiWidgetIds::Background, popup}, {WidgetMergeMode::Append}});
}

void PigeonEntity::LeaveBanner(KeyedSheet::Outcome outcome) {
  // A banner whose content turned out to be missing is forgotten as seen, so it gets another
  // chance.
  if (outcome == KeyedSheet::Outcome::Missing) The<Preferences>().Remove(_config.BannerViewKey);
  // Also when there is a link, which may bring no page: the sheet can be left only once.
  _ctx.UiCommon->Undo();
  // The empty link is sorted out here because FollowLink would answer it with a second Undo, on
  // top of the one above.
  bool isFollowed = outcome == KeyedSheet::Outcome::Button && !_config.BannerViewDeeplink.empty();
  if (isFollowed) FollowLink(_config.BannerViewDeeplink);
}

void PigeonEntity::FollowLink(const std::string& link) {
  if (link.empty()) return _ctx.UiCommon->Undo();
  _ctx.OpenHudOnCloseWebView->Execute();
  TryInvoke(_ctx.OpenWebView, link);
}

}  // namespace town::attractions
