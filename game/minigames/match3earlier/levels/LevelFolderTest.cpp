/*
 * Tests the folder on files made for the purpose: a level that is read and written back must keep
 * its text to the letter, and creating or deleting one must change both the list and the file.
 */
#include "game/minigames/match3earlier/levels/LevelFolder.h"

#include <gmock/gmock.h>

#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/test/TestLevels.h"

namespace minigames::match3earlier {

namespace {

using testing::ElementsAre;

TEST(EarlierMatch3LevelFolder, ALevelIsWrittenAsPeopleWriteIt) {
  // The first text has comments on top, one with a brace in it, and no gravity, as "Down" is left
  // out. Its goals take 72 characters and stay in one line. In the second, the onboarding steps
  // would take 146, more than the 110 allowed, so each gets its own line.
  const std::string texts[] = {
      R"(// All is here.
/* Also {this}. */
{
  "Moves": 20,
  "Goals": [{"TaskType": "Candy", "Count": 15}, {"TaskType": "Stucco", "Count": 0}],
  "Bag": "b c e0.5",
  "Board": [
    "_    .!  ",
    "bS2  .U1!"
  ]
}
)",
      R"({
  "Moves": 0,
  "Goals": [],
  "Bag": "",
  "Gravity": "Left",
  "Board": [
    "."
  ],
  "OnboardingData": [
    {"TypeOnboarding": "Swap", "FirstPiece": [0, 1], "SecondPiece": [0, 2]},
    {"TypeOnboarding": "Swap", "FirstPiece": [1, 1], "SecondPiece": [1, 2]}
  ],
  "IsHardLevel": true
}
)"};
  for (auto& text : texts) {
    TestGame game;
    TestLevels files;
    files.Write("levels/match3-earlier/01", text);
    LevelFolder folder;
    // Writes over the file it has just read, which is where the comment on top is taken from.
    folder.Write("levels/match3-earlier/01", *folder.Read("levels/match3-earlier/01"));
    EXPECT_EQ(files.Read("levels/match3-earlier/01"), text);
  }
}

TEST(EarlierMatch3LevelFolder, LevelsComeAndGoInTheirLists) {
  TestGame game;
  TestLevels files;
  // Not in the list and without a board, so it couldn't be read as a level. That it exists is
  // enough to make its number taken.
  files.Write("levels/match3-earlier/02", "{}");
  LevelFolder folder;
  auto listed = [&](auto list) { return folder.ReadList(list)->Levels; };

  // Nothing that is there is written over, listed or not.
  EXPECT_EQ(folder.CreateLevel(LevelFolder::Levels), "levels/match3-earlier/03");
  EXPECT_EQ(folder.CreateLevel(LevelFolder::TestLevels), "levels/match3-earlier/test/2");
  EXPECT_THAT(listed(LevelFolder::Levels), ElementsAre("levels/match3-earlier/01", "levels/match3-earlier/03"));
  auto level = folder.Read("levels/match3-earlier/03");
  EXPECT_EQ(level->ListPieceTypes.Size(), IntVec2(8, 12));
  EXPECT_EQ(level->ListTask.MaximumNumberSteps, 100);
  // One for each ordinary piece, from `TennisBall_1` to `Duckling_6`.
  EXPECT_EQ(level->ListUsePieces.size(), 6);

  folder.DeleteLevel(LevelFolder::Levels, "levels/match3-earlier/01");
  EXPECT_THAT(listed(LevelFolder::Levels), ElementsAre("levels/match3-earlier/03"));
  EXPECT_FALSE(files.Has("levels/match3-earlier/01"));
}

}  // namespace
}  // namespace minigames::match3earlier
