#include <gmock/gmock.h>

#include "game/minigames/match3/airplanes/AirplaneTargetSystem.h"
#include "game/minigames/match3/board/BoardEvents.h"
#include "game/minigames/match3/board/CellComps.h"
#include "game/minigames/match3/board/CellGrid.h"
#include "game/minigames/match3/config/TaskType.h"
#include "game/minigames/match3/test/TestBoard.h"

namespace match3 {

namespace {

// The columns that so many airplanes from the first cell are sent to; negative where it is about the cell itself.
std::vector<int> Ask(TestBoard& board, AirplaneTargetSystem& targets, int times) {
  std::vector<int> columns;
  while (times-- > 0) {
    auto target = targets.GetTargetCell({0, 0});
    Cell* cell = board.Board().CellOf(target);
    columns.push_back(cell ? cell->Position.x : -board.Board().World.GetComp<CellComp>(target).Coord.x);
  }
  return columns;
}

TEST(Match3AirplaneTargets, GoByWhatTheGoalsStillNeedAndTakeTurnsAmongEquals) {
  using testing::ElementsAre;
  TestBoard board({"c c b c e c 1 s"}, {.Goals = {{TaskType::Candy, 5}, {TaskType::Egg, 2}}});
  auto& world = board.Board().World;
  auto targets = AddTo(board.Game, New<AirplaneTargetSystem>(board.Parts(), AirplaneTargetSystem::Links()));
  auto gather = [&](TaskType type, int count) {
    while (count-- > 0) world.AddComp(AirplaneTaskDestroyEvent{type});
    targets->Run();
  };
  EXPECT_THAT(Ask(board, *targets, 4), ElementsAre(3, 4, 5, 1));

  // The last one of a goal goes first, unless it lies deep in stone.
  gather(TaskType::Egg, 1);
  EXPECT_THAT(Ask(board, *targets, 2), ElementsAre(4, 4));
  world.AddComp(board.Board().Grid.CellEntityAt({4, 0}), StoneMark{{3}});
  gather(TaskType::Candy, 5);
  EXPECT_THAT(Ask(board, *targets, 1), ElementsAre(6));

  world.AddComp(board.Board().Grid.CellEntityAt({7, 0}), WebMark{{2}});
  EXPECT_THAT(Ask(board, *targets, 1), ElementsAre(-7));
}

TEST(Match3AirplaneTargets, EachAirplaneCountsOnceAlsoWhenACubeMadeIt) {
  TestBoard board({"@ > c b e b s b"});
  int counted = 0;
  // Between the airplanes' turn and the deletion of their events, as a goal would.
  auto& world = board.Board().World;
  AddTo(board.Game, board.Channels().ActiveAirplane->Subscribe([&] {
    for (auto event : world.Filter<ChipDestroyedGameEvent>()) {
      auto gone = world.PeekComp<ChipDestroyedGameEvent>(event);
      if (gone.TaskType == TaskType::Airplane) counted += gone.Count.value_or(1);
    }
  }));
  board.Swipe({0, 0}, {1, 0});
  EXPECT_THAT(board.Settle(), testing::IsEmpty());
  EXPECT_EQ(counted, 3);
}

}  // namespace
}  // namespace match3
