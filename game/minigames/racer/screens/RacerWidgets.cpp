/*
 * Connects the sheet and the progress display with the state of the game. Strokes go to a command,
 * and new progress moves a bar and two heads. The widgets subscribe in their constructors and tie
 * the subscriptions to themselves with `AddTo`. The sheet accepts strokes from the end of `Show`
 * until `Hide` begins.
 */
#include "game/minigames/racer/screens/RacerWidgets.h"

#include "engine/scene/Register.h"
#include "game/minigames/frame/widgets/elements/ProgressBar.h"

namespace minigames::racer {

COMPONENT(DrawCanvasWidgetView)
COMPONENT(RaceProgressWidgetView)
COMPONENT(DrawToStartWidgetView)

using frame::GameState;

void DrawCanvasWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("Drawing", Drawing);
}

DrawCanvasWidget::DrawCanvasWidget(Ref<DrawCanvasWidgetView> view, const Ref<Command<std::vector<Vec2>>>& drawComplete,
                                   const Ref<ReadOnlyProperty<GameState>>& gameState)
    : SimpleWidget(std::move(view)) {
  // Captures the command by value, because the parameter is a reference that may be gone when a
  // stroke arrives.
  AddTo(this, _view->Drawing->DrawComplete().Subscribe(
                  [drawComplete](const std::vector<Vec2>& stroke) { drawComplete->Execute(stroke); }));
  AddTo(this, gameState->Subscribe([this](GameState state) {
    // Drops a half-drawn line but doesn't forbid drawing.
    if (state == GameState::GameOver) _view->Drawing->ResetPoints();
  }));
}

void DrawCanvasWidget::Show(Callback onComplete) {
  SimpleWidget::Show([this, onComplete = std::move(onComplete)] {
    // The widget may have been disposed before showing was over. The caller's callback runs all
    // the same.
    if (!IsDisposed()) _view->Drawing->SetAllowDrawing(true);
    if (onComplete) onComplete();
  });
}

void DrawCanvasWidget::Hide(Callback onComplete) {
  // Comes first and also drops an unfinished line, so that none is completed while the sheet goes
  // away.
  _view->Drawing->SetAllowDrawing(false);
  SimpleWidget::Hide(std::move(onComplete));
}

void RaceProgressWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("ProgressBar", ProgressBar);
  f("Player", Player);
  f("Bot", Bot);
}

void RaceProgressWidgetView::SetProgress(const RideProgress& progress) {
  ProgressBar->SetProgress(progress.Player);
  float width = ProgressBar->WidthReferenceRect->Size().x;
  // A share of 0.25 on a width of 400 puts a head at x = 100. Clamping keeps it on the bar when a
  // share lies outside 0 to 1.
  for (auto [head, share] : {std::pair(Player, progress.Player), std::pair(Bot, progress.Bot)}) {
    head->SetAnchoredPosition({std::clamp(share, 0.0f, 1.0f) * width, head->AnchoredPosition().y});
  }
}

RaceProgressWidget::RaceProgressWidget(Ref<RaceProgressWidgetView> view,
                                       const Ref<ReadOnlyProperty<RideProgress>>& progress)
    : SimpleWidget(std::move(view)) {
  AddTo(this, progress->Subscribe([this](const RideProgress& now) { _view->SetProgress(now); }));
}

void DrawToStartWidgetView::Fields(engine::Fields& f) {
  AlphaWidgetView::Fields(f);
  f("FadeGroup", FadeGroup);
}

}  // namespace minigames::racer
