/*
 * Connects the logic of missions and daily rewards with their screens, the HUD's badges and the
 * queue of game events. The constructor makes the logic first, then the buttons and screens that
 * use it, then the subscriptions, and only then sends the first requests. Messages, focus and the
 * idle main screen lead to updates, and the end of an update refreshes the badges and checks
 * whether the open card still has a purpose. _showOnlyCompletedMissions tells a walk through
 * waiting rewards from a card opened by choice. While _isAwaitClaimReward is set, an update leaves
 * the open card and _hasMissionsToClaim alone.
 */
#include "game/town/missions/MissionsEntity.h"

#include "engine/base/Log.h"
#include "engine/data/Records.h"
#include "engine/draw/Sprite.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/analytics/typed/ITallyxAnalytics.h"
#include "game/analytics/typed/TallyxAnalytics.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/debug/DebugPanelWrapper.h"
#include "game/network/endpoints/PlayerRequests.h"
#include "game/town/gameevents/StandardGameEvents.h"
#include "game/town/missions/details/MissionsDetailsUIEntity.h"
#include "game/town/missions/list/MissionsUIEntity.h"
#include "game/town/missions/logic/MissionsDetailsButtonLogic.h"
#include "game/town/shop/cards/ShopAssetsLoadLogic.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::missions {

using CardEvent = MissionsAnalytics::CardEvent;

MissionsEntity::MissionsEntity(Ctx ctx)
    : _ctx(std::move(ctx)),
      _missionsToShowQueue(_ctx.MissionsToShowOnTovnikStart.begin(), _ctx.MissionsToShowOnTovnikStart.end()) {
  // IsListShown looks up _list only when it is called, which lets it be passed before AddScreens
  // has made the list. It must not be called before that.
  _daily = AddTo(this, New<DailyRewardsLogic>({
                           .NetworkClient = _ctx.Logic.NetworkClient,
                           .OpenRewardObtain = _ctx.OpenRewardObtain,
                           .WaitSign = _ctx.UiCommon->WaitSign(),
                           .IsListShown = [this] { return _list->IsShown(); },
                           .InitialAvailability = _ctx.InitialNotifications.EverydayRewardAvailability,
                       }));
  _missions = AddTo(this, New<MissionsLogic>(_ctx.Logic));
  _analytics =
      AddTo(this, New<MissionsAnalytics>({_missions, _ctx.TallyxAnalytics->GetTallyx(), _ctx.LegacyAnalytics}));
  AddButtonLogic();
  AddScreens();
  ListenForOpening();
  ListenForChanges();
  if (_ctx.GameEvents) AddCompletedMissionsGameEvent();

  // Fills the HUD from the data given at the start. UpdateBadges can't do that yet, because it
  // counts the missions that are only asked for below.
  UpdateMissionsNotifications(_ctx.InitialNotifications);
  _daily->UpdateDays();
  _missions->UpdateMissions();

  auto print = [this] {
    for (auto& mission : _missions->Missions()) Log::Info("{}", ToJsonText(mission));
  };
  AddTo(this, New<DebugPanelWrapper>())->AddOption("Print Missions To Log", print, "Missions");
}

MissionsEntity::~MissionsEntity() = default;

Task<bool> MissionsEntity::AwaitMissions() {
  if (!_missions->IsKnown()) co_await _missions->UpdateMissions();
  co_return _missions->IsKnown();
}

void MissionsEntity::OnDispose() {
  // UiCommon comes from outside and may outlive this entity, so the two widgets that AddScreens
  // registered are taken out again.
  for (auto id : {UiWidgetIds::Missions, UiWidgetIds::MissionsDetails}) _ctx.UiCommon->Widgets()->Remove(id);
}

// Has to run before AddScreens, though it refers to _details, which is made there. IsCardShown
// captures this and reads the member when it is called, and the cards' button handler reaches
// _buttons in the same way.
void MissionsEntity::AddButtonLogic() {
  _buttons = AddTo(this, New<MissionsDetailsButtonLogic>({
                             .Missions = _missions,
                             .Analytics = _analytics,
                             .UiRouteUndo = [ui = _ctx.UiCommon] { ui->Undo(); },
                             .IsCardShown = [this] { return _details->IsShown(); },
                             .OpenRewardObtain = _ctx.OpenRewardObtain,
                             .BeginClaim = _ctx.BeginClaim,
                             .CloseRewardScreen = [this] { CloseRewardScreen(); },
                             .MissionAccomplished = _ctx.MissionAccomplished,
                             .GlintraUrl = _ctx.GlintraUrl,
                             .OpenWebView = _ctx.OpenWebView,
                             .OpenMiniGames = _ctx.OpenMiniGames,
                             .OpenShop = _ctx.OpenShop,
                             .OpenShopCard = _ctx.OpenShopCard,
                             .SetInputLocked = _ctx.SetInputLocked,
                             .WaitSign = _ctx.UiCommon->WaitSign(),
                             .IsAwaitClaimReward = _isAwaitClaimReward,
                             .MissionDetailsButtonOverride = _ctx.MissionDetailsButtonOverride,
                         }));
}

