#include "game/town/onboarding/sheets/OnboardingBuildsMovingEntity.h"

#include "engine/tasks/Waits.h"
#include "game/town/ui/UiWidgetIds.h"

namespace town::onboarding {

OnboardingBuildsMovingEntity::OnboardingBuildsMovingEntity(Ctx ctx)
    : OneScreenOnboarding(ctx.Sheet, UiWidgetIds::OnboardingBuildsMovingView, "OnboardingBuildsMovingShown"),
      _ctx(std::move(ctx)) {
  OfferReset("OnboardingBuildsMoving Reset");
  // It comes right after a building, whose stars are not to fly over it. By then the player may be in the shop again.
  auto refresh = [this, isInTown = _sheet.UiCommon->IsInTown()] {
    SetReady(isInTown->Value() && !_ctx.IsOnboardingEnabled->Value() && !_ctx.IsRewardFlying->Value());
  };
  AddTo(this, _ctx.IsOnboardingEnabled->Subscribe(refresh));
  AddTo(this, _ctx.IsRewardFlying->Subscribe(refresh));
  AddTo(this, _sheet.UiCommon->IsInTown()->Subscribe(refresh));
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
  if (_ctx.IsMainScreenIdle->Value()) return Finish();
  AddTo(this, _ctx.IsMainScreenIdle->Changes().Subscribe([this] { Finish(); }));
}

}  // namespace town::onboarding
