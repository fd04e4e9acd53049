/*
 * Binds the player's data, the level reward, the settings and the menu buttons to the profile
 * sheet, and leaves level and rewards to the UserLevelLogic that it creates. What changes later
 * arrives through subscriptions made in the constructor. Opening the sheet asks for a menu and
 * routes to it. A claim holds the shown reward in place with _isAwaitClaimReward until the menu
 * has been asked for again, and only then does ShowNextReward let the view follow. The claim
 * checks for disposal after each wait, because the sheet may be gone by then.
 */
#include "game/town/profile/UserProfileEntity.h"

#include "engine/canvas/CanvasGroup.h"
#include "engine/input/Input.h"
#include "engine/streams/Timers.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/named/UserMenuExtensions.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/IFeatures.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/view/SizeReporter.h"
#include "game/data/loot/RewardsExtensions.h"
#include "game/town/input/ClaimLock.h"
#include "game/town/rewards/RewardsConfig.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/quor/popup/UiPopupScroller.h"
#include "game/ui/quor/popup/UiPopupView.h"
#include "game/ui/town-common/UiSwitcher.h"

namespace town {

UserProfileEntity::UserProfileEntity(Ctx ctx)
    : RoutedSheet(Sheet::In(ctx.UiCommon, ctx.ViewTemplate, ctx.PlaySound, ctx.PlayHaptic)), _ctx(std::move(ctx)) {
  _level = AddTo(this, New<UserLevelLogic>(_ctx.Level));
  ShowPlayer();
  BindRewards();
  BindSettings();
  BindMenu();
  AddTo(this, SizeReporter::Of(*_view->Page).Subscribe([this] { IgnoreTapsForAMoment(); }));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::UserProfile, Ref(this));
  AddTo(this, _ctx.OpenUserUi.Subscribe([this] { Open(); }));
}

void UserProfileEntity::Enable() {
  RoutedSheet::Enable();
  ShowAvatar();
  Popup().View()->ScrollRect->SetNormalizedPosition(1, AxisY);
}

// Takes back the two registrations made with UiCommon. The one for the button holds a pointer to a
// rect of the view and must not outlive it.
void UserProfileEntity::OnDispose() {
  _ctx.UiCommon->ButtonsWhiteList()->UnregisterButton(UiButtonsIds::UserProfileClaimReward);
  _ctx.UiCommon->Widgets()->Remove(UiWidgetIds::UserProfile);
}

// Each time, as it may have failed before. It is downloaded only once.
void UserProfileEntity::ShowAvatar() {
  RemoteImageApplyLogic(_ctx.GetAvatarTextureAsync).LoadTextureAsync(_view->AvatarImage);
}

void UserProfileEntity::ShowPlayer() {
  ShowAvatar();
  _view->SetVersion(_ctx.Profile.Version, _ctx.Profile.Build);
  _view->SetUserInfo(_ctx.Profile.User.DisplayName, _ctx.Profile.User.Email);
  // The profile given at the start fills the name and email first; each menu that arrives replaces
  // them.
  AddTo(this, _level->UserMenuReceived().Subscribe(
                  [this](const data::UserMenu& menu) { _view->SetUserInfo(menu.PublicName, menu.Email); }));
  AddTo(this, _ctx.Level.UserLevel->Subscribe([this](int level) { _view->SetUserLevel(level); }));
  AddTo(this, _ctx.Level.UserLevelProgress->Subscribe([this](float share) { _view->SetUserLevelProgress(share); }));
}

void UserProfileEntity::BindRewards() {
  AddTo(this, _level->NextReward()->Subscribe([this] { ShowNextReward(); }));
  // The hint is about the kind; how many there are stands on the capsule.
  AddTo(this,
        _view->RewardClicked().Subscribe([this](data::RewardType type) { _ctx.RewardClicked->Execute(type, 0); }));

  // Shared by the button and by the whitelist entry below, so a tap in a guided step is reported
  // and claimed in the same way as an ordinary one.
  auto claim = [this] {
    analytics::SendUserMenuRewardClickedEvent(*_ctx.Analytics);
    ClaimLevelUpReward();
  };
  _view->ClaimRewardLoader->SetActive(false);
  AddTo(this, _view->ClaimRewardButton->Clicked().Subscribe(claim));
  // Kept until a reward screen is left; LeaveRewardScreen uses it up.
  AddTo(this, _ctx.SetCustomRewardObtainCloseHandler.Subscribe(
                  [this](const Action& next) { _customOnRewardComplete = next; }));

  _ctx.UiCommon->ButtonsWhiteList()->RegisterButton(
      {UiButtonsIds::UserProfileClaimReward, &_view->ClaimRewardButton->GetRect(), OnBehalfOf(this, claim)});
  _view->SetHighlightEnabled(false);
  AddTo(this, _ctx.HighlightWidget.Subscribe([this](const std::string& id, bool isHighlighted) {
    if (id == UiButtonsIds::UserProfileClaimReward) _view->SetHighlightEnabled(isHighlighted);
  }));
}

