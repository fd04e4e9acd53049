#pragma once

#include "game/minigames/frame/widgets/LevelProgressWidget.h"

namespace minigames::runner {

// How many boxes are on the tower. The bar is full with those that are enough, but the number goes on.
class BoxesWidget final : public frame::SimpleWidget<frame::LevelProgressWidgetView> {
 public:
  BoxesWidget(Ref<frame::LevelProgressWidgetView> view, const Ref<ReadOnlyProperty<int>>& boxes);
};

}  // namespace minigames::runner
