/*
 * Sizes the task panel for its goals, hands them to the spawner for their entries, and shows the
 * moves that are left as a number, a caption and a bar.
 */
#include "game/minigames/match3/goals/LevelTasksUi.h"

#include "engine/scene/Register.h"
#include "game/core/localization/Localize.h"

namespace match3 {

COMPONENT(LevelTasksUi)

void LevelTasksUi::Fields(engine::Fields& f) {
  f("TasksUiAnimation", TasksUiAnimation);
  f("UiTaskSpawner", UiTaskSpawner);
  f("UiBackground", UiBackground);
  f("TaskWidth", TaskWidth);
  f("UiStepCount", UiStepCount);
  f("UiStepCaption", UiStepCaption);
  f("UIStepProgress", UIStepProgress);
  f("TaskFxPool", TaskFxPool);
}

void LevelTasksUi::RegisterTasks(const TaskCounts& tasks) {
  MakeRoomFor(tasks.size());
  UiTaskSpawner->RegisterTasks(tasks);
}

void LevelTasksUi::MakeRoomFor(size_t tasks) {
  // The width is added to the present one, so each call widens the panel further and should name
  // only new entries: two at 118 add 236.
  UiBackground->SetSizeDelta(UiBackground->SizeDelta() + Vec2(tasks * TaskWidth, 0));
}

void LevelTasksUi::SetAvailableSteps(int steps, float rate) {
  UiStepCount->SetText(std::to_string(steps));
  UiStepCaption->SetText(Localize("{@mg_match3_moves}").With(steps));
  UIStepProgress->SetFillAmount(rate);
}

}  // namespace match3
