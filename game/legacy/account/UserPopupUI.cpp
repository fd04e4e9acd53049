/*
 * Runs the player's own page: it loads the menu data, hands it on to the blocks, and sees the
 * claim of a level reward through from the tap to the reward screen. Init has to come before Load,
 * since SetData ends in ShowPromoCodes, which reads the context. Taps on the page's buttons mostly
 * turn into state changes or messages to the native side. `_claimedLevel` spans the whole claim
 * and keeps a second one from starting, and `_services` is what the list's callbacks read from.
 */
#include "game/legacy/account/UserPopupUI.h"

#include "engine/canvas/ListScroller.h"
#include "engine/tasks/Waits.h"
#include "engine/text/Text.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/analytics/older/SystemAnalytics.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/LevelUpRewardParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/rewards/RewardParserUtils.h"
#include "game/api/screens/UserMenuParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/account/UserBlocks.h"
#include "game/legacy/levels/LevelsBlock.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/partners/landing/ServiceCells.h"
#include "game/legacy/partners/subscription/SubscriptionField.h"
#include "game/legacy/puzzle/CollectionsBlock.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace legacy {

COMPONENT(UserPopupUI)

using core::graph::StateMachine;

namespace {

void ShowPartners() { StateMachine::ChangeState("user_to_land"); }

}  // namespace

void UserPopupUI::Fields(engine::Fields& f) {
  ZorvikLoadableUI::Fields(f);
  f("UserBlock", _userBlock);
  f("LevelsBlock", _levelsBlock);
  f("Subscription", _subscription);
  f("StatsBlock", _statsBlock);
  f("Collections", _collections);
  f("ServiceAmount", _serviceAmount);
  f("ServicesList", _servicesList);
  f("ServiceCell", _serviceCell);
  f("ServiceCellSize", _serviceCellSize);
  f("ServiceLandingButton", _serviceLandingButton);
  f("PromoCodesButton", _promoCodesButton);
  f("LogoutButton", _logoutButton);
  // The name at an index of `Pages` belongs to the button at the same index, and OnEnable relies
  // on this to find the address. A new page needs just an entry there, as the array takes its size
  // from it.
  for (size_t i = 0; i < _pageButtons.size(); ++i) f(Pages[i].first, _pageButtons[i]);
}

void UserPopupUI::OnAwake() {
  AddContentRaycaster(_servicesList->Scroll());
  // The callbacks read the members when the list asks, not now. So replacing `_services` and
  // reloading the list is enough, and the delegate stays the same.
  _servicesList->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int) { return _serviceCell; },
      .GetCellsCount = [this] { return int(_services.size()); },
      .GetCellSize = [this](int) { return _serviceCellSize; },
  }));
  // This is told of cells that disappear, too, and those are passed over. One that appears is
  // filled by its index in `_services`, where `at` throws if the list and the data have come
  // apart.
  AddTo(this, _servicesList->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (!cell->IsActive()) return;
    auto service = cell.As<ServiceCell>();
    service->SetData(_services.at(size_t(cell->DataIndex())));
    service->Clicked = &ShowPartners;
  }));
}

void UserPopupUI::OnEnable() {
  ZorvikLoadableUI::OnEnable();
  for (size_t i = 0; i < _pageButtons.size(); ++i) {
    // What is captured is which member of the urls to read, not its text. The address is looked up
    // at the tap and so is the one that holds then.
    AddUntilDisabled(_pageButtons[i]->Clicked().Subscribe([url = Pages[i].second] {
      auto message = host::NativeBridgeJsonBuilder::CreateBrowserData(*TovnikUrlsEntity::Urls().*url, true);
      The<host::NativeBridgeInstance>().SendToNative(message);
    }));
  }
  AddUntilDisabled(_serviceLandingButton->Clicked().Subscribe(&ShowPartners));
  AddUntilDisabled(_promoCodesButton->Clicked().Subscribe([this] { OpenPromoCodes(); }));
  AddUntilDisabled(_logoutButton->Clicked().Subscribe([this] { Logout(); }));
}

void UserPopupUI::Init(Ctx ctx) {
  _ctx = std::move(ctx);
  // The context must be stored before this, since the callbacks and subscriptions below take their
  // parts from it.
  _levelsBlock->Init({
      .OnClaimReward = OnBehalfOf(this, [this](int level) { ClaimReward(level); }),
      .OnRewardHint = [](api::RewardType type, int count) { AskForHint(type, count, "user_to_reward_hint"); },
      .OnAllRewardsClaimed = [claimed = _ctx.AllUserRewardsClaimed](const std::string&) { claimed->Execute(); },
  });
  // Whether the button shows depends on this flag and on `_hasGlintra`, which may change in either
  // order. So both this and SetData have it worked out afresh.
  AddTo(this, _ctx.PromoCodesFeatureEnabled->Subscribe([this] { ShowPromoCodes(); }));
  _collections->Init(_ctx.UserCollectionsFeatureEnabled);
}

// Whether or not the data came, `onComplete` is called and the collections are scrolled to, in
// this order and after the blocks are filled. If the page was disabled before the answer, none of
// this happens.
void UserPopupUI::Load(Callback onComplete) {
  auto show = [this, onComplete = std::move(onComplete)](const std::optional<api::UserMenuData>& menu, bool isSuccess) {
    if (!IsEnabled()) return;
    // After a failure the menu is as the player has last seen it.
    if (isSuccess && menu) SetData(*menu);
    TryInvoke(onComplete);
    _collections->ScrollHere();
  };
  The<api::ApiData>().Get<api::UserMenuParser>()->AggregateData(true, OnBehalfOf(this, std::move(show)));
}

