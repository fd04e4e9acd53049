#include "game/minigames/match3/goals/LevelTasksUi.h"

#include "engine/scene/Register.h"

namespace match3 {

COMPONENT(LevelTasksUi)

void LevelTasksUi::Fields(engine::Fields& f) {
  f("TasksUiAnimation", TasksUiAnimation);
  f("UiTaskSpawner", UiTaskSpawner);
  f("UiBackground", UiBackground);
  f("TaskWidth", TaskWidth);
  f("UiStepCount", UiStepCount);
  f("UIStepProgress", UIStepProgress);
  f("TaskFxPool", TaskFxPool);
}

void LevelTasksUi::RegisterTasks(const TaskCounts& tasks) {
  UiBackground->SetSizeDelta(UiBackground->SizeDelta() + Vec2(tasks.size() * TaskWidth, 0));
  UiTaskSpawner->RegisterTasks(tasks);
}

void LevelTasksUi::SetAvailableSteps(int steps, float rate) {
  UiStepCount->SetText(std::to_string(steps));
  UIStepProgress->SetFillAmount(rate);
}

}  // namespace match3
