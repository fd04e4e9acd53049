/*
 * Waits until no overlay is up, shows the sheet once, and ends when the player leaves it, with or
 * without a press.
 */
#include "game/town/onboarding/sheets/OnboardingSnailEntity.h"

#include "game/analytics/named/AnalyticsEvents.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::onboarding {

OnboardingSnailEntity::OnboardingSnailEntity(Ctx ctx)
    : OneScreenOnboarding(ctx.Sheet, UiWidgetIds::OnboardingSnail, "OnboardingSnail"), _ctx(std::move(ctx)) {
  FollowOverlay(_ctx.IsNativeOverlayActive);
}

Task<> OnboardingSnailEntity::Run() {
  // A second call must not add another sheet and subscription.
  if (std::exchange(_isRunning, true)) co_return;
  StopFollowingOverlay();
  if (WasShown()) co_return Finish();
  // The base stops watching the route after a press, so this subscription is what finishes the
  // event when the button leads to the minigames.
  AddTo(this, _sheet.UiCommon->StateEvent().Subscribe([this](const RouteStateEvent& event) { OnRouteEvent(event); }));
  ShowSheet();
  _ctx.Analytics->ReportEvent(analytics::AnalyticsEvents::snail_onboard_shown);
}

void OnboardingSnailEntity::OnButtonClicked() {
  _ctx.Analytics->ReportEvent(analytics::AnalyticsEvents::snail_onboard_button_clicked);
  TryInvoke(_ctx.OpenMiniGames);
}

// A routing that the sheet has overtaken completes before the sheet's own, and is no leaving.
void OnboardingSnailEntity::OnRouteEvent(const RouteStateEvent& event) {
  if (!event.IsCompleted() || event.IsPassing) return;
  if (event.Contains(UiWidgetIds::OnboardingSnail)) {
    _hasArrived = true;
  } else if (_hasArrived) {
    Finish();
    // Replaces the history, so that it holds the HUD alone and not the sheet.
    TryInvoke(_ctx.OverrideHistory, {RouteState{UiWidgetIds::HudWidgets()}});
  }
}

}  // namespace town::onboarding
