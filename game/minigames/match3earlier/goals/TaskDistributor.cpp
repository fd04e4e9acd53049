/*
 * Makes the level's goals and its number of moves, and keeps the counts of both current. Goals
 * about the board are counted again from its cells when blockers change, while goals about pieces
 * go down by one for each piece destroyed. Plaster lies between: the level gives its number and
 * each one broken takes one off. EndGame and GoalsPanel follow the counts that are kept here.
 */
#include "game/minigames/match3earlier/goals/TaskDistributor.h"

#include "game/minigames/match3earlier/GlobalCtx.h"

namespace minigames::match3earlier {

using match3::TaskType;

TaskDistributor::TaskDistributor(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& settings = _ctx.Board->Settings();
  auto& channels = *_ctx.Channels;
  channels.AreCountsShown->Set(The<GlobalCtx>().IsTest->Value() || !settings.IsFirstLevelList);
  for (auto& [type, count] : settings.ListTask.Tasks) {
    if (type == TaskType::None) continue;
    // The level's number is ignored for these, as what lies on the board decides.
    bool isCounted = IsAboutBoard(type) && type != TaskType::Plaster;
    Follow(channels.ListTask.emplace_back(New<StateTask>(type, isCounted ? CountOnBoard(type) : count)));
  }
  CountMoves();
}

void TaskDistributor::CountMoves() {
  int moves = The<GlobalCtx>().MovesCount;
  auto& left = _ctx.Channels->CurrentStep;
  // The town's number comes first, and 0 or less means that it has none.
  left->Set(moves > 0 ? moves : _ctx.Board->Settings().ListTask.MaximumNumberSteps);
  AddTo(this, _ctx.Channels->Swapped->Subscribe([left] { left->Set(left->Value() - 1); }));
}

void TaskDistributor::Follow(const Ref<StateTask>& task) {
  auto& channels = *_ctx.Channels;
  auto recount = [this, task] { task->CurrentCount->Set(CountOnBoard(task->Type)); };
  // Asked before IsAboutBoard, or plaster would be recounted from the board and lose the number
  // that the level gave.
  if (task->Type == TaskType::Plaster) {
    FollowPlaster(task);
  } else if (task->Type == TaskType::Carpet) {
    AddTo(this, channels.RecalculateCarpets->Subscribe(recount));
  } else if (IsAboutBoard(task->Type)) {
    // Infection can spread, so this count may rise as well as fall.
    AddTo(this, Merge({channels.BlockerUpdated, channels.InfectionSpawned}).Subscribe(recount));
  } else {
    AddTo(this, _ctx.Destroyer->Destroyed().Subscribe([task](const Ref<GamePiece>& piece) {
      // It may go below 0, by which SpawnTargetPieces knows a piece that was one too many.
      if (GoalOf(piece->Type) == task->Type) task->CurrentCount->Set(task->CurrentCount->Value() - 1);
    }));
  }
}

// Of that, the level says how much is wanted.
void TaskDistributor::FollowPlaster(const Ref<StateTask>& task) {
  AddTo(this, _ctx.Channels->BlockerUpdated->Subscribe([task](const Ref<AbstractCellBlocker>& blocker) {
    if (blocker->LockCellType != LockCellType::Plaster_5) return;
    bool isGone = blocker->CurrentAttemptDestruction <= 0;
    // Takes off 1 if the plaster is gone and 0 if it was only hit. Listeners are told either way,
    // so the panel can answer to a hit that leaves the number as it was.
    task->CurrentCount->SetAndNotify(task->CurrentCount->Value() - isGone);
  }));
}

int TaskDistributor::CountOnBoard(TaskType type) const {
  int count = 0;
  for (IntVec2 cell : _ctx.Board->Coords()) {
    auto& blocker = _ctx.Board->GetBlocker(cell);
    auto kind = _ctx.Board->BlockerAt(cell);
    switch (type) {
      case TaskType::Carpet: {
        // Carpet may also lie under another blocker. Unlike the other goals, this one counts the
        // cells that still lack it.
        bool hasCarpet = kind == LockCellType::Carpet_4 || (blocker && blocker->Carpet);
        count += _ctx.Board->HasCell(cell) && !hasCarpet;
        break;
      }
      // Counts layers and not cells, so a tape of 2 and one of 1 make 3.
      case TaskType::Ribbon: count += kind == LockCellType::Tape_2 ? blocker->CurrentAttemptDestruction : 0; break;
      case TaskType::Infection: count += kind == LockCellType::Infected_3; break;
      case TaskType::Stucco: count += kind == LockCellType::Stucco_6; break;
      default: break;
    }
  }
  return count;
}

}  // namespace minigames::match3earlier
