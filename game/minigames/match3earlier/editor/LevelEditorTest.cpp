/*
 * Takes the part of a designer: taps, strokes and typing go in through the screen, and what comes
 * out is read from the level files, the panels and the board. Each test starts with the editor
 * scene open on the test levels. Many steps then run the game for a second, because LoadBoard
 * saves and reads on a timer of half a second.
 */
#include "game/minigames/match3earlier/editor/LevelEditor.h"

#include <gmock/gmock.h>

#include "engine/assets/SceneLoader.h"
#include "engine/draw/Screen.h"
#include "engine/input/Typing.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/match3earlier/root/EntryPoint.h"
#include "game/minigames/match3earlier/test/TestLevels.h"

namespace minigames::match3earlier {

namespace {

using testing::HasSubstr;

struct LevelEditorTest : testing::Test {
  // The members are there before this body runs, so the game and its files are ready when the
  // scene loads.
  LevelEditorTest() { Open(); }

  void Open() {
    The<Screen>().SetSize({1280, 720});
    The<SceneLoader>().Load("LevelEditor");
    Game.Run(0.2f);
    Editor = The<World>().Find<LevelEditor>();
  }

  // Corners 0 and 2 lie opposite each other, so half their sum is the middle.
  void Tap(const Ref<Component>& thing) {
    auto corners = RectOf(*thing).WorldCorners();
    Game.Tap(Vec2(corners[0] + corners[2]) * 0.5f);
  }
  void TapCell(IntVec2 cell) { Game.Tap(Editor->Area->OnScreen(cell)); }
  void Write(const Ref<TextField>& field, std::string text) {
    Tap(field);
    WriteHere(std::move(text));
  }
  void WriteHere(std::string text) {
    The<Typing>().Write(std::move(text));
    The<Typing>().Press(EditKey::Enter);
    Game.Frame();
  }
  // Leaves the new goal's count open for typing, which is why WriteHere can follow without a tap
  // on a field.
  void AddGoal(int index) {
    Tap(Editor->Task->Add);
    Game.Frame();
    Tap(Editor->Task->Choice->Child(index).Owner().GetComponent<ToolButton>());
  }
  Ref<ToolButton> Child(const Ref<RectTransform>& section, int index) {
    return section->Child(index).Owner().GetComponent<ToolButton>();
  }

  TestGame Game;
  TestLevels Files;
  Ref<LevelEditor> Editor;
};

}  // namespace

TEST_F(LevelEditorTest, ADesignerMakesALevelPlaysItAndFindsItAgain) {
  const std::string key = "levels/match3-earlier/02";
  auto& tools = *Editor->Elements;
  Tap(Editor->Levels->CreateLevel);
  Write(Editor->Level->Width, "4");
  Write(Editor->Level->Height, "3");
  // A new level has no goal yet, and a single fault is enough to switch Play off.
  EXPECT_FALSE(Editor->Level->Play->Interactable());
  EXPECT_THAT(Editor->Level->Faults->GetText(), HasSubstr("There is no goal"));

  // Holes are cut in one stroke.
  Tap(tools.RemoveTile);
  // The stroke goes from column 0 to column 2, and column 1 in between must become a hole as well.
  // Row 0 is the last line of the board in the file.
  Game.Press(Editor->Area->OnScreen({0, 0}));
  Game.Move(Editor->Area->OnScreen({2, 0}));
  Game.Release();
  Tap(tools.CleanUpPiece);
  Tap(Child(tools.OtherPieces, 2));
  TapCell({3, 2});
  Tap(Child(tools.Blockers, 2));
  TapCell({3, 2});
  Tap(tools.PortalIn);
  TapCell({1, 1});
  Tap(tools.PortalsOut.at(1));
  TapCell({3, 0});
  Write(tools.UsedPieces->Child(2).Owner().GetComponent<EditorPreviewPiece>()->Chance, "0.5");

  AddGoal(1);
  WriteHere("15");
  Write(Editor->Task->Steps, "20");
  // Nobody asks for a save here: the timer of LoadBoard has to write the file within this second.
  Game.Run(1);
  EXPECT_EQ(Files.Read(key), R"({
  "Moves": 20,
  "Goals": [{"TaskType": "Candy", "Count": 15}],
  "Bag": "b c0.5 e s p d",
  "Board": [
    ".    .    .    *S2 ",
    ".    .[a  .    .   ",
    "_    _    _    .]a<"
  ],
  "OnboardingData": []
}
)");

  Tap(Editor->Level->Play);
  Game.Run(1);
  EXPECT_EQ(The<World>().Find<EntryPoint>()->RunningLevel()->Parts().Board->Size(), IntVec2(4, 3));
  Tap(The<World>().Find<EntryPoint>()->CloseButton);
  Game.Run(1);
  // The editor scene was left and loaded again, so the editor is looked up anew instead of taken
  // from the fixture.
  EXPECT_EQ(The<World>().Find<LevelEditor>()->Board()->Key(), key);

