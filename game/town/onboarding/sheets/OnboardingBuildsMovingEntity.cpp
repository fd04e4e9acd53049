/*
 * Shows its sheet once the guided steps are over and the player is in the town. A press opens the
 * HUD, and the event finishes when the main screen is idle.
 */
#include "game/town/onboarding/sheets/OnboardingBuildsMovingEntity.h"

#include "engine/tasks/Waits.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::onboarding {

OnboardingBuildsMovingEntity::OnboardingBuildsMovingEntity(Ctx ctx)
    : OneScreenOnboarding(ctx.Sheet, UiWidgetIds::OnboardingBuildsMovingView, "OnboardingBuildsMovingShown"),
      _ctx(std::move(ctx)) {
  OfferReset("OnboardingBuildsMoving Reset");
  AddTo(this, _ctx.IsOnboardingEnabled->Subscribe([this](bool isGuided) {
    // While guidance is on, nothing here makes the sheet ready.
    if (isGuided) return;
    // By then the player may be in the shop, or place a building.
    AddTo(this, _sheet.UiCommon->IsInTown()->Subscribe([this](bool isInTown) { SetReady(isInTown); }));
  }));
}

Task<> OnboardingBuildsMovingEntity::Run() {
  co_await DelayFrames(1);
  if (IsDisposed()) co_return;
  if (!WasShown()) co_return ShowSheet();
  TryInvoke(_ctx.OpenTown);
  Finish();
}

void OnboardingBuildsMovingEntity::OnButtonClicked() {
  TryInvoke(_ctx.OpenHud);
  // If the screen is already idle, no change may follow, so waiting for one could hold the queue.
  if (_ctx.IsMainScreenIdle->Value()) return Finish();
  AddTo(this, _ctx.IsMainScreenIdle->Changes().Subscribe([this] { Finish(); }));
}

}  // namespace town::onboarding
