/*
 * Plays each result with a fresh copy of the controller template. Show sets the copy up, lets the
 * view come in and then starts the timeline, whose end completes the showing; Hide destroys the
 * copy after the view has gone.
 */
#include "game/minigames/frame/results/ResultWidget.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/frame/results/ResultController.h"

namespace minigames::frame {

COMPONENT(ResultWidgetView)

void ResultWidgetView::Fields(engine::Fields& f) {
  SimpleWidgetView::Fields(f);
  f("ControllerTemplate", ControllerTemplate);
  f("ControllerRoot", ControllerRoot);
}

ResultWidget::ResultWidget(Ref<ResultWidgetView> view, Ref<ReadOnlyProperty<ResultData>> result,
                           Ref<Sprite> scoreSprite)
    : SimpleWidget(std::move(view)), _result(std::move(result)), _scoreSprite(std::move(scoreSprite)) {}

void ResultWidget::Show(Callback onComplete) {
  // A new Show may come before a Hide has ended, with the last copy still there.
  DropController();
  _controller = Instantiate(_view->ControllerTemplate, _view->ControllerRoot.Get());
  _controller->Setup(_result->Value(), _scoreSprite);
  // Stays inactive until the view has come in, just before Play.
  _controller->Owner().SetActive(false);
  AddTo(this, _controller->AnimationDone().First().Subscribe(std::move(onComplete)));
  _view->PlayShowTween(OnBehalfOf(this, [this] {
    _controller->Owner().SetActive(true);
    _controller->Play();
  }));
}

void ResultWidget::Hide(Callback onComplete) {
  _view->PlayHideTween(OnBehalfOf(this, [this, onComplete] {
    DropController();
    TryInvoke(onComplete);
  }));
}

void ResultWidget::DropController() {
  // The member is emptied first, so a second call does nothing.
  if (auto controller = std::exchange(_controller, nullptr)) controller->Owner().Destroy();
}

}  // namespace minigames::frame
