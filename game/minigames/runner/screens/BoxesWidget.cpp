/*
 * Shows the number of boxes against the number that wins, setting the bar and its text together
 * whenever the property tells of a count.
 */
#include "game/minigames/runner/screens/BoxesWidget.h"

#include "game/minigames/frame/widgets/elements/ProgressBar.h"
#include "game/minigames/runner/backpack/BoxPicker.h"

namespace minigames::runner {

BoxesWidget::BoxesWidget(Ref<frame::LevelProgressWidgetView> view, const Ref<ReadOnlyProperty<int>>& boxes)
    : SimpleWidget(std::move(view)) {
  AddTo(this, boxes->Subscribe([this](int count) {
    // The cast keeps the fraction of the division.
    _view->ProgressBar->SetProgress(float(count) / BoxPicker::BoxesCountToWin);
    _view->ProgressBar->SetText(std::to_string(count), fmt::format("/{}", BoxPicker::BoxesCountToWin));
  }));
}

}  // namespace minigames::runner
