/*
 * Shows the current hint: each text that the property passes on goes through Localize before it is
 * set, so the property carries what Localize looks up, not finished words.
 */
#include "game/minigames/strap/screens/HintWidget.h"

#include "engine/scene/Register.h"
#include "game/core/localization/Localize.h"

namespace minigames::strap {

COMPONENT(HintWidgetView)

void HintWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Words", Words);
}

HintWidget::HintWidget(Ref<HintWidgetView> view, const Ref<ReadOnlyProperty<std::string>>& hint)
    : SimpleWidget(std::move(view)) {
  AddTo(this, hint->Subscribe([this](const std::string& text) { _view->Words->SetText(Localize(text).ToString()); }));
}

}  // namespace minigames::strap
