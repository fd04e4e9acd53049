/*
 * Keeps a bar, and a level's number if one is asked for, in step with properties.
 */
#include "game/minigames/frame/widgets/LevelProgressWidget.h"

#include "engine/scene/Register.h"
#include "game/minigames/frame/ending/LevelCounter.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"

namespace minigames::frame {

COMPONENT(LevelProgressWidgetView)

void LevelProgressWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("ProgressBar", ProgressBar);
  f("LevelCounter", LevelCounter);
}

LevelProgressWidget::LevelProgressWidget(Ref<LevelProgressWidgetView> view,
                                         const Ref<ReadOnlyProperty<float>>& levelProgress,
                                         const Ref<ReadOnlyProperty<int>>& level)
    : SimpleWidget(std::move(view)) {
  AddTo(this, levelProgress->Subscribe([this](float progress) { _view->ProgressBar->SetProgress(progress); }));
  // Level 0 is passed on as 1. The counter isn't checked, so a view without one must not be given
  // a `level`. Without a `level`, a counter keeps what it shows.
  if (level) AddTo(this, level->Subscribe([this](int passed) { _view->LevelCounter->Fill(passed + 1); }));
}

}  // namespace minigames::frame
