#include "game/minigames/frame/widgets/LevelProgressWidget.h"

#include "engine/scene/Register.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"

namespace minigames::frame {

COMPONENT(LevelProgressWidgetView)

void LevelProgressWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("ProgressBar", ProgressBar);
}

LevelProgressWidget::LevelProgressWidget(Ref<LevelProgressWidgetView> view,
                                         const Ref<ReadOnlyProperty<float>>& levelProgress)
    : SimpleWidget(std::move(view)) {
  AddTo(this, levelProgress->Subscribe([this](float progress) { _view->ProgressBar->SetProgress(progress); }));
}

}  // namespace minigames::frame
