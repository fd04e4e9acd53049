#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::frame {
class ProgressBar;
}

namespace minigames::flick {

class SwipesWidgetView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<frame::ProgressBar> ProgressBar;
};

// How many swipes are left.
class SwipesWidget final : public frame::SimpleWidget<SwipesWidgetView> {
 public:
  SwipesWidget(Ref<SwipesWidgetView> view, Ref<ReadOnlyProperty<int>> levelProgress,
               Ref<ReadOnlyProperty<int>> levelMax);

 private:
  void ShowSwipes(int progress, int max);
};

}  // namespace minigames::flick
