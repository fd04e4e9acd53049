/*
 * Offers the subscription, asks the host to sell it and acts on the answer. Subscribe first
 * changes the state, so that the menu makes room, and then sends the request. The answer goes to a
 * free function that needs nothing of the field: success leads to the welcome, while a cancelled
 * or failed purchase closes the subscribed screen, whose callback from PaymentState brings the
 * menu back.
 */
#include "game/legacy/partners/subscription/SubscriptionField.h"

#include "engine/scene/Register.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/partners/subscription/SubscribedScreenUI.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

COMPONENT(SubscriptionField)

namespace {

using analytics::AnalyticsEvents;
using core::graph::StateMachine;
using host::SubscriptionResults;

Ref<api::GlintraPointsParser> Points() { return The<api::ApiData>().Get<api::GlintraPointsParser>(); }

void Report(AnalyticsEvents event) { SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(), event); }

// By then the menu that has asked may be hidden, and the whole town gone.
void HandleAnswer(const host::SubscriptionResponse& answer) {
  // A result that can't be parsed is dropped without an event. PaymentState then brings the menu
  // back when its own wait is over.
  auto result = ParseEnum<SubscriptionResults>(answer.Result);
  if (!result || !The<UiStaticTemp>().Content) return;
  if (*result == SubscriptionResults::success) {
    Report(AnalyticsEvents::subscription_success);
    Points()->RequestData(true);
    // Who was away for long meanwhile is in another town, where no menu has asked.
    if (!StateMachine::ChangeState("payment_success_show")) ShowMenu("main_to_payment_success");
  } else {
    // Whatever is neither success nor cancel is reported as failed.
    bool isCancelled = *result == SubscriptionResults::cancel;
    Report(isCancelled ? AnalyticsEvents::subscription_canceled : AnalyticsEvents::subscription_failed);
    // Brings the menu back.
    TheScreen<SubscribedScreenUI>()->Screen()->OnClose();
  }
}

}  // namespace

void SubscriptionField::Fields(engine::Fields& f) {
  f("SubscriptionButton", _subscriptionButton);
  f("PaymentStateId", _paymentStateId);
}

void SubscriptionField::OnEnable() {
  AddUntilDisabled(_subscriptionButton->Clicked().Subscribe([this] { Subscribe(); }));
}

// Switches off the whole object, button included; GlintraLandingPopupUI reads this afterwards to
// decide about its note.
void SubscriptionField::Refresh() { Owner().SetActive(!Points()->HasGlintra()); }

void SubscriptionField::Subscribe() {
  // If the graph refuses the change, no request goes out, as the host would be selling over a menu
  // that hasn't made room.
  if (!StateMachine::ChangeState(_paymentStateId)) return;
  using namespace host;
  The<NativeBridgeInstance>().SendToNative<SubscriptionResponse>(
      NativeBridgeJsonBuilder::CreateTypeData(GameTypes::SUBSCRIPTION_PURCHASE_REQUEST), &HandleAnswer);
  Report(AnalyticsEvents::subscription_screen_shown);
}

}  // namespace legacy
