/*
 * Lists the back button's parts by key and swaps its icons, both set from one flag so that just
 * one shows.
 */
#include "game/town/ui/buttons/BackButtonUiView.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace town {

COMPONENT(BackButtonUiView)

void BackButtonUiView::Fields(engine::Fields& f) {
  f("Button", Button);
  f("Animation", Animation);
  f("CrossIcon", _crossIcon);
  f("ArrowIcon", _arrowIcon);
}

void BackButtonUiView::SetCloseState(bool isClose) {
  _crossIcon->SetActive(isClose);
  _arrowIcon->SetActive(!isClose);
}

}  // namespace town
