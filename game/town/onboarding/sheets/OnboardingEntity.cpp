#include "game/town/onboarding/sheets/OnboardingEntity.h"

#include "engine/frame/Clock.h"
#include "engine/tasks/Waits.h"

namespace town::onboarding {

OnboardingEntity::OnboardingEntity(Ctx ctx)
    : OneScreenOnboarding(ctx.Sheet, UiWidgetIds::OnboardingView, "OnboardingShown"), _ctx(std::move(ctx)) {
  FollowOverlay(_ctx.IsNativeOverlayActive);
  OfferReset("Onboarding Reset");
}

Task<> OnboardingEntity::Run() {
  StopFollowingOverlay();
  if (!WasShown()) co_return ShowSheet();
  Finish();
  TryInvoke(_ctx.OpenTown);
}

void OnboardingEntity::OnButtonClicked() {
  // In seconds. A link may bring no page, or wait for its turn behind this. Then a later tap leads on.
  constexpr double TimeForPage = 3;
  double now = The<Clock>().RealTime();
  if (_ctx.InfoUrl.empty() || now > _pageAskedForAt.value_or(now) + TimeForPage) {
    TryInvoke(_ctx.OpenTown);
  } else if (!_pageAskedForAt) {
    _pageAskedForAt = now;
    _ctx.OpenHudOnCloseWebView->Execute();
    TryInvoke(_ctx.OpenWebView, _ctx.InfoUrl);
  }
  _mainScreenIdleDisposable->Set(_ctx.IsMainScreenIdle->Subscribe([this](bool isIdle) {
    if (isIdle) OnMainScreenIdle();
  }));
}

Task<> OnboardingEntity::OnMainScreenIdle() {
  if (_cardShown) {
    _mainScreenIdleDisposable->Set(nullptr);
    co_await Delay(1);
    co_return Finish();
  }
  co_await DelayFrames(1);
  if (IsDisposed()) co_return;
  // Nothing would take the player from the HUD and back again.
  if (_ctx.OnboardingRegionShopItemId == 0) co_return Finish();
  TryInvoke(_ctx.OpenShopCard, _ctx.OnboardingRegionShopItemId);
  _cardShown = true;
}

}  // namespace town::onboarding
