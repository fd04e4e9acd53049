/*
 * A button that slides in and out like other widgets and passes its clicks on.
 */
#pragma once

#include "engine/streams/Command.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace ui::quor {
class UiButton;
}

namespace minigames::frame {

class ButtonWidgetView final : public SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> Button;
};

class ButtonWidget final : public SimpleWidget<ButtonWidgetView> {
 public:
  // `onClick` may be null. With one, the view must have its `Button`.
  ButtonWidget(Ref<ButtonWidgetView> view, Ref<Command<>> onClick);
};

}  // namespace minigames::frame
