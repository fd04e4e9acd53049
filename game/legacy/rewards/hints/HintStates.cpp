/*
 * Shows a hint in place of the menus and puts them back afterwards. On entering, the derived state
 * prepares its screen with a close action, and the base shows it and covers the menus. The close
 * action only changes the state; leaving it hides the hint and uncovers the menus. What was
 * switched off is remembered in between, so that only this comes back.
 */
#include "game/legacy/rewards/hints/HintStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/host/older/NativeBridge.h"
#include "game/host/older/NativeBridgeJsonBuilder.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/GlintraElement.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/rewards/hints/RewardHintDialogueUI.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"
#include "game/legacy/rewards/hints/RewardPromoCodeHintUiView.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

namespace legacy {

COMPONENT(RewardHintState)
COMPONENT(DailyStarHintState)
COMPONENT(PromoCodeHintState)

using ui::zorvik::CloseButtonUI;
using ui::zorvik::ZorvikScreen;
using ui::zorvik::ZorvikScreenUI;

namespace {

// One that nobody has called yet is there, but has no size.
bool IsShown(const CloseButtonUI& button) {
  return button.IsEnabled() && button.CloseButton()->GetTransform().LocalScale().x > 0;
}

}  // namespace

void HintState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("MenuTemplate", _menuTemplate);
  f("LowerMenuTemplate", _lowerMenuTemplate);
  f("ReturnState", _returnState);
}

void HintState::OnEnter() {
  State::OnEnter();
  _hint = Prepare(OnBehalfOf(this, [this] { core::graph::StateMachine::ChangeState(_returnState); }));
  _hint->Screen()->SendToFront();
  _hint->Screen()->PlayShowAnimation({}, &ZorvikScreen::UnlockInput);
  SetCovered(true);
}

void HintState::OnExit() {
  State::OnExit();
  // The menus return only when the hint has gone, and input is unlocked after that.
  _hint->Screen()->PlayHideAnimation({}, OnBehalfOf(this, [this] {
                                       SetCovered(false);
                                       ZorvikScreen::UnlockInput();
                                     }));
}

std::vector<Ref<ZorvikScreenUI>> HintState::Menus() const {
  std::vector<Ref<ZorvikScreenUI>> menus;
  // Either name may be left empty, and then there is one menu less to move.
  for (auto& menu : {_menuTemplate, _lowerMenuTemplate}) {
    if (!menu.empty()) menus.push_back(TheScreen<ZorvikScreenUI>(menu));
  }
  return menus;
}

void HintState::SetCovered(bool isCovered) {
  // Not switched off, so that it is the same when it is back.
  constexpr Vec2 OutOfSight{-10'000, 0};
  // The way back leads to 0, 0 and not to a remembered place, so these menus have to rest at the
  // origin.
  for (auto& menu : Menus()) menu->GetRect().SetAnchoredPosition(isCovered ? OutOfSight : Vec2(0));

  auto menu = TheScreen<MainMenuUI>();
  auto close = TheScreen<CloseButtonUI>();
  if (!isCovered) {
    if (_hadCloseButton) close->Show(true);
    // Emptied as it is handed over, because covering only adds to it. Otherwise an element from an
    // earlier hint could be switched on again.
    menu->EnableElements(std::exchange(_counters, {}));
    auto plaque = menu->GetElement<GlintraElement>(MSElementType::Glintra);
    if (plaque && plaque->IsEnabled()) plaque->ShowImmediately();
    return;
  }
  for (auto type : {MSElementType::Resources, MSElementType::Glintra}) {
    auto element = menu->GetElement(type);
    // With Resources enabled and Glintra not, only Resources is noted, disabled now and enabled
    // again later.
    if (element && element->IsEnabled()) _counters = _counters | type;
  }
  menu->DisableElements(_counters);
  // Has to be asked before the button is hidden, or it would not come back.
  _hadCloseButton = IsShown(*close);
  close->Hide(true);
}

Ref<ZorvikScreenUI> RewardHintState::Prepare(std::function<void()> close) {
  // What was tapped has to be in the statics before this state is entered.
  auto& tapped = The<RewardHintStatics>();
  auto hint = TheScreen<RewardHintDialogueUI>();
  hint->Setup(tapped.RewardType, tapped.Count);
  hint->SetCloseButtonAction(std::move(close));
  return hint;
}

Ref<ZorvikScreenUI> DailyStarHintState::Prepare(std::function<void()> close) {
  auto hint = TheScreen<RewardHintDialogueUI>();
  hint->SetDailyStarSetup();
  hint->SetCloseButtonAction(std::move(close));
  return hint;
}

Ref<ZorvikScreenUI> PromoCodeHintState::Prepare(std::function<void()> close) {
  auto& code = The<PromoCodeHintStatics>();
  auto hint = TheScreen<RewardPromoCodeHintUiView>();
  // The link is copied, so this hint keeps its own when the statics change.
  hint->SetLook(code.Service, code.Description, code.LinkText, [link = code.Link] {
    if (link.empty()) return Log::Error("additional link is empty");
    The<host::NativeBridgeInstance>().SendToNative(
        host::NativeBridgeJsonBuilder::CreateWebViewData(link, false, false));
  });
  hint->SetCloseButtonHandler(std::move(close));
  return hint;
}

}  // namespace legacy