  // After a restart only the remembered key can tell which level was open, and only the file what
  // was in it.
  Game.Restart();
  Files.Use();
  Open();
  EXPECT_EQ(Editor->Board()->Key(), key);
  EXPECT_EQ(Editor->Board()->Level()->ListTask.MaximumNumberSteps, 20);
}

TEST_F(LevelEditorTest, WhoTakesSomethingBackInTheFileIsRight) {
  const std::string key = "levels/match3-earlier/01";
  auto before = Files.Read(key);
  Write(Editor->Task->Steps, "7");
  Game.Run(1);
  EXPECT_THAT(Files.Read(key), HasSubstr(R"("Moves": 7,)"));

  // The file gets a new time of writing, so LoadBoard reads it instead of saving over it, and the
  // 7 gives way to the 5 from before.
  Files.Write(key, before);
  Game.Run(1);
  EXPECT_EQ(Editor->Task->Steps->GetText(), "5");
  // What was not changed is not written, in whatever form it is.
  EXPECT_EQ(Files.Read(key), before);

  // A board that can't be read leaves no level open. The tap on a cell must then do nothing, and
  // the next good file must be picked up without help.
  Files.Write(key, R"({"Board": ["b x"]})");
  Game.Run(1);
  EXPECT_THAT(Editor->Level->Message->GetText(), HasSubstr("column 2: 'x' begins with no piece"));
  TapCell({0, 0});
  Files.Write(key, before);
  Game.Run(1);
  EXPECT_TRUE(Editor->Board()->IsLoaded());
}

TEST_F(LevelEditorTest, WhatIsBeingWrittenWhenTheEditorClosesIsKept) {
  Tap(Editor->Task->Steps);
  // Enter is not pressed, so the 9 is still being written when the other scene takes over.
  The<Typing>().Write("9");
  Game.Frame();
  The<SceneLoader>().Load("Empty");
  Game.Run(0.1f);
  EXPECT_THAT(Files.Read("levels/match3-earlier/01"), HasSubstr(R"("Moves": 9,)"));
}

TEST_F(LevelEditorTest, LevelsAreFoundMovedAndDeleted) {
  auto& levels = *Editor->Levels;
  // Names in the order in which the buttons stand, without those that the search hides.
  auto shown = [&] {
    std::string names;
    for (int i = 0; i < levels.Buttons->ChildCount(); ++i) {
      auto& button = levels.Buttons->Child(i).Owner();
      if (button.IsActive()) names += button.GetComponent<ToolButton>()->Sign->GetText() + " ";
    }
    return names;
  };
  // The test files start with one level and one test level, so four more make five.
  for (int i = 0; i < 4; ++i) Tap(levels.CreateLevel);
  EXPECT_EQ(shown(), "Level_01 Level_02 Level_03 Level_04 Level_05 test_Level_01 ");

  Write(levels.Search, "1");
  EXPECT_EQ(shown(), "Level_01 test_Level_01 ");
  Write(levels.Search, "test2");
  EXPECT_EQ(shown(), "");
  Write(levels.Search, "test");
  EXPECT_EQ(shown(), "test_Level_01 ");
  Tap(levels.Search);
  // The tap selects the whole text, so one Backspace empties the field and all levels are back for
  // sorting.
  The<Typing>().Press(EditKey::Backspace);
  Game.Frame();
  Tap(levels.Sort);
  // The first click sorts from high to low. Both lists have a number 1, and there the test level
  // comes second.
  EXPECT_EQ(shown(), "Level_05 Level_04 Level_03 Level_02 Level_01 test_Level_01 ");

  Write(levels.TransferFrom, "5");
  Write(levels.TransferTo, "3");
  Tap(levels.Transfer);
  // Level 3 is one of those that keep their place, so the move is refused. The fields are empty
  // afterwards and are filled again.
  EXPECT_THAT(Editor->Level->Message->GetText(), HasSubstr("You cannot change the sequence of the first 3 levels"));
  Write(levels.TransferFrom, "5");
  Write(levels.TransferTo, "4");
  Tap(levels.Transfer);
  EXPECT_EQ(Editor->Board()->Folder().ReadList(LevelFolder::Levels)->Levels.back(), "levels/match3-earlier/04");

  // The one that was made last is open.
  Tap(levels.DeleteLevel);
  // The first tap only brings up the second button.
  EXPECT_TRUE(Files.Has("levels/match3-earlier/05"));
  Tap(levels.ConfirmDelete);
  Game.Run(1);
  EXPECT_FALSE(Files.Has("levels/match3-earlier/05"));
  EXPECT_EQ(Editor->Board()->Folder().ReadList(LevelFolder::Levels)->Length(), 4);
}

}  // namespace minigames::match3earlier
