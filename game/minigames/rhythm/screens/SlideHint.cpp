#include "game/minigames/rhythm/screens/SlideHint.h"

#include "game/core/invoke/TryInvoke.h"

namespace minigames::rhythm {

SlideHint::SlideHint(Ref<frame::SimpleWidgetView> view, const Observable<>& steered) : SimpleWidget(std::move(view)) {
  AddTo(this, steered.Subscribe([this] { OnSteered(); }));
}

void SlideHint::Show(Callback onComplete) {
  if (_isUnderstood) return TryInvoke(onComplete);
  SimpleWidget::Show(std::move(onComplete));
}

void SlideHint::OnSteered() {
  // Somebody may wait until it has come.
  bool isThere = Blend()->Value() >= 1;
  if (!isThere || std::exchange(_isUnderstood, true)) return;
  Hide({});
}

}  // namespace minigames::rhythm
