#pragma once

#include "game/host/requests/Payloads.h"
#include "game/town/gameevents/IGameEvents.h"
#include "game/town/missions/logic/MissionsLogic.h"
#include "game/town/rewards/RewardEvents.h"
#include "game/town/sounds/SoundType.h"
#include "game/town/ui/IUiCommon.h"

namespace analytics {
class IReportAnalytics;
class ITallyxAnalytics;
}  // namespace analytics

namespace town::UiWidgetIds {
inline constexpr auto Missions = "Missions";
inline constexpr auto MissionsDetails = "MissionsDetails";
}  // namespace town::UiWidgetIds

namespace town::missions {

class DailyRewardsLogic;
class MissionsAnalytics;
class MissionsDetailsButtonLogic;
class MissionsDetailsUIEntity;
class MissionsUIEntity;

// Missions and everyday rewards in the town: when they are fetched, which screen shows which, and the HUD's badges.
class MissionsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    MissionsLogic::Ctx Logic;
    Ref<IUiCommon> UiCommon;
    Ref<Command<RewardObtainConfig>> OpenRewardObtain;
    std::function<std::shared_ptr<void>()> BeginClaim;
    Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
    Ref<analytics::IReportAnalytics> LegacyAnalytics;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    Ref<Command<bool>> SetInputLocked;

    // The ways in.
    Ref<Command<>> OpenMissions;
    Ref<Command<int64_t>> OpenMissionsDetails;
    // By business id, and whether it has a back button.
    Observable<std::string, bool> OpenMissionCard;
    // Missing where finished missions aren't to show themselves.
    Ref<IGameEvents> GameEvents;
    std::vector<int64_t> MissionsToShowOnTovnikStart;
    Ref<ReadOnlyProperty<bool>> IsRewardAnimationPlaying;

    // What makes it look again.
    Observable<std::string> OnMessageReceived;
    Observable<bool> ApplicationFocusChanged;
    Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
    Observable<> ForceUpdateMissions;

    // The badges.
    data::NotificationBadges InitialNotifications;
    Observable<data::NotificationBadges> UpdateNotifications;
    Ref<Property<int>> MissionsCount;
    Ref<Property<bool>> HasMissionsNotifications;

    // Where cards lead.
    Ref<Command<int64_t>> MissionAccomplished;
    Ref<Command<data::RewardType, int>> OpenRewardInfo;
    std::string GlintraUrl;
    std::function<void(std::string)> OpenWebView;
    std::function<void()> OpenMiniGames;
    std::function<void()> OpenShop;
    std::function<void(int64_t)> OpenShopCard;
    Ref<Property<Ref<Command<>>>> MissionDetailsButtonOverride;
  };

  explicit MissionsEntity(Ctx ctx);
  ~MissionsEntity() override;

  // Asks for the missions unless they are known, and tells whether they are then.
  Task<bool> AwaitMissions();
  // Nothing when the player has no such mission; good until the next update.
  const QuestLogMission* FindByBusinessId(std::string_view id) const { return _missions->FindBySpecId(id); }

 private:
  void OnDispose() override;
  void AddButtonLogic();
  void AddScreens();
  void ListenForOpening();
  void ListenForChanges();
  void AddCompletedMissionsGameEvent();

  void OpenMissions();
  Task<> OpenMissionCard(std::string specId, bool showBackButton);
  void OpenCard(int64_t id, bool showsAll, bool showBackButton);
  void RouteDetails(bool showBackButton);
  // Turns the details to the next reward that waits; false when none does.
  bool TargetNextToClaim();
  void CloseRewardScreen();

  void OnMessage(const std::string& message);
  void OnUpdateDone();
  void LeaveStrandedCard();
  void UpdateBadges();
  void UpdateMissionsNotifications(const data::NotificationBadges& badges);
  Task<> FetchBadges();

  Ctx _ctx;
  Ref<Property<bool>> _hasMissionsToClaim = AddTo(this, New<Property<bool>>(false));
  Ref<Property<bool>> _isAwaitClaimReward = AddTo(this, New<Property<bool>>(false));
  Ref<MissionsLogic> _missions;
  Ref<DailyRewardsLogic> _daily;
  Ref<MissionsAnalytics> _analytics;
  Ref<MissionsDetailsButtonLogic> _buttons;
  Ref<MissionsUIEntity> _list;
  Ref<MissionsDetailsUIEntity> _details;
  std::deque<int64_t> _missionsToShowQueue;
  int _askers = 0;
  // The details walk through the rewards that wait, and can't be closed.
  bool _showOnlyCompletedMissions = false;
  // The backend has told of a gift, and the week isn't read yet.
  bool _isGiftAnnounced = false;
};

}  // namespace town::missions
