/*
 * Shows the hint only to a newcomer whose first song hasn't started; from then on, showing it
 * merely invokes the callback, so the caller's sequence goes on.
 */
#include "game/minigames/rhythm/screens/SlideHint.h"

#include "game/core/invoke/TryInvoke.h"

namespace minigames::rhythm {

SlideHint::SlideHint(Ref<frame::SimpleWidgetView> view, bool isNewcomer, const Observable<>& songStarted)
    : SimpleWidget(std::move(view)), _isNeeded(isNewcomer) {
  AddTo(this, songStarted.Subscribe([this] { _isNeeded = false; }));
}

void SlideHint::Show(Callback onComplete) {
  _isNeeded ? SimpleWidget::Show(std::move(onComplete)) : TryInvoke(onComplete);
}

}  // namespace minigames::rhythm
