#pragma once

#include "engine/streams/Command.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace ui::quor {
class UiButton;
}

namespace minigames::frame {

// A card that asks something. One that leaves no choice has no `CancelButton`.
class DialogueWidgetView final : public SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> ConfirmButton, CancelButton;
};

class DialogueWidget final : public SimpleWidget<DialogueWidgetView> {
 public:
  // A button without a command isn't there.
  DialogueWidget(Ref<DialogueWidgetView> view, Ref<Command<>> confirm, Ref<Command<>> cancel = {});

 private:
  void Bind(const Ref<ui::quor::UiButton>& button, const Ref<Command<>>& command);
};

}  // namespace minigames::frame
