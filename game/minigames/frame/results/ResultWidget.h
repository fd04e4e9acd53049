#pragma once

#include "game/minigames/frame/results/ResultData.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace engine {
class Sprite;
}

namespace minigames::frame {

class ResultController;

class ResultWidgetView final : public SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  // A template, and where its copies go.
  Ref<ResultController> ControllerTemplate;
  Ref<RectTransform> ControllerRoot;
};

// Tells what a level has brought. It counts as shown only when all of that has been told.
class ResultWidget final : public SimpleWidget<ResultWidgetView> {
 public:
  ResultWidget(Ref<ResultWidgetView> view, Ref<ReadOnlyProperty<ResultData>> result, Ref<Sprite> scoreSprite);

  void Show(Callback onComplete) override;
  void Hide(Callback onComplete) override;

 private:
  void DropController();

  Ref<ReadOnlyProperty<ResultData>> _result;
  Ref<Sprite> _scoreSprite;
  Ref<ResultController> _controller;
};

}  // namespace minigames::frame
