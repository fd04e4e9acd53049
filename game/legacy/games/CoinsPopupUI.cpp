/*
 * Shows the player's amount of coins in a popup, and holds the two states that open it and leave
 * it. Load picks one of two blocks and requests the resources, while OnEnable prints the amount
 * and keeps it current until the popup is disabled. The button sends the state machine to
 * "resources_to_mini_games". CoinsToGamesState then hides the popup in such a way that its
 * backdrop stays for the list of games.
 */
#include "game/legacy/games/CoinsPopupUI.h"

#include "engine/text/Text.h"
#include "game/analytics/named/Extensions.h"
#include "game/analytics/older/AnalyticsApi.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ResourcesField.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"
#include "game/ui/zorvik/screens/widgets/Numbers.h"

namespace legacy {

COMPONENT(CoinsPopupUI)
COMPONENT(MainToCoinsState)
COMPONENT(CoinsToGamesState)

using core::graph::StateMachine;
using ui::zorvik::ZorvikPopupScreen;

void CoinsPopupUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("CoinsTextArea", _coinsTextArea);
  f("GlintraBlock", _glintraBlock);
  f("NoGlintraBlock", _noGlintraBlock);
  f("MiniGamesButton", _miniGamesButton);
}

void CoinsPopupUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(_miniGamesButton->Clicked().Subscribe([] { StateMachine::ChangeState("resources_to_mini_games"); }));
  auto show = [this](const api::UserResourcesData& coins) {
    _coinsTextArea->SetText(ui::zorvik::SeparateDigits(int64_t(coins.ResourcesAmount)));
  };
  auto coins = The<api::ApiData>().Get<api::ResourcesParser>();
  // An amount that is loaded already is printed at once. Without one the field keeps its text
  // until DataChanged brings the first.
  if (coins->GetLoadedData()) show(*coins->GetLoadedData());
  AddUntilDisabled(coins->DataChanged().Subscribe(show));
}

void CoinsPopupUI::Load(Callback onComplete) {
  auto& parsers = The<api::ApiData>();
  // Read once per load, so a change of this while the popup is open shows only after the next
  // Load. Exactly one of the two blocks is switched on.
  bool hasGlintra = parsers.Get<api::GlintraPointsParser>()->HasGlintra();
  _glintraBlock->SetActive(hasGlintra);
  _noGlintraBlock->SetActive(!hasGlintra);
  parsers.Get<api::ResourcesParser>()->RequestData(
      false, OnBehalfOf(this, [onComplete = std::move(onComplete)](auto&) { TryInvoke(onComplete); }));
}

void CoinsPopupUI::OnCloseCallbackDefault() { BackToTown(); }

void MainToCoinsState::Init() { _coinsScreen = TheScreen<CoinsPopupUI>()->GetScreen<ZorvikPopupScreen>(); }

void MainToCoinsState::OnEnter() {
  State::OnEnter();
  _coinsScreen->SendToFront();
  _coinsScreen->PlayShowAnimation({}, OnBehalfOf(this, [this] {
                                    _coinsScreen->SettleIn("resources_screen_idle");
                                    SendBasicAnalyticsEvent(The<analytics::AnalyticsApi>(),
                                                            analytics::AnalyticsEvents::resources_screen_shown);
                                  }));
}

void CoinsToGamesState::Init() { _coinsScreen = TheScreen<CoinsPopupUI>()->GetScreen<ZorvikPopupScreen>(); }

void CoinsToGamesState::OnEnter() {
  State::OnEnter();
  auto menu = TheScreen<MainMenuUI>();
  _coinsScreen->SendToBack(&menu->GetTransform());
  using enum MSElementType;
  menu->PlayShowAnimation(Resources | Glintra);

  // The snapshot and the close callback are settled before the hiding starts. With both options
  // false the hiding leaves backplate and snapshot in place, so that the next screen comes up
  // before the same picture.
  _coinsScreen->SetSnapshotStayEnabledOnClose(true);
  _coinsScreen->SetCloseCallback({});
  _coinsScreen->PlayHideAnimation({.FadeOutBackplate = false, .DisableSnapshot = false});
  StateMachine::ChangeState("mini_games_screen_show");
}

}  // namespace legacy