void UserProfileEntity::ShowNextReward() {
  // One that is being claimed stays: its button shows what the player waits for.
  if (!_isAwaitClaimReward) _view->SetRewards(_level->NextReward()->Value(), *_ctx.RewardsConfig);
}

void UserProfileEntity::BindSettings() {
  auto bind = [&](const Ref<Property<bool>>& setting, auto& button, auto& switcher, auto report) {
    switcher->SetValue(setting->Value());
    // Captures copies of the setting, the switcher and the report function, since the parameters
    // of bind are gone by the time of a click.
    AddTo(this, button->Clicked().Subscribe([=, this] {
      bool wasOn = setting->Value();
      // Reported as old and new value before the setting changes: switching the sound off reports
      // true, then false.
      report(*_ctx.Analytics, wasOn, !wasOn);
      setting->Set(!wasOn);
      switcher->PlayValue(!wasOn);
    }));
  };
  bind(_ctx.IsSoundEnabled, _view->SoundButton, _view->SoundsSwitcher, analytics::SendUserMenuSoundClickedEvent);
  bind(_ctx.IsHapticsEnabled, _view->VibroButton, _view->VibroSwitcher, analytics::SendUserMenuVibroClickedEvent);
}

void UserProfileEntity::BindMenu() {
  using enum UserMenuButton;
  auto& urls = _ctx.UrlsConfig;
  // The action keeps its own copy of the url, so it doesn't depend on the reference it was made
  // from.
  auto page = [this](const std::string& url) { return [this, url] { OpenPage(url); }; };
  auto openFeedback = [this] {
    // Read on each click, so a change of the feature takes effect without binding the menu again.
    bool isMessenger = _ctx.Features->GetFeature(config::FeatureNames::ChangeFeedbackToMessenger)->CurrentValue();
    OpenPage(isMessenger ? _ctx.UrlsConfig.MessengerAndroidUrl : _ctx.UrlsConfig.FeedbackUrl);
  };
  std::pair<UserMenuButton, Action> menu[] = {
      {Feedback, openFeedback},
      {Suggestion, page(urls.UserSuggestionsUrl)},
      {Terms, page(urls.TermsUrl)},
      {PrivacyPolicy, page(urls.PrivacyPolicyUrl)},
      {NorvaneProject, page(urls.QuorProjectUrl)},
      {ThirdParty, page(urls.ThirdPartyUrl)},
      {ArchitectSocial, page(urls.ArchitectSocialUrl)},
      {LegacyTovnik, _ctx.OpenLegacyTovnik},
      {PromoCodes, _ctx.OpenPromoCodes},
      {MiniGamesReset, _ctx.OpenWipe},
      {LogOut, _ctx.UserLogout},
  };
  for (auto& [kind, action] : menu) {
    // The kind and the action are copied, because the table is local and gone when the constructor
    // returns.
    AddTo(this, _view->ButtonOf(kind)->Clicked().Subscribe([this, kind, action] {
      analytics::SendUserMenuButtonClickedEvent(*_ctx.Analytics, NameOf(kind));
      TryInvoke(action);
    }));
  }
  AddTo(this, _view->TovnikmorphistButton->Clicked().Subscribe(page(urls.TovnikmorphistBotUrl)));

  // Without a url a tap could do no more than log an error in OpenPage, so the button is hidden.
  // This button and the next are decided once, here, while the one for the wipe follows its
  // status.
  _view->TovnikmorphistButton->Owner().SetActive(!urls.TovnikmorphistBotUrl.empty());
  _view->ButtonOf(LegacyTovnik)->Owner().SetActive(_ctx.HasLegacyTovnik);
  AddTo(this,
        _ctx.WipeShowStatus->Subscribe([this] { _view->ButtonOf(MiniGamesReset)->Owner().SetActive(ShowsWipe()); }));
}

