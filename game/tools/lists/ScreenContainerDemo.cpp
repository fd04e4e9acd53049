/*
 * Drives a screen container from two switches among its fields. `OnStart` wraps the view in a
 * container and keeps its controls, through which `OnUpdate` shows or hides it.
 */
#include "game/tools/lists/ScreenContainerDemo.h"

#include "engine/scene/Register.h"
#include "game/content/TemplateContent.h"
#include "game/ui/quor/popup/UiPopupView.h"
#include "game/ui/zorvik/screens/container/ScreenContainer.h"

namespace tools {

COMPONENT(ScreenContainerDemo)

using ui::zorvik::ContainerState;

void ScreenContainerDemo::Fields(engine::Fields& f) {
  f("View", _view);
  f("Show", _show);
  f("Hide", _hide);
}

void ScreenContainerDemo::OnStart() {
  _controls = AddTo(this, New<ui::zorvik::ScreenContainer>(content::AsInstanceContent(_view)))->Controls();
  // What lies below the screen must not be in the way of fingers.
  AddTo(this, _controls->State->Subscribe(
                  [this](ContainerState state) { _controls->Enabled->Set(state != ContainerState::Hidden); }));
}

void ScreenContainerDemo::OnUpdate() {
  // Reading a switch also clears it. If both are on, `_hide` is not reached and stays set for the
  // next update.
  if (std::exchange(_show, false)) {
    _controls->Show->Execute({});
  } else if (std::exchange(_hide, false)) {
    _controls->Hide->Execute({});
  }
}

}  // namespace tools
