#pragma once

#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/text/Text.h"
#include "game/minigames/match3/goals/LevelTasksUiAnimation.h"
#include "game/minigames/match3/goals/LevelTasksUiTaskSpawner.h"

namespace match3 {

// The panel above the board: the moves that are left, and the goals.
class LevelTasksUi final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void RegisterTasks(const TaskCounts& tasks);
  // The panel grows by so many entries.
  void MakeRoomFor(size_t tasks);
  // With their share of all.
  void SetAvailableSteps(int steps, float rate);

  Ref<LevelTasksUiAnimation> TasksUiAnimation;
  Ref<LevelTasksUiTaskSpawner> UiTaskSpawner;
  Ref<RectTransform> UiBackground;
  float TaskWidth = 118;
  Ref<Text> UiStepCount;
  // The word for so many moves.
  Ref<Text> UiStepCaption;
  Ref<Image> UIStepProgress;
  // Chips fly below this one, over the panel.
  Ref<Transform> TaskFxPool;
};

}  // namespace match3
