#pragma once

#include "game/minigames/match3/config/ListTaskSpritesStaticData.h"
#include "game/minigames/match3/goals/LevelTasksUiTask.h"

namespace match3 {

// Goals with a number each, in the level's order.
using TaskCounts = tsl::ordered_map<TaskType, int>;

// The row of goals on the panel.
class LevelTasksUiTaskSpawner final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void RegisterTasks(const TaskCounts& tasks);
  LevelTasksUiTask& GetOrCreateTask(TaskType type);
  // One more entry, which is its caller's to find again.
  Ref<LevelTasksUiTask> AddTask(TaskType type);

  void UpdateCount(TaskType type, int count) { GetOrCreateTask(type).SetCount(count, true); }
  void EraseCount(TaskType type, int count) {
    UpdateCount(type, std::max(0, GetOrCreateTask(type).CountVal() - count));
  }

  // Where its picture is, in pixels.
  Vec2 GetUiTaskPos(TaskType type) { return GetOrCreateTask(type).Icon->GetTransform().Position(); }
  const Ref<Sprite>& GetSprite(TaskType type) const { return TaskSprites->GetSpriteScale(type).Sprite; }

  Ref<LevelTasksUiTask> UiTaskTemplate;
  Ref<ListTaskSpritesStaticData> TaskSprites;

 private:
  std::map<TaskType, Ref<LevelTasksUiTask>> _cache;
};

}  // namespace match3
