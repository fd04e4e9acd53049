/*
 * Ties the two buttons of a card to commands, by one rule for both of them.
 */
#include "game/minigames/frame/widgets/DialogueWidget.h"

#include "engine/scene/Register.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::frame {

COMPONENT(DialogueWidgetView)

void DialogueWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("ConfirmButton", ConfirmButton);
  f("CancelButton", CancelButton);
}

DialogueWidget::DialogueWidget(Ref<DialogueWidgetView> view, Ref<Command<>> confirm, Ref<Command<>> cancel)
    : SimpleWidget(std::move(view)) {
  Bind(_view->ConfirmButton, confirm);
  Bind(_view->CancelButton, cancel);
}

void DialogueWidget::Bind(const Ref<ui::quor::UiButton>& button, const Ref<Command<>>& command) {
  if (!button) return;
  // Works both ways: a button that the template has switched off comes back if there is a command
  // for it.
  button->Owner().SetActive(bool(command));
  if (command) AddTo(this, button->Clicked().Subscribe([command] { command->Execute(); }));
}

}  // namespace minigames::frame
