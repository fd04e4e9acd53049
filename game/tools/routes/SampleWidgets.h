/*
 * Declares what the sample's screens are made of: views that hold references to their animation or
 * button, and logics that add a click command to the town's routed widgets. The tint has no logic
 * of its own, since the general animated widget is used for it directly.
 */
#pragma once

#include "engine/streams/Command.h"
#include "game/core/view/UiComponent.h"
#include "game/town/ui/widgets/AnimatedWidget.h"
#include "game/town/ui/widgets/RoutedSheet.h"

namespace town {
class GraphicFade;
}
namespace ui::quor {
class UiButton;
}
namespace ui::town {
class SimpleShowHideAnimation;
}

namespace tools {

struct ButtonWidgetView final : UiComponent {
  void Fields(engine::Fields& f) override;

  Ref<ui::town::SimpleShowHideAnimation> Animation;
  Ref<ui::quor::UiButton> Button;
};

// A button that slides in.
class ButtonWidgetLogic final : public ::town::AnimatedWidget<ButtonWidgetView> {
 public:
  ButtonWidgetLogic(const Ref<ButtonWidgetView>& viewTemplate, const Ref<Transform>& parent,
                    const Ref<Command<>>& buttonClick);
};

struct TintWidgetView final : UiComponent {
  void Fields(engine::Fields& f) override;

  // Named as in ButtonWidgetView though of another type; both views serve as the argument of
  // AnimatedWidget.
  Ref<::town::GraphicFade> Animation;
};

// What lies on a sheet; its button may be missing.
struct SheetContentView final : UiComponent {
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> Button;
};

// A sheet with one content on it, whose button executes the command.
class SheetWidgetLogic final : public ::town::RoutedSheet {
 public:
  SheetWidgetLogic(Sheet sheet, const Ref<SheetContentView>& contentTemplate, const Ref<Command<>>& buttonClick);
};

}  // namespace tools
