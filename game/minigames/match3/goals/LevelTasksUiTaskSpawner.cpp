/*
 * Keeps one cached panel entry for each task type and makes it from the template when it is first
 * asked for. Starting numbers are set without a pulse, and later progress reaches the same entries
 * through the same lookup.
 */
#include "game/minigames/match3/goals/LevelTasksUiTaskSpawner.h"

#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"

namespace match3 {

COMPONENT(LevelTasksUiTaskSpawner)

void LevelTasksUiTaskSpawner::Fields(engine::Fields& f) {
  f("UiTaskTemplate", UiTaskTemplate);
  f("TaskSprites", TaskSprites);
}

void LevelTasksUiTaskSpawner::RegisterTasks(const TaskCounts& tasks) {
  for (auto [type, count] : tasks) GetOrCreateTask(type).SetCount(count, false);
}

LevelTasksUiTask& LevelTasksUiTaskSpawner::GetOrCreateTask(TaskType type) {
  // The lookup inserts an empty reference for a new type, and the next line fills it in place
  // through `task`.
  auto& task = _cache[type];
  if (!task) task = AddTask(type);
  return *task;
}

Ref<LevelTasksUiTask> LevelTasksUiTaskSpawner::AddTask(TaskType type) {
  auto& picture = TaskSprites->GetSpriteScale(type);
  auto task = Instantiate(UiTaskTemplate, &GetTransform());
  task->SetIcon(picture.Sprite, picture.Scale);
  return task;
}

}  // namespace match3