void MissionsEntity::AddScreens() {
  // A loader of its own, for the shop lets go of the same pictures whenever it closes.
  auto pictures = AddTo(this, New<shop::ShopAssetsLoadLogic>({AddTo(this, New<content::KeyedAssetLoader>())}));
  PictureLoader loadPicture = [pictures](std::string key) { return pictures->TryLoadSprite(std::move(key)); };
  auto sheetOf = [this](const Ref<Component>& viewTemplate) {
    return RoutedSheet::Sheet::In(_ctx.UiCommon, viewTemplate, _ctx.PlaySound, _ctx.PlayHaptic);
  };
  auto handleButton = [this](ClickParams click) { _buttons->HandleButtonClicked(click); };
  auto showRewardInfo = [this](int64_t missionId, data::RewardType type, int count) {
    _ctx.OpenRewardInfo->Execute(type, count);
    _analytics->Send(CardEvent::CapsuleClicked, missionId);
  };

  auto& config = *_ctx.Logic.MissionsConfig;
  // Choosing a mission in the list executes the OpenMissionsDetails command. The subscription in
  // ListenForOpening brings it back to OpenCard, so the list and other users of the command take
  // the same path.
  _list = AddTo(this, New<MissionsUIEntity>({
                          .Sheet = sheetOf(config.MissionsUIView),
                          .Missions = _missions,
                          .Daily = _daily,
                          .Analytics = _analytics,
                          .LoadPicture = loadPicture,
                          .OpenMissionsDetails = [this](int64_t id) { _ctx.OpenMissionsDetails->Execute(id); },
                      }));
  _details = AddTo(this, New<MissionsDetailsUIEntity>({
                             .Sheet = sheetOf(config.MissionsDetailsUIView),
                             .Missions = _missions,
                             .Analytics = _analytics,
                             .Cards = {loadPicture, {handleButton, showRewardInfo}, _isAwaitClaimReward},
                             .ApplicationFocusChanged = _ctx.ApplicationFocusChanged,
                         }));
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::Missions, _list);
  _ctx.UiCommon->Widgets()->Add(UiWidgetIds::MissionsDetails, _details);
}

void MissionsEntity::ListenForOpening() {
  AddTo(this, _ctx.OpenMissions->Subscribe([this] { OpenMissions(); }));
  AddTo(this, _ctx.OpenMissionsDetails->Subscribe([this](int64_t id) { OpenCard(id, true, true); }));
  AddTo(this, _ctx.OpenMissionCard.Subscribe(
                  [this](const std::string& specId, bool showBackButton) { OpenMissionCard(specId, showBackButton); }));
}

void MissionsEntity::ListenForChanges() {
  AddTo(this, _missions->OnUpdateDone().Subscribe([this] { OnUpdateDone(); }));
  // The reward may have been claimed while a page of the host lay over its card.
  AddTo(this, _ctx.UiCommon->StateEvent().Subscribe([this](const RouteStateEvent& event) {
    // A transition that is still running is passed over, since LeaveStrandedCard may undo the
    // route itself.
    if (event.IsCompleted()) LeaveStrandedCard();
  }));
  AddTo(this, _daily->Changed().Subscribe([this] {
    // The week has now been read, so its own IsAvailable replaces what the backend's badges
    // announced.
    _isGiftAnnounced = false;
    // Without missions UpdateBadges would write 0 over the count that came with the notifications.
    if (!_missions->Missions().empty()) UpdateBadges();
  }));
  AddTo(this, _ctx.OnMessageReceived.Subscribe([this](const std::string& message) { OnMessage(message); }));
  AddTo(this, _ctx.ForceUpdateMissions.Subscribe([this] { _missions->UpdateMissions(); }));
  AddTo(this, _ctx.UpdateNotifications.Subscribe(
                  [this](const data::NotificationBadges& badges) { UpdateMissionsNotifications(badges); }));
  AddTo(this, _ctx.ApplicationFocusChanged.Subscribe([this](bool hasFocus) {
    if (!hasFocus || !_list->IsEnabled()) return;
    _missions->UpdateMissions();
    _daily->UpdateDays();
  }));
  AddTo(this, _ctx.IsMainScreenIdle->Subscribe([this](bool isActive) {
    if (!isActive) return;
    _missions->UpdateMissions();
    // The days aren't asked for here directly. The fetched badges lead to UpdateDays if they
    // disagree with the week as it was last read.
    FetchBadges();
  }));
}

