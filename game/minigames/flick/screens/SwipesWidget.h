/*
 * Shows the swipes left on the view of the level progress, counting down where the property it
 * reads counts up.
 */
#pragma once

#include "game/minigames/frame/widgets/LevelProgressWidget.h"

namespace minigames::flick {

// How many swipes are left.
class SwipesWidget final : public frame::SimpleWidget<frame::LevelProgressWidgetView> {
 public:
  SwipesWidget(Ref<frame::LevelProgressWidgetView> view, Ref<ReadOnlyProperty<int>> levelProgress,
               Ref<ReadOnlyProperty<int>> levelMax);

 private:
  void ShowSwipes(int progress, int max);
};

}  // namespace minigames::flick
