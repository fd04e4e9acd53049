/*
 * Leads from the seasonal popup to the trader's offer, and from there back to the popup or on to
 * the claim and the town. The exchange state makes the popup give way, then brings the offer, the
 * menu's counters and the close button to the front in that order. The claim state takes these
 * three away and plays the claim, which ends in ReturnToTown. Hides on the way keep the backplate
 * and the still picture; the last one does not ask for that.
 */
#include "game/legacy/trader/screens/TraderStates.h"

#include "engine/scene/Register.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ResourcesField.h"
#include "game/legacy/rewards/claim/CapsulesRewardScreenUI.h"
#include "game/legacy/seasons/screens/SeasonLookView.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/legacy/trader/screens/TraderExchangeScreenUI.h"
#include "game/legacy/trader/screens/TraderPopupUI.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

namespace legacy {

COMPONENT(SeasonalToTraderExchangeState)
COMPONENT(TraderExchangeToClaimState)

using core::graph::StateMachine;
using ui::zorvik::CloseButtonUI;
using ui::zorvik::HideOptions;
using ui::zorvik::ShowOptions;
using ui::zorvik::ZorvikScreen;

namespace {

// All of these stand before the same still picture of the town.
constexpr ShowOptions ComesInstead{.FadeInBackplate = false, .TakeSnapshot = false};
constexpr HideOptions MakesRoom{.FadeOutBackplate = false, .DisableSnapshot = false};

// Runs when the claim has been played. The state changes at once, while time and input are
// released from the hide's callback.
void ReturnToTown() {
  TheScreen<CapsulesRewardScreenUI>()->Screen()->PlayHideAnimation({}, [] {
    The<core::TimeScaler>().Play();
    ZorvikScreen::UnlockInput();
  });
  StateMachine::ChangeState("main_screen_show");
}

}  // namespace

void SeasonalToTraderExchangeState::OnEnter() {
  State::OnEnter();
  auto exchange = TheScreen<TraderExchangeScreenUI>()->Screen();
  ScreenOfSeason<BaseSeasonalPopupUI>()->GetScreen<ui::zorvik::ZorvikPopupScreen>()->MakeRoom();
  exchange->Owner().GetComponent<SeasonLookView>()->Show(
      SeasonalEventsTemplates::Of(GameBusinessId(), SeasonalBusinessId()));
  exchange->SendToFront();
  exchange->PlayShowAnimation(ComesInstead, &ZorvikScreen::UnlockInput);
  // Closing leads back to the popup, unless the claim state or the screen itself clears this
  // callback first.
  exchange->SetCloseCallback(OnBehalfOf(this, [this] { ReturnToPopup(); }));

  auto menu = TheScreen<MainMenuUI>();
  menu->SendToFront();
  menu->PlayShowAnimation(MSElementType::Resources | MSElementType::Glintra);
  menu->GetElement<ResourcesField>(MSElementType::Resources)->SetFitMode(FitMode::RoundEdge);

  auto close = TheScreen<CloseButtonUI>();
  close->SendToFront();
  close->ToCross(true);
  close->Show();
  // The action runs long after OnEnter has returned, so it holds the screen by value.
  close->SetCloseAction([exchange] {
    exchange->PlayHideAnimation(MakesRoom);
    exchange->OnClose();
  });
}

void SeasonalToTraderExchangeState::ReturnToPopup() const {
  TheScreen<CloseButtonUI>()->Hide();
  TheScreen<MainMenuUI>()->PlayHideAnimation(MSElementType::All);
  SeasonalShowState::EnterToState(GameBusinessId(), SeasonalBusinessId());
}

void TraderExchangeToClaimState::OnEnter() {
  State::OnEnter();
  auto exchange = TheScreen<TraderExchangeScreenUI>()->Screen();
  // Without this the offer could lead back to the popup while the claim is coming up.
  exchange->SetCloseCallback({});
  exchange->PlayHideAnimation(MakesRoom);
  TheScreen<CloseButtonUI>()->Hide();
  TheScreen<MainMenuUI>()->PlayHideAnimation(MSElementType::All);

  auto claim = TheScreen<CapsulesRewardScreenUI>();
  claim->Screen()->SendToFront();
  // The claim starts from the callback of the show, and passes ReturnToTown on as its own ending,
  // so the steps follow one another.
  claim->Screen()->PlayShowAnimation(ComesInstead, [claim] {
    ZorvikScreen::UnlockInput();
    claim->PlayClaimAnimation(ReturnToTown);
  });
}

}  // namespace legacy
