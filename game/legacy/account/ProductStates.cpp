#include "game/legacy/account/ProductStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/account/ProductScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ResourcesField.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

namespace legacy {

COMPONENT(MainToProductState)
COMPONENT(ProductToMainState)

using core::TimeScaler;
using core::graph::StateMachine;
using ui::zorvik::CloseButtonUI;

void MainToProductState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  auto card = TheScreen<ProductScreenUI>()->Screen();
  card->SendToFront();
  card->PlayShowAnimation({}, OnBehalfOf(this, [card] { card->SettleIn("product_screen_idle"); }));

  auto close = TheScreen<CloseButtonUI>();
  close->SendToFront();
  close->SetCloseAction(OnBehalfOf(this, [card] { card->OnClose(); }));
  close->ToCross(true);
  close->Show();
}

void ProductToMainState::OnEnter() {
  State::OnEnter();
  auto menu = TheScreen<MainMenuUI>();
  auto card = TheScreen<ProductScreenUI>()->Screen();
  card->SendToBack(&menu->GetTransform());
  card->PlayHideAnimation({}, [] { The<TimeScaler>().Play(); });
  TheScreen<CloseButtonUI>()->Hide();

  auto resources = menu->GetElement<ResourcesField>(MSElementType::Resources);
  resources->SetFitMode(FitMode::SquareEdge);
  resources->Load();
  StateMachine::ChangeState("main_screen_show");
}

}  // namespace legacy