void MissionsEntity::AddCompletedMissionsGameEvent() {
  auto event = New<ClaimMissionsRewardsGameEvent>({
      .ShowMissions = OnBehalfOf(this,
                                 [this] {
                                   // Set before the card is routed to, because CloseRewardScreen
                                   // and LeaveStrandedCard go by this flag once the card is shown.
                                   // A reward may have been claimed in the meantime, and then
                                   // nothing is opened.
                                   _showOnlyCompletedMissions = true;
                                   if (TargetNextToClaim()) RouteDetails(false);
                                 }),
      .HasMissionsToClaim = _hasMissionsToClaim,
      .RouteState = _ctx.UiCommon->StateEvent(),
      .IsAllowedRouteState =
          [](const RouteStateEvent& state) {
            // The event may start only after a transition has ended, and only with the list or the
            // main HUD on the screen.
            return state.IsCompleted() &&
                   (state.Contains(UiWidgetIds::Missions) || state.Contains(UiWidgetIds::HudMain));
          },
      .IsRewardAnimationPlaying = _ctx.IsRewardAnimationPlaying,
  });
  _ctx.GameEvents->Add(event, GameEventPriority::Normal);
}

void MissionsEntity::OpenMissions() {
  using namespace UiWidgetIds;
  _missions->UpdateMissions();
  _daily->UpdateDays();
  _ctx.UiCommon->Route({.Widgets = {Backplate, Background, BackButton, Missions}});
  _analytics->Send(MissionsAnalytics::ListEvent::HeaderClicked);
}

// Takes the id by value because the coroutine may still need it after the wait, when the caller's
// string can be gone.
Task<> MissionsEntity::OpenMissionCard(std::string specId, bool showBackButton) {
  // A link may come before the first answer does.
  if (_missions->Missions().empty()) {
    co_await _ctx.UiCommon->WaitSign()->LockInputDuring(_missions->UpdateMissions());
  }
  // The entity can be disposed during the wait, and nothing below may run then.
  if (IsDisposed()) co_return;
  if (auto* mission = _missions->FindBySpecId(specId)) {
    OpenCard(mission->Id, false, showBackButton);
  } else {
    // An id that the player has no mission for leads to the list instead of an empty card.
    _ctx.OpenMissions->Execute();
  }
}

void MissionsEntity::OpenCard(int64_t id, bool showsAll, bool showBackButton) {
  // A card opened by choice ends the walk through waiting rewards, so closing a reward screen no
  // longer moves on to the next one.
  _showOnlyCompletedMissions = false;
  // The target is set before the route, so the details know their mission when they appear. The
  // completion animation is asked for only when showsAll is false, as it is for OpenMissionCard.
  _details->SetShowing(
      {.MissionId = id, .ShowsAll = showsAll, .ShowCompleteAnimation = !showsAll, .ShowBackButton = showBackButton});
  RouteDetails(showBackButton);
  _analytics->Send(CardEvent::Clicked, id);
}

void MissionsEntity::RouteDetails(bool showBackButton) {
  using namespace UiWidgetIds;
  _ctx.UiCommon->Route({.Widgets = showBackButton ? WidgetIds{Backplate, BackButton, MissionsDetails}
                                                  : WidgetIds{Backplate, MissionsDetails}});
}

// Drops the queued ids that can't be claimed now, then takes the front one, or FirstToClaim if the
// queue is empty. With 4, 7 and 9 queued and 4 already claimed, 4 goes and 7 becomes the target.
// The front stays in the queue, so it is chosen again until its reward is claimed. A dropped id
// isn't queued again.
bool MissionsEntity::TargetNextToClaim() {
  std::erase_if(_missionsToShowQueue, [this](int64_t id) { return !_missions->IsClaimable(id); });
  auto* next = _missionsToShowQueue.empty() ? _missions->FirstToClaim() : _missions->Find(_missionsToShowQueue.front());
  if (next) _details->SetShowing({.MissionId = next->Id, .ShowCompleteAnimation = true, .ShowBackButton = false});
  return next;
}

