/*
 * Runs the trader's offer screen by switching between three groups: the choice, the way to earn
 * more, and the failure. Init keeps the context and wires the buttons and the error stream, then
 * OnEnable fills in the offer and follows HasEnoughCoins until the screen is disabled. Exchange
 * only locks the choice and calls out; a failure comes back through ShowErrorScreen. EarnMore and
 * GoBack clear the close callback before they hide the screen, while Reject leaves it in place.
 */
#include "game/legacy/trader/screens/TraderExchangeScreenUI.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Graphic.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/trader/screens/ExchangeOfferView.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/common/LoadingSpinner.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

namespace legacy {

COMPONENT(TraderExchangeScreenUI)

using core::graph::StateMachine;

namespace {

constexpr float FailedFadeTime = 0.25f;

}  // namespace

void TraderExchangeScreenUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("ExchangeButton", _exchangeButton);
  f("RejectButton", _rejectButton);
  f("EarnMoreButton", _earnMoreButton);
  f("BackButton", _backButton);
  f("ExchangeSpinner", _exchangeSpinner);
  f("ExchangeGroup", _exchangeGroup);
  f("EarnMoreGroup", _earnMoreGroup);
  f("FailedGroup", _failedGroup);
  f("FailedBackground", _failedBackground);
  f("Offer", _offer);
}

void TraderExchangeScreenUI::Init(Ctx ctx) {
  _ctx = std::move(ctx);
  using Act = void (TraderExchangeScreenUI::*)();
  for (auto& [button, act] : std::initializer_list<std::pair<Ref<ui::zorvik::CommonButton>, Act>>{
           {_exchangeButton, &TraderExchangeScreenUI::Exchange},
           {_rejectButton, &TraderExchangeScreenUI::Reject},
           {_earnMoreButton, &TraderExchangeScreenUI::EarnMore},
           {_backButton, &TraderExchangeScreenUI::GoBack}}) {
    // The capture copies the member pointer, since the list that act refers to is gone after the
    // loop while the subscription lives on.
    AddTo(this, button->Button()->Clicked().Subscribe([this, act = act] { (this->*act)(); }));
  }
  AddTo(this, _ctx.ShowErrorScreen.Subscribe([this] { SetupForError(); }));
}

// Each visit begins with the offer as it is now, also when the player could pay the last time, too.
void TraderExchangeScreenUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  // Before Init the context is empty, and there is nothing to show or follow.
  if (!_ctx.HasEnoughCoins) return;
  if (_ctx.Offers->Count() > 0) _offer->Show(_ctx.Offers->At(0));
  AddUntilDisabled(_ctx.HasEnoughCoins->Subscribe([this](bool hasEnough) { RefreshState(hasEnough); }));
}

void TraderExchangeScreenUI::RefreshState(bool hasEnoughCoins) {
  ShowOnly(hasEnoughCoins ? _exchangeGroup : _earnMoreGroup);
  // The buttons may still be locked from an earlier exchange, so they are released whenever the
  // choice is shown.
  if (hasEnoughCoins) SetChoiceInteractable(true);
}

void TraderExchangeScreenUI::ShowOnly(const Ref<SceneObject>& group) {
  // The group is compared with each of the three, so showing one also puts away the others. The
  // spinner stops in every case, as a change of group ends the wait for an answer.
  for (auto& each : {_exchangeGroup, _earnMoreGroup, _failedGroup}) each->SetActive(each == group);
  _offer->Owner().SetActive(group != _failedGroup);
  _failedBackground->Owner().SetActive(group == _failedGroup);
  _exchangeSpinner->Disable();
}

void TraderExchangeScreenUI::SetChoiceInteractable(bool isInteractable) {
  _exchangeButton->SetInteractable(isInteractable);
  _rejectButton->SetInteractable(isInteractable);
}

void TraderExchangeScreenUI::Exchange() {
  // Both buttons are locked before the exchange is sent, so that a second tap neither sends it
  // again nor rejects it while it is under way.
  SetChoiceInteractable(false);
  // Whoever left now would pay, and not see what for.
  TheScreen<ui::zorvik::CloseButtonUI>()->Hide();
  _exchangeSpinner->PlayShowAnimation();
  TryInvoke(_ctx.Exchange);
}

void TraderExchangeScreenUI::Reject() {
  // The backplate and the snapshot stay, since closing leads back to the popup, which stands
  // before the same picture.
  Screen()->PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false});
  Screen()->OnClose();
  auto& points = The<api::ApiData>().Get<api::GlintraPointsParser>()->GetLoadedData();
  Send(The<analytics::AnalyticsApi>(), analytics::AnalyticsEvents::trader_exchange_canceled,
       {{"user_glintra_points", points ? points->PointsAmount : 0}});
}

void TraderExchangeScreenUI::EarnMore() {
  // Cleared first, so that leaving for the mini games does not also lead back to the popup.
  Screen()->SetCloseCallback({});
  Screen()->PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false},
                              [] { StateMachine::ChangeState("mini_games_screen_show"); });
}

void TraderExchangeScreenUI::SetupForError() {
  ShowOnly(_failedGroup);
  // ShowOnly has just made the background active. Without this it would start at the alpha it last
  // had, and a fade to 1 might not be seen.
  _failedBackground->SetAlpha(0);
  FadeTo(_failedBackground, 1, FailedFadeTime);
}

void TraderExchangeScreenUI::GoBack() {
  FadeTo(_failedBackground, 0, FailedFadeTime);
  TheScreen<ui::zorvik::CloseButtonUI>()->Hide();
  // This way leads to the town and not to the popup, so the callback goes, and the hide below does
  // not ask to keep the backplate and the snapshot.
  Screen()->SetCloseCallback({});
  Screen()->PlayHideAnimation({}, &BackToTown);
}

}  // namespace legacy
