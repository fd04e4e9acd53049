/*
 * Shows the moves and goals of the open level and writes changes back to it. Edits go through the
 * board's `Edit`, and its updates lead to `Refresh`, which makes new panels only when the goals'
 * types or their order have changed. The panels, `_types` and the level's tasks keep one order, so
 * an index means the same goal in all three.
 */
#include "game/minigames/match3earlier/editor/EditorTask.h"

#include "engine/base/ParseNumber.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "game/minigames/match3earlier/editor/NumberField.h"
#include "game/minigames/match3earlier/levels/FaultsOf.h"

namespace minigames::match3earlier {

COMPONENT(EditorTask)

void EditorTask::Fields(engine::Fields& f) {
  f("TaskSprites", TaskSprites);
  f("Steps", Steps);
  f("Tasks", Tasks);
  f("TaskTemplate", TaskTemplate);
  f("Add", Add);
  f("Choice", Choice);
  f("ChoiceTemplate", ChoiceTemplate);
}

void EditorTask::Init(Ref<LoadBoard> board) {
  _board = std::move(board);
  AddTo(this, Steps->Finished().Subscribe([this](auto& text) {
    SetNumber(text, [](auto& level, int number) { level.ListTask.MaximumNumberSteps = number; });
  }));
  AddTo(this, Add->Clicked().Subscribe(
                  [this] { Choice->Owner().IsActive() ? Choice->Owner().SetActive(false) : ShowChoice(); }));
  AddTo(this, _board->Updated().Subscribe([this] { Refresh(); }));
}

// Shared by the moves and the goals' counts, with `set` choosing where the number goes. Text that
// can't be parsed leaves the level alone, and a negative number becomes 0.
void EditorTask::SetNumber(const std::string& text, const std::function<void(BoardSettingsStaticData&, int)>& set) {
  _board->Edit([&](BoardSettingsStaticData& level) -> std::string_view {
    auto number = ParseNumber<int>(text);
    if (!number) return "That is no number";
    set(level, std::max(*number, 0));
    return "";
  });
}

void EditorTask::Refresh() {
  // Closed before anything else, even when no level is loaded, because the goals offered there may
  // no longer fit.
  Choice->Owner().SetActive(false);
  if (!_board->IsLoaded()) return;
  // These names bind by the order in which the fields of `ListTask` are declared, so that order
  // matters here.
  auto& [steps, tasks] = _board->Level()->ListTask;
  ShowIn(Steps, std::to_string(steps));

  // Panels stay as long as they can, as the designer may be about to write in one.
  std::vector<match3::TaskType> types;
  for (auto& task : tasks) types.push_back(task.TaskType);
  // Stores the new types and compares the old ones in one step. A changed count leaves the types
  // equal and the panels in place; taking the first of two goals away replaces both panels by one.
  if (std::exchange(_types, types) != types) {
    // The exchange empties `_panels` before the loop, so that the new panels are added from index
    // 0.
    for (auto& panel : std::exchange(_panels, {})) {
      // What was being written there is for a goal that may be gone.
      panel->Count->SetText("");
      panel->Owner().SetActive(false);
      panel->Owner().Destroy();
    }
    for (size_t i = 0; i < types.size(); ++i) AddPanel(i);
  }
  // There is a panel for each task here, since any difference in the types has just been settled.
  for (size_t i = 0; i < tasks.size(); ++i) ShowIn(_panels[i]->Count, std::to_string(tasks[i].Count));
}

// Needs `_types` to be up to date and the indexes to come in ascending order, as the panel goes to
// the end of `_panels`.
void EditorTask::AddPanel(size_t index) {
  auto panel = _panels.emplace_back(Instantiate(TaskTemplate, Tasks.Get()));
  auto type = _types[index];
  bool needsCount = NeedsCount(type);
  panel->Icon->SetSprite(TaskSprites->GetSpriteScale(type).Sprite);
  panel->Count->Owner().SetActive(needsCount);
  panel->All->Owner().SetActive(!needsCount);
  // Keeping the index is enough: when goals are added or removed, `Refresh` replaces the panels
  // along with their indexes. The subscription is tied to the panel and not to this object, so
  // that it doesn't outlast it.
  AddTo(panel, panel->Count->Finished().Subscribe([this, index](auto& text) {
    SetNumber(text, [&](auto& level, int number) { level.ListTask.Tasks.at(index).Count = number; });
  }));
  AddTo(panel, panel->Remove->Clicked().Subscribe([this, index] {
    _board->Edit([&](auto& level) {
      level.ListTask.Tasks.erase(level.ListTask.Tasks.begin() + index);
      return "";
    });
  }));
}

void EditorTask::ShowChoice() {
  if (!_board->IsLoaded()) return;
  // The choices of the last opening are cleared only now, as closing merely hides them.
  for (auto& choice : std::exchange(_choices, {})) {
    choice->Owner().SetActive(false);
    choice->Owner().Destroy();
  }
  for (auto& task : TaskSprites->Sprites) {
    if (std::ranges::count(_types, task.TaskType) > 0) continue;
    auto choice = _choices.emplace_back(Instantiate(ChoiceTemplate, Choice.Get()));
    choice->SetPicture(task.Sprite);
    AddTo(choice, choice->Button->Clicked().Subscribe([this, type = task.TaskType] { AddTask(type); }));
  }
  Choice->Owner().SetActive(true);
}

void EditorTask::AddTask(match3::TaskType type) {
  // A new goal starts at 0. `Edit` must have led to `Refresh` by the time it returns, because the
  // last panel is then taken to be the new goal's.
  _board->Edit([&](auto& level) {
    level.ListTask.Tasks.push_back({type, 0});
    return "";
  });
  // Its number is what comes next.
  if (NeedsCount(type)) _panels.back()->Count->Begin();
}

}  // namespace minigames::match3earlier
