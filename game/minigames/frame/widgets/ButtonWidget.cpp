/*
 * Runs a command for each click on the view's button, for as long as the widget lives.
 */
#include "game/minigames/frame/widgets/ButtonWidget.h"

#include "engine/scene/Register.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::frame {

COMPONENT(ButtonWidgetView)

void ButtonWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Button", Button);
}

ButtonWidget::ButtonWidget(Ref<ButtonWidgetView> view, Ref<Command<>> onClick) : SimpleWidget(std::move(view)) {
  // Without a command the button stays in sight, and nothing here listens to it.
  if (onClick) AddTo(this, _view->Button->Clicked().Subscribe([onClick] { onClick->Execute(); }));
}

}  // namespace minigames::frame