// The reward may come late, and moves the menu below it just as the player taps: that was meant for what was there.
// What is already being pressed is clicked wherever it has gone.
void UserProfileEntity::IgnoreTapsForAMoment() {
  constexpr float Open = 0.99f, TimeToSee = 0.4f;
  // Nothing is blocked while the popup is short of 0.99 of its way or a finger is on the screen.
  // Otherwise the page takes no taps for 0.4 seconds.
  if (Popup().View()->NormalizedPosition() < Open || The<Input>().TouchCount() > 0) return;
  _view->Page->BlocksRaycasts = false;
  _pageWakes->Set(Timer(TimeToSee).Subscribe([this] { _view->Page->BlocksRaycasts = true; }));
}

void UserProfileEntity::Open() {
  // Isn't waited for: the sheet opens with what is known so far, and the answer reaches it through
  // the subscriptions. The event below is therefore sent without waiting for that answer either.
  _level->RequestUserMenu();
  _ctx.UiCommon->Route({{UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::UserProfile}});
  analytics::SendUserMenuShownEvent(*_ctx.Analytics, _ctx.Level.HasUserLevelUp->Value(), _ctx.HasLegacyTovnik,
                                    ShowsWipe(), _ctx.IsSoundEnabled->Value());
}

void UserProfileEntity::OpenPage(const std::string& url) {
  // Stops here, so the web view isn't asked to open an empty url.
  if (url.empty()) return Log::Error("User Profile: tried to open empty url");
  TryInvoke(_ctx.OpenWebView, url);
}

Task<> UserProfileEntity::ClaimLevelUpReward() {
  auto reward = _level->NextReward()->Value();
  // In a guided step the button's place can be tapped though the menu never came, and nothing else can.
  if (!reward || !reward->CanClaim) _level->RequestUserMenu();
  // The order matters: the flag is set only once there is a reward to claim, or a tap without one
  // would block later claims. A second tap during a claim finds it set and leaves.
  if (!reward || !reward->CanClaim || std::exchange(_isAwaitClaimReward, true)) co_return;
  _view->ClaimRewardLoader->SetActive(true);
  auto claim = _ctx.Level.UserResources->BeginClaim();
  // The condition ties the input lock to the sheet: once it is hidden or disposed, there is no
  // reason to hold the player up, even if the claim is still under way.
  auto loot = co_await LockInputWhileThere(
      _ctx.SetInputLocked, [this] { return !IsDisposed() && IsShown(); }, _level->Claim(reward->Level));
  if (IsDisposed()) co_return;
  // Also after a failure, for it may be only the answer that was lost.
  auto menu = _level->UpdateUserMenu();
  // The menu is already being asked for at this point, so it loads while the reward screen opens.
  // A failed claim skips the screen but still waits for the menu below.
  if (loot) {
    analytics::SendLevelUpRewardClaimedEvent(*_ctx.Analytics, reward->Level);
    _ctx.OpenRewardObtain->Execute(
        {data::ToRewardTypesDictionary(*loot), OnBehalfOf(this, [this] { LeaveRewardScreen(); }), !IsShown()});
  }
  // Ends what BeginClaim began as soon as the loot has been passed on. Left to its scope, it would
  // last until the menu has come.
  claim = nullptr;
  // Until then it would be offered again.
  co_await menu;
  if (IsDisposed()) co_return;
  // Cleared before ShowNextReward, which does nothing while it is set. Any change of the next
  // reward during the claim was held back, so it is shown now.
  _isAwaitClaimReward = false;
  _view->ClaimRewardLoader->SetActive(false);
  ShowNextReward();
}

void UserProfileEntity::LeaveRewardScreen() {
  if (!_customOnRewardComplete) return void(_ctx.UiCommon->UndoPassing(""));
  // The handler is taken out before it is called, so it serves one reward screen, and one that is
  // set during the call isn't lost.
  TryInvoke(std::exchange(_customOnRewardComplete, nullptr));
}

}  // namespace town
