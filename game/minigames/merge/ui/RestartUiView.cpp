/*
 * Shows and hides a panel with a single button. Show sets the button's handler and makes the
 * object active before the animation starts.
 */
#include "game/minigames/merge/ui/RestartUiView.h"

#include "game/core/ext/ButtonExtensions.h"
#include "game/ui/town-common/GroupShowHideAnimation.h"

namespace minigames::merge {

COMPONENT(RestartUiView)

void RestartUiView::Fields(engine::Fields& f) {
  f("NextButton", NextButton);
  f("ShowHideAnimation", ShowHideAnimation);
}

void RestartUiView::Show(std::function<void()> restart) {
  core::ButtonExtensions::SetHandler(NextButton, std::move(restart));
  Owner().SetActive(true);
  ShowHideAnimation->PlayShow();
}

// The animation is reset before the object is switched off, so that the next Show begins from the
// hidden state.
void RestartUiView::HideInstant() {
  ShowHideAnimation->ResetToHide();
  Owner().SetActive(false);
}

}  // namespace minigames::merge
