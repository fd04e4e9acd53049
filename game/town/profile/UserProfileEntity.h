/*
 * Connects the profile sheet with the player's level, rewards, settings and menu, taking all data,
 * commands and outside actions through one context. OpenUserUi asks for the sheet, and a
 * successful claim goes out through OpenRewardObtain, whose ending leads back here. A caller that
 * wants another ending sets its handler before that reward screen completes.
 */
#pragma once

#include "engine/streams/SerialDisposable.h"
#include "game/host/Profile.h"
#include "game/network/endpoints/TovnikUrlsConfig.h"
#include "game/town/minigames/WipeShowStatus.h"
#include "game/town/profile/UserLevelLogic.h"
#include "game/town/profile/UserProfileUiView.h"
#include "game/town/rewards/RewardEvents.h"
#include "game/town/ui/IUiCommon.h"
#include "game/town/ui/images/RemoteImageApplyLogic.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace analytics {
class IReportAnalytics;
}
namespace config {
class IReadOnlyFeatures;
}

namespace town::UiWidgetIds {
inline constexpr auto UserProfile = "UserProfile";
}

namespace town {

// The sheet behind the player's portrait, where the rewards of levels are claimed.
class UserProfileEntity final : public RoutedSheet {
 public:
  using Action = std::function<void()>;

  struct Ctx {
    UserLevelLogic::Ctx Level;
    Ref<UserProfileUiView> ViewTemplate;
    Ref<town::RewardsConfig> RewardsConfig;
    Ref<IUiCommon> UiCommon;
    Ref<analytics::IReportAnalytics> Analytics;
    Ref<config::IReadOnlyFeatures> Features;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    Ref<Command<bool>> SetInputLocked;
    Observable<> OpenUserUi;
    Observable<std::string, bool> HighlightWidget;

    host::Profile Profile;
    TextureSource GetAvatarTextureAsync;

    Ref<Command<data::RewardType, int>> RewardClicked;
    Ref<Command<RewardObtainConfig>> OpenRewardObtain;
    // What happens after the next reward was handed over, instead of the step back.
    Observable<Action> SetCustomRewardObtainCloseHandler;

    Ref<Property<bool>> IsSoundEnabled;
    Ref<Property<bool>> IsHapticsEnabled;
    network::TovnikUrlsConfig UrlsConfig;
    std::function<void(const std::string&)> OpenWebView;
    bool HasLegacyTovnik = false;
    Action OpenLegacyTovnik;
    Action OpenPromoCodes;
    Ref<ReadOnlyProperty<minigames::WipeShowStatus>> WipeShowStatus;
    Action OpenWipe;
    Action UserLogout;
  };

  explicit UserProfileEntity(Ctx ctx);

  void Enable() override;

 private:
  void OnDispose() override;

  void ShowPlayer();
  void ShowAvatar();
  void BindRewards();
  void ShowNextReward();
  void BindSettings();
  void BindMenu();
  // A reward that arrives late moves the page, so a tap right after the move is dropped. A finger
  // that was already down still gets its button.
  void IgnoreTapsForAMoment();
  bool ShowsWipe() const { return Includes(_ctx.WipeShowStatus->Value(), minigames::WipeShowStatus::UserProfile); }
  void Open();
  void OpenPage(const std::string& url);
  // A tap during a running claim sends no second request. A failure grants nothing and leaves the
  // button for another try.
  Task<> ClaimLevelUpReward();
  // A custom ending serves one completion; the next one returns to the profile.
  void LeaveRewardScreen();

  Ctx _ctx;
  // Runs after the base class is constructed, so the base must have set up the view by then.
  Ref<UserProfileUiView> _view = RootView<UserProfileUiView>();
  Ref<UserLevelLogic> _level;
  bool _isAwaitClaimReward = false;
  Action _customOnRewardComplete;
  Ref<SerialDisposable> _pageWakes = AddTo(this, New<SerialDisposable>());
};

}  // namespace town
