/*
 * Lists the view's references by name, so that a template's stored data can fill them.
 */
#include "game/app/errors/ErrorUiView.h"

#include "engine/scene/Register.h"

namespace app {

COMPONENT(ErrorUiView)

void ErrorUiView::Fields(engine::Fields& f) {
  f("TitleText", TitleText);
  f("MessageText", MessageText);
  f("ButtonText", ButtonText);
  f("Button", Button);
}

}  // namespace app
