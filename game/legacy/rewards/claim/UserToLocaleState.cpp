/*
 * Shows the language popup while the sheet behind it steps back, and brings the sheet forward
 * again at the end. Entering unlinks the sheet before the popup comes; once that is shown, input
 * is unlocked, the two are linked and the close callback is set.
 */
#include "game/legacy/rewards/claim/UserToLocaleState.h"

#include "game/core/graph/StateMachine.h"
#include "game/legacy/global/locale/LocalePopupUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/ui/zorvik/screens/links/ZorvikLinkage.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

COMPONENT(UserToLocaleState)

using ui::zorvik::ZorvikPopupScreen;

void UserToLocaleState::Fields(engine::Fields& f) {
  State::Fields(f);
  f("SheetTemplate", _sheetTemplate);
  f("ReturnState", _returnState);
}

Ref<ZorvikPopupScreen> UserToLocaleState::Sheet() const {
  return TheScreen<ui::zorvik::ZorvikScreenUI>(_sheetTemplate)->GetScreen<ZorvikPopupScreen>();
}

void UserToLocaleState::OnEnter() {
  State::OnEnter();
  auto sheet = Sheet();
  sheet->UnlinkAll();
  sheet->PlayBackAnimation();
  auto languages = TheScreen<LocalePopupUI>()->GetScreen<ZorvikPopupScreen>();
  auto settle = [this, sheet, languages] {
    ZorvikPopupScreen::UnlockInput();
    The<ui::zorvik::ZorvikLinkage>().CreateLink(languages, sheet);
    languages->SetSnapshotStayEnabledOnClose(true);
    // Closing only changes the state. The popup's template is released and the sheet returns in
    // OnExit, so that also happens when something else ends the state.
    languages->SetCloseCallback(OnBehalfOf(this, [this] { core::graph::StateMachine::ChangeState(_returnState); }));
  };
  languages->PlayShowAnimation({.FadeInBackplate = false, .TakeSnapshot = false}, OnBehalfOf(this, settle));
}

void UserToLocaleState::OnExit() {
  State::OnExit();
  The<UiStaticTemp>().Content->Release(LocalePopupUI::Template);
  auto sheet = Sheet();
  sheet->PlayFrontAnimation(true, [sheet] { sheet->LinkUnderlay(); });
}

}  // namespace legacy
