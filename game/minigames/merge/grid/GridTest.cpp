/*
 * Checks the grid's bookkeeping, the order of its events and the search for the nearest cell. Each
 * grid test leads one grid through a series of steps, so an expectation builds on what was
 * inserted, moved or removed before it. Refusals are compared by their message, which tells which
 * of the checks has spoken. The search is followed by a predicate that writes down the cells it is
 * asked about.
 */
#include "engine/base/Failure.h"
#include "engine/test/TestGame.h"
#include "game/minigames/merge/grid/FindNearestOrNull.h"
#include "game/minigames/merge/grid/SimpleGridLogic.h"

namespace minigames::merge {

namespace {

using testing::ElementsAre;

// What the call is refused with.
template <class Call>
std::string RefusalOf(Call call) {
  // Only InvalidOperation counts as a refusal; anything else that is thrown goes on up to the
  // test.
  try {
    call();
  } catch (const InvalidOperation& refusal) {
    return refusal.what();
  }
  return "";
}

}  // namespace

TEST(SimpleGridLogic, AnItemHoldsAllItsCellsUntilItLeaves) {
  TestGame game;
  auto grid = New<SimpleGridLogic>(IntVec2(4, 3));
  SimpleGridItem large{.Id = 1, .Size = {2, 2}}, wide{.Id = 2, .Size = {2, 1}};

  // Two columns from x = 3 would need column 4, but the last one is 3.
  EXPECT_EQ(RefusalOf([&] { grid->Insert(large, {3, 0}); }), "Invalid coordinate");
  EXPECT_EQ(RefusalOf([&] { grid->Insert(large, {-1, 0}); }), "Invalid coordinate");
  grid->Insert(large, {2, 1});
  // There is room for it at (0, 0), so this shows that being there already is checked first.
  EXPECT_EQ(RefusalOf([&] { grid->Insert(large, {0, 0}); }), "Item already added");
  // Its second cell would be (2, 1), which the large one holds.
  EXPECT_EQ(RefusalOf([&] { grid->Insert(wide, {1, 1}); }), "Invalid coordinate");
  EXPECT_THAT(grid->Items(), ElementsAre(large, large, large, large));
  EXPECT_EQ(grid->ItemsCount(), 1);

  // Onto one of its own cells.
  grid->Insert(wide, {0, 0});
  grid->Move(wide, {1, 0});
  EXPECT_EQ(grid->Get({0, 0}), std::nullopt);
  EXPECT_EQ(grid->Get({2, 0}), wide);
  EXPECT_EQ(RefusalOf([&] { grid->Move(wide, {1, 1}); }), "Can't move item");
  EXPECT_EQ(grid->CoordOf(wide), IntVec2(1, 0));
  // Only the wide item lies in (1, 0) to (3, 0), and it is named as leaving; a second row brings
  // in the large one, which stays.
  EXPECT_TRUE(grid->IsAreaFree({1, 0}, {3, 1}, {wide}));
  EXPECT_FALSE(grid->IsAreaFree({1, 0}, {3, 2}, {wide}));

  EXPECT_EQ(RefusalOf([&] { grid->Swap(wide, large); }), "Can't swap items of different sizes");
  grid->Remove(large);
  EXPECT_EQ(RefusalOf([&] { grid->Remove(large); }), "Item not found");
  EXPECT_EQ(grid->CellsCount(), 2);
}

TEST(SimpleGridLogic, TellsWhatChanges) {
  TestGame game;
  auto grid = New<SimpleGridLogic>(IntVec2(3, 3));
  std::vector<std::string> heard;
  AddTo(game, grid->ObserveInsert().Subscribe([&](auto& e) { heard.push_back(fmt::format("insert {}", e.Item.Id)); }));
  AddTo(game, grid->ObserveMove().Subscribe([&](auto& e) {
    heard.push_back(fmt::format("{} from row {} to {}", e.Item.Id, e.OldCoord.y, e.NewCoord.y));
  }));
  AddTo(game, grid->ObserveSwap().Subscribe([&](auto& e) {
    heard.push_back(fmt::format("{} to row {}, {} to {}", e.Item1.Id, e.NewCoord1.y, e.Item2.Id, e.NewCoord2.y));
  }));
  AddTo(game, grid->ObserveClear().Subscribe([&] { heard.emplace_back("clear"); }));
  AddTo(game, grid->ObserveItemsCountChanged().Subscribe(
                  [&](int count) { heard.push_back(fmt::format("{} items", count)); }));

  grid->Insert({.Id = 5}, {0, 0});
  grid->Insert({.Id = 6}, {0, 1});
  grid->Swap({.Id = 5}, {.Id = 6});
  grid->Move({.Id = 5}, {0, 2});
  grid->Clear();
  grid->Clear();

  // A count follows each insert, but no swap or move, as these don't change it. The second clear
  // has nothing to take away and so brings no count.
  EXPECT_THAT(heard, ElementsAre("insert 5", "1 items", "insert 6", "2 items", "5 to row 1, 6 to 0",
                                 "5 from row 1 to 2", "clear", "0 items", "clear"));
}

TEST(FindNearestOrNull, GoesOutwardRingByRing) {
  std::vector<IntVec2> visited;
  auto visit = [&](IntVec2 cell) {
    visited.push_back(cell);
    return false;
  };

  EXPECT_EQ(FindNearestOrNull({3, 3}, {0, 0}, visit), std::nullopt);
  // Around this corner just three cells of ring 1 are on the board, and five of ring 2.
  EXPECT_THAT(visited, ElementsAre(IntVec2(0, 0), IntVec2(0, 1), IntVec2(1, 0), IntVec2(1, 1), IntVec2(0, 2),
                                   IntVec2(2, 0), IntVec2(1, 2), IntVec2(2, 1), IntVec2(2, 2)));
  visited.clear();
  EXPECT_EQ(FindNearestOrNull({9, 9}, {4, 4}, [&](IntVec2 cell) { return visit(cell) || cell == IntVec2(4, 6); }),
            IntVec2(4, 6));
  // The start, the 8 cells of ring 1, and the one straight above in ring 2.
  EXPECT_EQ(visited.size(), 10);
  // A start off the board finds nothing, even though every cell would suit.
  EXPECT_EQ(FindNearestOrNull({3, 3}, {3, 0}, [](IntVec2) { return true; }), std::nullopt);
}

}  // namespace minigames::merge
