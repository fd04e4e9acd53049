/*
 * Checks the reading of levels from end to end: a `LevelFile` is built in memory, turned into JSON
 * and read as a file's data would be. One test compares a crowded board with the level made of it,
 * one spoils a valid file in a single way per case and expects the message, and one reads the
 * levels that two lists name. Expected coordinates count from the bottom left, while rows in files
 * and messages count from the top.
 */
#include "game/minigames/match3/levels/LevelFile.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/data/Records.h"
#include "engine/math/Vector.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3/config/PieceType.h"
#include "game/minigames/match3/config/TaskType.h"

namespace match3 {

namespace {

using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

LevelFile FileOf(std::vector<std::string> rows) {
  // Moves, goal and bag are valid here, so a case is refused only for what it brings itself.
  return {.Moves = 5, .Goals = {{TaskType::Candy, 3}}, .Bag = "b c2", .Rows = std::move(rows)};
}

Ref<LevelConfig> LevelOf(const LevelFile& file) { return LevelFile::Read({"levels/one.json", ToJson(file)}); }

TEST(Match3LevelFile, HoldsAllThatCanBeOnABoard) {
  TestGame game;
  auto file = FileOf({"bS3! _ .]a", "2T1 CU2! @W2", "EK[a >I _"});
  // A goal about what lies on the board may be 0, unlike one that is gathered.
  file.Goals.push_back({TaskType::Stucco, 0});
  auto level = LevelOf(file);

  // A token's first character gives the code by its place in `Pieces`: `2` is at 18, `C` at 14 and
  // `E` at 12.
  EXPECT_EQ(level->PieceTypes.At({0, 1}), LegacyPieceType::Nut_block_2hp_18);
  EXPECT_EQ(level->PieceTypes.At({1, 1}), LegacyPieceType::Canister_block_14);
  EXPECT_EQ(level->PieceTypes.At({0, 0}), LegacyPieceType::Extra_egg_12);
  using enum LockCode;
  const std::pair<IntVec2, LockCode> locks[] = {{{0, 2}, Stone3}, {{0, 1}, Tape1},  {{1, 1}, Stucco2},
                                                {{2, 1}, Web2},   {{0, 0}, Carpet}, {{1, 0}, Infection}};
  for (auto& [coord, lock] : locks) EXPECT_EQ(level->LockCellMap.At(coord), lock) << coord.x << ", " << coord.y;
  // Cells are read from the bottom row up, so {1, 1} comes before {0, 2}.
  EXPECT_THAT(level->SpawnPoints, ElementsAre(IntVec2(1, 1), IntVec2(0, 2)));
  EXPECT_THAT(level->StartingObstaclePosition, ElementsAre(IntVec2(2, 0), IntVec2(1, 2)));
  EXPECT_THAT(level->Teleports, ElementsAre(Teleport{{0, 0}, {2, 2}}));
  // The bag `b c2` fills places 1 and 2; the other ordinary pieces keep a weight of 0.
  EXPECT_THAT(level->DropChance, ElementsAre(0, 1, 2, 0, 0, 0, 0));
  EXPECT_EQ(level->TaskConfig.Tasks, file.Goals);
}

TEST(Match3LevelFile, RefusesWhatCannotWorkAndSaysWhere) {
  TestGame game;
  auto changed = [](auto change) {
    auto file = FileOf({"b"});
    change(file);
    return file;
  };
  // In the loop with the stone, the spawner above can't fill what lies below the stone. Chips from
  // the right column may slide into that gap and fall to where the portal begins, which brings
  // them round again.
  const std::pair<LevelFile, std::string> cases[] = {
      {FileOf({"b b", "b _!"}), "row 2, column 2: nothing can be on a hole"},
      {FileOf({"b x"}), "row 1, column 2: 'x' begins with no piece"},
      {FileOf({"bS4"}), "row 1, column 1: 'S4' is no mark"},
      {FileOf({"bS1T1"}), "row 1, column 1: there are two obstacles"},
      {FileOf({"b b", "b"}), "row 2 has 1 cells"},
      {FileOf({"b[a"}), "row 1, column 1: the portal a has only one end"},
      {FileOf({"b]b b]a", "b[a b[b"}), "row 2, column 1: the portal leads into a loop"},
      {FileOf({"_ b]a", "b b", "b[a b"}), "row 3, column 1: the portal leads into a loop"},
      {FileOf({"b! b]a", "bS1 b", "b b", "b[a b"}), "row 4, column 1: the portal leads into a loop"},
      {FileOf({"b[a b]a", "b b"}), "row 1, column 1: chips fall past the portal"},
      {changed([](auto& file) { file.Goals.push_back({TaskType::Candy, 1}); }), "the goal Candy is there twice"},
      {changed([](auto& file) { file.Goals[0].Count = 0; }), "the goal Candy can't be 0"},
      {changed([](auto& file) { file.Goals[0].TaskType = TaskType::Plaster; }),
       "the goal Plaster is counted by nothing"},
      {changed([](auto& file) { file.Bag = " "; }), "the bag needs two kinds"},
      {changed([](auto& file) { file.Bag = "b2 C"; }), "the bag needs two kinds"},
      {changed([](auto& file) { file.Bag = "-3"; }), "the bag needs two kinds"},
      {changed([](auto& file) { file.Bag = "b c-1"; }), "'c-1' can't be in the bag"},
  };
  for (auto& [file, why] : cases) {
    EXPECT_THAT([&] { LevelOf(file); }, ThrowsMessage<BadData>(HasSubstr("levels/one.json: " + why)));
  }
}

TEST(Match3LevelFile, AllListedLevelsCanBeRead) {
  TestGame game;
  for (auto key : {"config/match3/Levels", "config/match3/TestLevels"}) {
    auto list = The<Assets>().Load<LevelsListConfig>(key);
    // Numbers begin at 1. An empty key in a list fails here too, as `Find` gives nothing for it.
    for (int number = 1; number <= int(list->Levels.size()); ++number) EXPECT_TRUE(list->Find(number)) << number;
  }
}

}  // namespace
}  // namespace match3
