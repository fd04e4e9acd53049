/*
 * Tests the written form of levels from end to end: that a full level survives reading and
 * writing, that text which can't be read is reported with its place, and that unfinished levels
 * load but have their faults named. `FileOf` makes a file around a board and `LevelOf` reads it.
 * The last test runs the same checks over the levels that the game lists.
 */
#include "game/minigames/match3earlier/levels/LevelFile.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/data/Records.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/levels/FaultsOf.h"

namespace minigames::match3earlier {

namespace {

using match3::LockCode;
using match3::TaskType;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;
using testing::ThrowsMessage;

// Everything but the board is in order here, so a fault that a test finds comes from its rows.
LevelFile FileOf(std::vector<std::string> rows) {
  return {.Moves = 5, .Goals = {{TaskType::Candy, 3}}, .Bag = "b c2 e0.5", .Rows = std::move(rows)};
}

// Goes through JSON, so `Fields` is tested along with `Read`. The name given here is the one that
// error messages begin with.
Ref<BoardSettingsStaticData> LevelOf(const LevelFile& file) {
  return LevelFile::Read({"levels/one.json", ToJson(file)});
}

TEST(EarlierMatch3LevelFile, HoldsAllThatCanBeInALevelAndIsWrittenBackAsItWas) {
  TestGame game;
  // Cells are padded to equal widths, as `Of` writes them; otherwise the comparison of texts at
  // the end would fail.
  auto file = FileOf({"bS3!   _      .]a   ", "2T1    CU2!   F]b<  ", "EK     BI[a[b _!    "});
  file.OnboardingData = {{TypeOnboarding::Swap, IntVec2(0, 1), IntVec2(0, 2)}, {TypeOnboarding::None}};
  // These values must differ from the defaults. `Of` would leave out a usual one, and the texts
  // would no longer be the same.
  file.OnboardingStartNumber = 4;
  file.CanEnableCloseButton = false;
  file.AmountOfEnergyPerLevel = 0;
  auto level = LevelOf(file);

  // The bottom row is y = 0, so "2T1" in the middle row is {0, 1} and "bS3!" in the top one is {0,
  // 2}.
  EXPECT_EQ(level->ListPieceTypes.At({0, 1}), PieceType::Nut_block_2hp_18);
  EXPECT_EQ(level->ListPieceTypes.At({2, 1}), PieceType::CinemaClapperboard_block_16);
  EXPECT_EQ(level->StartingLockCellMap.At({0, 2}), LockCode::Stone3);
  // Found in the order of reading, from the bottom row up: "_!", "CU2!", "bS3!".
  EXPECT_THAT(level->SpawnPoints, ElementsAre(IntVec2(2, 0), IntVec2(1, 1), IntVec2(0, 2)));
  EXPECT_THAT(level->StartingObstacles, ElementsAre(IntVec2(2, 0), IntVec2(1, 2)));
  // Both portals start at "BI[a[b". The first has no sign for its side, the second has '<'.
  EXPECT_THAT(level->Teleports, ElementsAre(Teleport{{1, 0}, {2, 2}}, Teleport{{1, 0}, {2, 1}, Directions::Left}));
  EXPECT_EQ(level->ListUsePieces.at(2), (DropChance{PieceType::Egg_3, 0.5}));
  EXPECT_EQ(ToJsonText(LevelFile::Of(*level)), ToJsonText(file));
}

TEST(EarlierMatch3LevelFile, SaysWhereItCannotBeUnderstood) {
  TestGame game;
  auto badBag = FileOf({"b"});
  // The board in the test above takes 'C' as a piece, but it isn't an ordinary one, and only those
  // may be in the bag.
  badBag.Bag = "b C";
  const std::pair<LevelFile, std::string> cases[] = {
      {FileOf({"b b", "b x"}), "row 2, column 2: 'x' begins with no piece"},
      {FileOf({"bS4"}), "row 1, column 1: 'S4' is no mark"},
      {FileOf({"bS1T1"}), "row 1, column 1: there are two blockers"},
      {FileOf({"b]a b]a"}), "row 1, column 2: ']a' is there twice"},
      {FileOf({"b b", "b"}), "row 2 has 1 cells in place of 2"},
      {FileOf({}), "there is no board"},
      {badBag, "'C' can't be in the bag"},
  };
  for (auto& [file, why] : cases) {
    EXPECT_THAT([&] { LevelOf(file); }, ThrowsMessage<BadData>(HasSubstr("levels/one.json: " + why)));
  }
}

TEST(EarlierMatch3LevelFile, AHalfDoneLevelIsKeptAndSaysWhatIsMissing) {
  TestGame game;
  // Only the first fault is compared; an empty text stands for none. In the last board a piece
  // leaves portal a at {1, 4}, falls to {1, 3}, goes through b to {1, 1} and falls to {1, 0},
  // where a begins again.
  const std::pair<std::vector<std::string>, std::string> cases[] = {
      {{"b", "b"}, ""},
      {{"_ b", "b b"}, ""},
      {{"_", "b"}, "pieces can come in nowhere"},
      {{"b _!"}, "pieces come into a hole"},
      {{"b b]a", "b[a b"}, ""},
      {{"b", "b[a"}, "row 2, column 1: the portal leads nowhere"},
      {{"b", "b]a"}, "row 2, column 1: nothing leads into the portal"},
      {{"b[a b]a", "b   b"}, "row 1, column 1: pieces fall past the portal"},
      {{"b b]a", "b b[b", "_ _", "b b]b", "b b[a"}, "row 5, column 2: the portal leads into a loop"},
  };
  for (auto& [rows, fault] : cases) {
    auto faults = FaultsOf(*LevelOf(FileOf(rows)));
    EXPECT_EQ(faults.empty() ? "" : faults.front(), fault) << testing::PrintToString(rows);
  }

  // Stucco isn't reported although its count is 0, too, as that goal is about what lies on the
  // board.
  LevelFile blank{.Goals = {{TaskType::Candy, 0}, {TaskType::Stucco, 0}}, .Rows = {"b"}};
  EXPECT_THAT(FaultsOf(*LevelOf(blank)),
              ElementsAre("there are no moves", "the goal Candy asks for nothing", "no piece comes in"));
}

TEST(EarlierMatch3LevelFile, AllListedLevelsCanBePlayed) {
  TestGame game;
  for (auto key : {"config/match3-earlier/Levels", "config/match3-earlier/TestLevels"}) {
    auto list = The<Assets>().Load<LevelsBoardStaticData>(key);
    for (int index = 0; index < list->Length(); ++index) {
      EXPECT_THAT(FaultsOf(*list->At(index)), IsEmpty()) << list->Levels[index];
    }
    // An index just past the end starts over with the first level.
    EXPECT_EQ(list->At(list->Length()), list->At(0));
  }
}

}  // namespace
}  // namespace minigames::match3earlier
