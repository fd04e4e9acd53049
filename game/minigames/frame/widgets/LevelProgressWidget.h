#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace minigames::frame {

class LevelCounter;
class ProgressBar;

// How far the player has come in a level, between the buttons at the top of the screen.
class LevelProgressWidgetView final : public SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<frame::ProgressBar> ProgressBar;
  // May be missing.
  Ref<frame::LevelCounter> LevelCounter;
};

class LevelProgressWidget final : public SimpleWidget<LevelProgressWidgetView> {
 public:
  // Follows a share from 0 to 1. A view with a place for the level's number needs the level, too, counted from 0.
  LevelProgressWidget(Ref<LevelProgressWidgetView> view, const Ref<ReadOnlyProperty<float>>& levelProgress,
                      const Ref<ReadOnlyProperty<int>>& level = {});
};

}  // namespace minigames::frame
