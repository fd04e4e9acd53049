/*
 * Enters the states of the menus that tell something of a season. Each one fetches the screen for
 * the season it was set up with, pauses the town and brings the screen to the front. The news of a
 * season go through Show, which also reports them; the popup is shown by its own state and settles
 * in seasonal_idle. A module shares the opening state while the menus are in it.
 */
#include "game/legacy/seasons/screens/SeasonalStates.h"

#include "engine/scene/Register.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/seasons/screens/SeasonalEventScreens.h"
#include "game/legacy/seasons/screens/SeasonalPopupUI.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

COMPONENT(MainToSeasonalOpenEventState)
COMPONENT(MainToSeasonalCloseEventState)
COMPONENT(MainToSeasonalElapsedEventState)
COMPONENT(MainToSeasonalReachTargetEventState)
COMPONENT(SeasonalShowState)

using core::TimeScaler;
using ui::zorvik::ZorvikScreen;

namespace {

// Lives apart from the state, so CurrInstance can be asked and watched while no such state is
// active.
struct OpenedSeason final : Module {
  const Ref<Property<Ref<MainToSeasonalOpenEventState>>> State = New<Property<Ref<MainToSeasonalOpenEventState>>>();
};

// Over the town, which stands still meanwhile.
void Show(const SeasonalEventUI& screen, std::string_view report) {
  The<TimeScaler>().Pause();
  screen.Screen()->SendToFront();
  screen.Screen()->PlayShowAnimation({}, &ZorvikScreen::UnlockInput);
  // A reached target is shown without a report.
  if (report.empty()) return;
  SendSeasonalEvent(The<analytics::AnalyticsApi>(), report, screen.SeasonalBusinessId(), screen.GameBusinessId());
}

}  // namespace

Ref<ReadOnlyProperty<Ref<MainToSeasonalOpenEventState>>> MainToSeasonalOpenEventState::CurrInstance() {
  return The<OpenedSeason>().State;
}

void MainToSeasonalOpenEventState::OnEnter() {
  State::OnEnter();
  The<OpenedSeason>().State->Set(this);
  Show(*ScreenOfSeason<SeasonalOpenEventUI>(), "seasonal_start_bubble_show");
}

void MainToSeasonalOpenEventState::OnExit() {
  State::OnExit();
  The<OpenedSeason>().State->Set(nullptr);
  bool toMainScreen = std::exchange(ToMainScreenOnNextExit, false);
  auto screen = ScreenOfSeason<SeasonalOpenEventUI>()->Screen();
  // Its button may have sent it away already.
  if (!screen->IsEnabled()) return;
  // On the way to the popup the screen goes behind it, so the popup slides over it.
  screen->SendToBack(&ScreenOfSeason<BaseSeasonalPopupUI>()->GetTransform());
  screen->PlayHideAnimation(
      {.LockInput = !toMainScreen, .FadeOutBackplate = toMainScreen, .DisableSnapshot = toMainScreen});
}

void MainToSeasonalOpenEventState::OnDisable() {
  State::OnDisable();
  // A state that is disabled without being left mustn't stay the current one.
  The<OpenedSeason>().State->Set(nullptr);
}

void MainToSeasonalCloseEventState::OnEnter() {
  State::OnEnter();
  auto screen = ScreenOfSeason<SeasonalCloseEventUI>();
  // The screen also serves reached targets, so its text and button are set anew before it is
  // shown.
  screen->TellOfSeason(&BackToTown);
  Show(*screen, "seasonal_end_bubble_show");
}

void MainToSeasonalElapsedEventState::OnEnter() {
  State::OnEnter();
  Show(*ScreenOfSeason<SeasonalElapsedEventUI>(), "seasonal_elapsed_bubble_show");
}

void MainToSeasonalReachTargetEventState::OnEnter() {
  State::OnEnter();
  auto screen = ScreenOfSeason<SeasonalCloseEventUI>();
  // The ids are copied, as the state may be set up for another season before the button is
  // pressed.
  screen->TellOfTarget(
      [game = GameBusinessId(), season = SeasonalBusinessId()] { SeasonalShowState::EnterToState(game, season); });
  Show(*screen, {});
}

void SeasonalShowState::OnEnter() {
  State::OnEnter();
  // Needed here too, since the popup can be opened straight from the town.
  The<TimeScaler>().Pause();
  auto popup = ScreenOfSeason<BaseSeasonalPopupUI>()->Screen();
  popup->SendToFront();
  popup->PlayShowAnimation(
      {}, OnBehalfOf(this, [this] { ScreenOfSeason<BaseSeasonalPopupUI>()->Screen()->SettleIn("seasonal_idle"); }));
}

}  // namespace legacy