void UserPopupUI::SetData(const api::UserMenuData& menu) {
  _userBlock->SetData(menu);
  // Has to be read before the levels are filled and before ShowPromoCodes at the end, as both go
  // by it.
  _hasGlintra = The<api::ApiData>().Get<api::GlintraPointsParser>()->HasGlintra();
  _levelsBlock->SetGlintra(_hasGlintra);
  // A menu without levels counts as one with an empty list.
  _levelsBlock->SetData(menu.Levels.value_or(std::vector<api::ProgressData>()), LookCategory);
  _subscription->Refresh();
  SetServices(menu.Services);
  _statsBlock->SetData(menu);
  ShowPromoCodes();
}

// The text counts the unlocked services, whereas the list shows all of them: of five with two
// unlocked, it says "2". The list is reloaded last because its callbacks read the new `_services`.
void UserPopupUI::SetServices(std::vector<api::LandingsData> services) {
  _services = std::move(services);
  auto open = std::ranges::count(_services, api::ServiceUnlockStatus::Unlocked, &api::LandingsData::UnlockStatus);
  _serviceAmount->SetText(fmt::to_string(open));
  _servicesList->ReloadData();
}

void UserPopupUI::ShowPromoCodes() {
  _promoCodesButton->Owner().SetActive(_hasGlintra && _ctx.PromoCodesFeatureEnabled->Value());
}

// One at a time. Without a network the answer stays out, and another tap asks for the same once more.
void UserPopupUI::ClaimReward(int level) {
  // With no claim under way, `value_or` gives back the level itself, and the claim goes on. While
  // level 5 is claimed, a tap on 7 ends here, and one on 5 gets past.
  if (_claimedLevel.value_or(level) != level) return;
  auto rewards = The<api::ApiData>().Get<api::LevelUpRewardParser>();
  // The repeated request brings no callback, so the counters aren't locked again, no second wait
  // begins and the reward isn't handled twice.
  if (_claimedLevel) return rewards->RequestData(true, {level});
  _claimedLevel = level;
  LockResourcesCount();
  auto answered = WaitForAnswer(this);
  // The wait ends before the result is looked at, so that it ends after a failure as well.
  rewards->RequestData(true, {level}, OnBehalfOf(this, [=, this](const std::optional<api::ProgressData>& reward) {
                         answered.Complete();
                         OnRewardGranted(level, reward);
                       }));
}

// Sees a claim to its end, good or bad. The reward is taken by value because the coroutine may
// still be waiting when the callback that started it has long returned.
Task<> UserPopupUI::OnRewardGranted(int level, std::optional<api::ProgressData> reward) {
  Log::Warning("Claim LevelUp Reward for ({}) result: {}", level, reward.has_value());
  if (!reward) {
    // From here on this level, or another, can be claimed again. Loading anew shows what the
    // servers make of it.
    _claimedLevel.reset();
    // It may have been granted all the same.
    The<api::ApiData>().SetDirty<api::ResourcesParser>();
    if (IsEnabled()) Load({});
    co_return;
  }
  The<api::ApiData>().SetDirty<api::UserMenuParser>();
  // Both parts are announced before the wait below, so this happens even if the page ends during
  // it.
  for (auto* part : {&reward->CommonRewards, &reward->GlintraRewards}) {
    api::RewardParserUtils::SetDirtyByReward(*part);
    _ctx.OnClaimReward->Execute(*part);
  }
  // Whoever has something else explained meanwhile gets it when they are back.
  while (IsRunning() && StateMachine::GetActiveNode()->StateId != "user_screen_idle") co_await DelayFrames(1);
  // The wait also stops when the page has ended, and then its members must not be touched any
  // more.
  if (HasEnded()) co_return;
  // Cleared after the wait and not before, or else another claim could begin while this reward has
  // yet to be shown.
  _claimedLevel.reset();
  _levelsBlock->RewardClaimed(level);
  // The rewards must lie ready before the state changes, because that is what leads to the screen
  // they are for.
  auto& screen = The<RewardScreenStatics>();
  screen.CommonReward = reward->CommonRewards;
  screen.GlintraReward = reward->GlintraRewards;
  // If the claim can't be reached from the user menu, it is tried from the main screen. An
  // unchanged number of steps, say 12 before and after, means that neither way was open, and the
  // rewards are taken back.
  int step = StateMachine::StepsTaken();
  if (!StateMachine::ChangeState("user_to_claim")) StateMachine::ChangeState("main_to_claim");
  if (step == StateMachine::StepsTaken()) {
    // Whoever has left, or is in the middle of another claim, finds it in the counters.
    screen.CommonReward.reset();
    screen.GlintraReward.reset();
  }
  SendLevelUpRewardClaimedEvent(The<analytics::AnalyticsApi>(), level);
}

void UserPopupUI::OpenPromoCodes() {
  StateMachine::ChangeState("user_to_promocodes");
  The<analytics::AnalyticsApi>().ReportEvent(analytics::AnalyticsEvents::promocode_user_menu_clicked);
}

void UserPopupUI::Logout() {
  // The event goes out first, while the player is still logged in.
  analytics::SendLogoutEvent(analytics::LogoutCondition::button);
  TryInvoke(_ctx.LogOut);
}

void UserPopupUI::OnCloseCallbackDefault() { BackToTown(); }

}  // namespace legacy
