/*
 * Fills the menu that offers the subscription, and opens it with the game paused. Only when the
 * show animation has ended does the state settle the popup into its idle state and report that the
 * menu was shown.
 */
#include "game/legacy/partners/subscription/GlintraLandingPopupUI.h"

#include "engine/scene/Register.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/partners/subscription/SubscriptionField.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(GlintraLandingPopupUI)
COMPONENT(GlintraLandingShowState)

using core::TimeScaler;

void GlintraLandingPopupUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Subscription", _subscription);
  f("SubscriberNote", _subscriberNote);
}

void GlintraLandingPopupUI::Load(Callback onComplete) {
  _subscription->Refresh();
  // Has to follow Refresh, which switches the field's object off for subscribers. With a
  // subscription the field is inactive and the note active, without one it is the other way round;
  // asked earlier, it would tell what held at the last visit.
  _subscriberNote->SetActive(!_subscription->Owner().IsActive());
  TryInvoke(onComplete);
}

void GlintraLandingPopupUI::OnCloseCallbackDefault() { BackToTown(); }

void GlintraLandingShowState::Init() {
  _popup = TheScreen<GlintraLandingPopupUI>()->GetScreen<ui::zorvik::ZorvikPopupScreen>();
}

void GlintraLandingShowState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  _popup->SendToFront();
  _popup->PlayShowAnimation({}, OnBehalfOf(this, [this] {
                              _popup->SettleIn("glintra_landing_idle");
                              SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(),
                                                      analytics::AnalyticsEvents::glintra_landing_shown);
                            }));
  _popup->ScrollToTop();
}

}  // namespace legacy
