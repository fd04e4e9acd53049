/*
 * Connects the level's streams to the view: the share of tape left moves the bar, the level fills
 * the counter, and running out shakes the bar.
 */
#include "game/minigames/strap/screens/TapeWidget.h"

#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/frame/ending/LevelCounter.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"

namespace minigames::strap {

COMPONENT(TapeWidgetView)

void TapeWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("ProgressBar", ProgressBar);
  f("LevelCounter", LevelCounter);
}

TapeWidget::TapeWidget(Ref<TapeWidgetView> view, const Ctx& ctx) : SimpleWidget(std::move(view)) {
  AddTo(this, ctx.Left->Subscribe([this](float left) { _view->ProgressBar->SetProgress(left); }));
  // Level 0 is shown as 1.
  AddTo(this, ctx.Level->Subscribe([this](int level) { _view->LevelCounter->Fill(level + 1); }));
  AddTo(this, ctx.RanOut.Subscribe([this] { Shake(); }));
}

void TapeWidget::Shake() {
  constexpr float Duration = 0.35f;
  // Running out may be told again during a shake; completing the old one first keeps the bar's
  // scale from drifting.
  CompleteTweens(&_view->ProgressBar->GetTransform());
  PunchScale(_view->ProgressBar, {0.06f, 0.5f, 0}, Duration, 12);
}

}  // namespace minigames::strap
