#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::frame {

class ProgressBar;

// How far the player has come in a level, between the buttons at the top of the screen.
class LevelProgressWidgetView final : public SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<frame::ProgressBar> ProgressBar;
};

class LevelProgressWidget final : public SimpleWidget<LevelProgressWidgetView> {
 public:
  // Follows a share from 0 to 1.
  LevelProgressWidget(Ref<LevelProgressWidgetView> view, const Ref<ReadOnlyProperty<float>>& levelProgress);
};

}  // namespace minigames::frame
