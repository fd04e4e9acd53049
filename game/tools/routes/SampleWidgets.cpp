/*
 * Registers the fields of the sample's views and joins their buttons to commands. Both logics work
 * alike: the base class is built first, then a subscription that belongs to the widget turns each
 * click into an execution of the command passed in.
 */
#include "game/tools/routes/SampleWidgets.h"

#include "engine/scene/Register.h"
#include "game/town/ui/widgets/GraphicFade.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/UiPopupView.h"
#include "game/ui/town-common/SimpleShowHideAnimation.h"

namespace tools {

COMPONENT(ButtonWidgetView)
COMPONENT(TintWidgetView)
COMPONENT(SheetContentView)

void ButtonWidgetView::Fields(engine::Fields& f) {
  f("Animation", Animation);
  f("Button", Button);
}

ButtonWidgetLogic::ButtonWidgetLogic(const Ref<ButtonWidgetView>& viewTemplate, const Ref<Transform>& parent,
                                     const Ref<Command<>>& buttonClick)
    : AnimatedWidget(viewTemplate, parent) {
  // The command is captured by value, because the parameter is only a reference and may not
  // outlast the constructor.
  AddTo(this, _view->Button->Clicked().Subscribe([buttonClick] { buttonClick->Execute(); }));
}

void TintWidgetView::Fields(engine::Fields& f) { f("Animation", Animation); }

void SheetContentView::Fields(engine::Fields& f) { f("Button", Button); }

SheetWidgetLogic::SheetWidgetLogic(Sheet sheet, const Ref<SheetContentView>& contentTemplate,
                                   const Ref<Command<>>& buttonClick)
    : RoutedSheet(std::move(sheet)) {
  auto content = AddContent(contentTemplate);
  // Without the check, a content that has no button would fail here; its command is then simply
  // not executed.
  if (content->Button) AddTo(this, content->Button->Clicked().Subscribe([buttonClick] { buttonClick->Execute(); }));
}

}  // namespace tools