void MissionsEntity::CloseRewardScreen() {
  // The next reward is looked for only during the walk, and before the undo, so that the card has
  // its new target when the reward screen goes away. Outside the walk the target stays as it is.
  bool staysAtCard = _showOnlyCompletedMissions && TargetNextToClaim();
  _ctx.UiCommon->UndoPassing(staysAtCard ? "" : UiWidgetIds::MissionsDetails);
  // The undo may end in this entity's disposal, hence the check. The flag is brought up to date
  // here because OnUpdateDone skips it while a claim is awaited.
  if (!IsDisposed()) _hasMissionsToClaim->Set(_missions->FirstToClaim() != nullptr);
}

void MissionsEntity::OnMessage(const std::string& message) {
  try {
    // Only an id other than 0 counts, and it merely causes a full update. Nothing else from the
    // message is taken over.
    if (FromJson<MissionVelkoData>(ParseWireJson(message)).Id != 0) _missions->UpdateMissions();
  } catch (const BadData&) {
    // It is meant for somebody else.
  }
}

void MissionsEntity::OnUpdateDone() {
  UpdateBadges();
  // The game event lasts until the last reward's screen is closed, or the next event would route over it.
  if (!_isAwaitClaimReward->Value()) _hasMissionsToClaim->Set(_missions->FirstToClaim() != nullptr);
  // Comes after the flag is set, since it may change the route, and the game event depends on
  // both.
  LeaveStrandedCard();
}

// A card that can't be closed must not outlast its reward, nor one without a button its mission.
void MissionsEntity::LeaveStrandedCard() {
  // While a claim is awaited the card stays, and CloseRewardScreen decides what comes next.
  if (!_details->IsShown() || _isAwaitClaimReward->Value()) return;
  // During the walk the order of the tests matters. TargetNextToClaim runs only if the current
  // reward is gone, and it then turns the card to the next one, so the card is stranded only when
  // none is left. Otherwise the card must be over and its mission missing as well.
  bool isStranded = _showOnlyCompletedMissions
                        ? !_missions->IsClaimable(_details->TargetMissionId()) && !TargetNextToClaim()
                        : _details->IsOver() && !_missions->Find(_details->TargetMissionId());
  if (isStranded) _ctx.UiCommon->Undo();
}

void MissionsEntity::UpdateBadges() {
  auto& missions = _missions->Missions();
  _ctx.MissionsCount->Set(int(missions.size()));
  bool hasGift = _isGiftAnnounced || _daily->Week().IsAvailable();
  // A waiting reward is enough for the mark, but a gift counts here only if there is at least one
  // mission.
  _ctx.HasMissionsNotifications->Set(_missions->FirstToClaim() || (!missions.empty() && hasGift));
}

void MissionsEntity::UpdateMissionsNotifications(const data::NotificationBadges& badges) {
  bool hasGift = badges.EverydayRewardAvailability == data::EverydayRewardAvailability::AVAILABLE;
  _ctx.HasMissionsNotifications->Set(
      hasGift ||
      std::ranges::count(badges.Missions, data::MissionStatus::PROGRESS_REACHED, &data::LightMission::Status) > 0);
  _ctx.MissionsCount->Set(int(badges.Missions.size()));
  // A new day has begun while the game was open.
  bool isNews = hasGift != _daily->Week().IsAvailable();
  // The badges and the week can disagree in two ways. If the badges have a gift and the week has
  // none, the gift is announced, which keeps the mark on in UpdateBadges until the week is read.
  // If only the week has one, it is read again without an announcement. The flag is set before
  // UpdateDays because the Changed handler clears it.
  _isGiftAnnounced = hasGift && isNews;
  if (isNews) _daily->UpdateDays();
}

Task<> MissionsEntity::FetchBadges() {
  auto screen = co_await UntilAnswered(
      *this, _askers, [this] { return network::MainScreenRequest(Quietly(_ctx.Logic.NetworkClient)).GetAsync(); });
  // The answer may come after disposal or be empty, and in both cases the HUD is left alone.
  if (!IsDisposed() && screen) UpdateMissionsNotifications(screen->NotificationBadges);
}

}  // namespace town::missions
