#include "game/town/onboarding/steps/PlaceMissionsOnboardingStep.h"

#include "engine/tasks/AwaitStream.h"
#include "engine/tasks/Combine.h"
#include "engine/tasks/Waits.h"
#include "game/town/missions/MissionsEntity.h"
#include "game/town/rewards/obtain/RewardObtainEntity.h"
#include "game/town/shop/ShopWidgets.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/town/ui/widgets/WaitSign.h"

namespace town::onboarding {

namespace {

WidgetIds ShoppingHud() {
  using namespace UiWidgetIds;
  return {HudMain, Resources, HudUserProfile, HudShop};
}

}  // namespace

PlaceMissionsOnboardingStep::PlaceMissionsOnboardingStep(Ctx ctx)
    : OnboardingStep(ctx.Step, Readiness::OnceCurrent), _ctx(std::move(ctx)) {
  AddTo(this, _ctx.MapItemPlaced.Subscribe([this] { _hasPlaced = true; }));
}

// The mission may go at any moment, as when another device collects it. It is then waited for no longer.
Task<> PlaceMissionsOnboardingStep::Run() {
  co_await Yield();
  StopIfDisposed();
  // The town has shown nothing yet.
  bool areMissionsKnown = co_await _step.UiCommon->WaitSign()->During(_ctx.AwaitMissions());
  StopIfDisposed();
  if (!areMissionsKnown) co_return EndGuidance();

  if (_ctx.IsOnboardingMissionCompleted()) {
    co_await CollectMissionReward();
  } else if (_ctx.HasOnboardingMission()) {
    co_await ShowDialogue(SubStep::place_mission_first_mission_dialogue);
    if (_ctx.HasOnboardingMission()) co_await IntroduceMission();
    if (!_ctx.HasOnboardingMission()) {
      _step.UiCommon->Route(RouteState{ShoppingHud()});
    } else if (!co_await DoMission()) {
      // In the free town they can earn what they lack, and the next one comes back to this.
      _step.UiCommon->Route(RouteState{UiWidgetIds::HudWidgets()});
      co_return EndGuidance();
    }
  }
  co_await CompleteStep();
}

void PlaceMissionsOnboardingStep::OnDispose() {
  _ctx.MissionDetailsButtonOverride->Set(nullptr);
  _ctx.HighlightHudShopButton(false);
}

Task<> PlaceMissionsOnboardingStep::IntroduceMission() {
  _ctx.MissionDetailsButtonOverride->Set(_missionButtonClicked);
  co_await ShowMission();
  Report(SubStep::place_mission_shown);
  auto isGone = [this] { return IsDisposed() || !_ctx.HasOnboardingMission(); };
  co_await WhenAny(Observable<>(_missionButtonClicked), WaitUntil(isGone));
  StopIfDisposed();
  _cardKeeper->Set(nullptr);
  _ctx.MissionDetailsButtonOverride->Set(nullptr);
}

Task<bool> PlaceMissionsOnboardingStep::DoMission() {
  if (!co_await BuyAndPlace()) co_return false;
  co_await CollectMissionReward();
  Report(SubStep::place_mission_took_reward);
  co_return true;
}

Task<bool> PlaceMissionsOnboardingStep::BuyAndPlace() {
  using namespace UiWidgetIds;
  co_await ShowHud(ShoppingHud());
  _hasPlaced = false;
  Report(SubStep::place_mission_shop_widget_highlighted);
  _ctx.HighlightHudShopButton(true);
  co_await WaitAtLitButton(_ctx.HighlightHudShopButton, ShopCards, ShoppingHud());
  Report(SubStep::place_mission_show_widget_clicked);
  _ctx.HighlightHudShopButton(false);

  co_await WaitForShown(HudMain);
  Report(SubStep::place_mission_first_decor_placement);
  auto isOver = [this] { return _ctx.IsOnboardingMissionCompleted() || !_ctx.HasOnboardingMission(); };
  // What they have bought may still be on its way to the map.
  co_await WaitUntil([&] { return IsDisposed() || _hasPlaced || isOver() || !_ctx.IsMapBusy(); });
  StopIfDisposed();
  if (!_hasPlaced && !isOver() && !_ctx.CanAffordItem()) co_return false;

  // Who has left the shop before may have reached it by an edit, which ends with the input locked.
  co_await WaitUntil(
      [&] { return IsDisposed() || (isOver() && _ctx.IsMainScreenIdle->Value() && !_ctx.IsAdmiring->Value()); });
  StopIfDisposed();
  Report(SubStep::place_mission_choosed_place);
  Report(SubStep::place_mission_placement_accepted);
  co_return true;
}

Task<> PlaceMissionsOnboardingStep::CollectMissionReward() {
  if (!_ctx.IsOnboardingMissionCompleted()) co_return;
  co_await ShowMission();
  bool isCollected = co_await WaitForReward([this] { return !_ctx.IsOnboardingMissionCompleted(); });
  _cardKeeper->Set(nullptr);
  if (!isCollected) co_return;
  co_await WaitForShown(UiWidgetIds::RewardObtain);
  co_await WaitForClosed(UiWidgetIds::RewardObtain);
}

// The card closes when the game loses the focus, and what lies behind it has no way on.
Task<> PlaceMissionsOnboardingStep::ShowMission() {
  auto shown = WaitForShown(UiWidgetIds::MissionsDetails);
  _ctx.OpenMissionCard();
  _cardKeeper->Set(_step.UiCommon->StateEvent().Subscribe([this](const RouteStateEvent& event) {
    bool isLeft = !event.Contains(UiWidgetIds::MissionsDetails) && !event.Contains(UiWidgetIds::RewardObtain);
    if (event.IsCompleted() && isLeft && _ctx.HasOnboardingMission()) _ctx.OpenMissionCard();
  }));
  return shown;
}

}  // namespace town::onboarding
