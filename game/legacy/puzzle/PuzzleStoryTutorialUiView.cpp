/*
 * Hides the tutorial when its button is clicked and calls `Closed` from the callback of the hide
 * animation. `Closed` is emptied before it runs, so a second click can't lead on twice.
 */
#include "game/legacy/puzzle/PuzzleStoryTutorialUiView.h"

#include "engine/scene/Register.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/base/ZorvikScreen.h"

namespace legacy {

COMPONENT(PuzzleStoryTutorialUiView)

void PuzzleStoryTutorialUiView::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("Button", _button);
}

void PuzzleStoryTutorialUiView::OnAwake() {
  AddTo(this, _button->Clicked().Subscribe([this] {
    Screen()->PlayHideAnimation({}, OnBehalfOf(this, [this] { TryInvoke(std::exchange(Closed, {})); }));
  }));
}

}  // namespace legacy
