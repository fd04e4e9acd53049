/*
 * Turns the swipes used and the swipes allowed into a countdown, as text and as a bar that
 * empties. A change of either number redraws both.
 */
#include "game/minigames/flick/screens/SwipesWidget.h"

#include "game/minigames/frame/widgets/elements/ProgressBar.h"

namespace minigames::flick {

SwipesWidget::SwipesWidget(Ref<frame::LevelProgressWidgetView> view, Ref<ReadOnlyProperty<int>> levelProgress,
                           Ref<ReadOnlyProperty<int>> levelMax)
    : SimpleWidget(std::move(view)) {
  auto show = [this, levelProgress, levelMax] { ShowSwipes(levelProgress->Value(), levelMax->Value()); };
  AddTo(this, levelProgress->Subscribe(show));
  AddTo(this, levelMax->Subscribe(show));
}

void SwipesWidget::ShowSwipes(int progress, int max) {
  _view->ProgressBar->SetText(std::to_string(max - progress), fmt::format("/{}", max));
  // With 2 of 5 swipes used, the text is "3" and "/5" and the bar stands at 0.6. A maximum of 0
  // would divide by zero, so the bar is then left as it was.
  if (max > 0) _view->ProgressBar->SetProgress(1 - float(progress) / float(max));
}

}  // namespace minigames::flick
