/*
 * Drives the ladder on its real page with mouse and wheel, and checks what would be saved. Each
 * test opens a song of its own through the fixture, acts on places worked out from lanes and
 * beats, and compares the notes as one line of text. Files go to folders below the persistent
 * data.
 */
#include "game/minigames/rhythm/editor/LevelCreator.h"

#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/files/PersistentData.h"
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/minigames/rhythm/editor/BeatLine.h"
#include "game/minigames/rhythm/editor/NotePositionMarker.h"
#include "game/minigames/rhythm/song/ClipInfo.h"

namespace minigames::rhythm {

namespace {

struct LevelCreatorTest : testing::Test {
  // On the designed page, with a song of the test's own.
  void Open(std::vector<NoteInfo> notes) {
    The<SceneLoader>().Load("widgets/NoteEditor");
    Game.Run(0.1f);
    Creator = The<World>().Find<LevelCreator>();
    // Closes what the page has opened by itself before the folders change, so that its backup
    // doesn't land among those of the test.
    Creator->Close();
    Creator->Assets = The<PersistentData>().PathOf("assets");
    Creator->Backups = The<PersistentData>().PathOf("backups");
    Song->Chart = "songs/charts/Test";
    Song->SetNoteInfo(std::move(notes));
    Creator->Open(Song, 8);
    Game.Run(0.1f);
  }

  Vec2 PlaceOf(float beat, LineType line) const {
    // The way back from OnDroped: x is the middle of the lane, y the height of the beat, both in
    // the world.
    return {Creator->Lanes.at(int(line))->Position().x,
            Creator->GetTransform().ToWorld({0, Creator->HeightOf(beat), 0}).y};
  }

  void Drag(Vec2 from, Vec2 to, int button = 0) {
    Game.Press(from, button);
    for (float share : {0.3f, 0.7f, 1.0f}) Game.Move(glm::mix(from, to, share), button);
    Game.Release(button);
  }

  // As they would be saved: "1 Left 0, ...".
  std::string Notes() const {
    // Goes the way of saving, so the notes come sorted and with their exact beats, while the song
    // stays untouched.
    ClipInfo saved;
    Creator->SaveValueInClipInfo(saved);
    std::vector<std::string> notes;
    for (auto& note : saved.GetNotes()) {
      notes.push_back(fmt::format("{:.4g} {} {:.3g}", note.BeatTime, NameOf(note.Line), note.Duration));
    }
    return fmt::format("{}", fmt::join(notes, ", "));
  }

  TestGame Game;
  Ref<ClipInfo> Song = New<ClipInfo>();
  Ref<LevelCreator> Creator;
};

}  // namespace

TEST_F(LevelCreatorTest, TheMouseAddsMovesCopiesStretchesAndDeletesNotes) {
  using enum LineType;
  Open({{1, 0, Left}});

  Game.Tap(PlaceOf(2, Center));
  EXPECT_EQ(Notes(), "1 Left 0, 2 Center 0");
  // 2.55 is nearest to the line at 2.5, and 9 to the side is still nearest to the right lane.
  Drag(PlaceOf(1, Left), PlaceOf(2.55f, Right) + Vec2(9, 0));
  EXPECT_EQ(Notes(), "2 Center 0, 2.5 Right 0");
  // The dragged marker goes to the new place, and the copy stays at beat 2.
  Drag(PlaceOf(2, Center), PlaceOf(0.5f, CenterLeft), Pointer::SecondaryButton);
  EXPECT_EQ(Notes(), "0.5 CenterLeft 0, 2 Center 0, 2.5 Right 0");
  // Without a move between press and release it is a click, which deletes.
  Game.Press(PlaceOf(2, Center), Pointer::SecondaryButton);
  Game.Release(Pointer::SecondaryButton);
  EXPECT_EQ(Notes(), "0.5 CenterLeft 0, 2.5 Right 0");

  Game.Move(PlaceOf(2.5f, Right));
  for (int i = 0; i < 3; ++i) {
    // OnScroll heeds only the direction, so three steps need three turns, each in its own frame: 3
    // / 4 = 0.75.
    The<Input>().Turn({0, 1});
    Game.Frame();
  }
  EXPECT_EQ(Notes(), "0.5 CenterLeft 0, 2.5 Right 0.75");
}

TEST_F(LevelCreatorTest, CommandsAlignAndThinOutWhatIsSavedInItsOrder) {
  using enum LineType;
  // Out of order on purpose. 1.0005 is within 0.001 of 1 and goes despite its other lane, and
  // 2.125 lies halfway between 2 and 2.25.
  Open({{3, 0, Left}, {1, 0, Left}, {1.0005f, 0, Right}, {2.125f, 2, Center}});
  EXPECT_EQ(Creator->BeatLines().size(), 32);
  EXPECT_EQ(Creator->BeatLines().back()->Beat(), 7.75);

  Creator->DeleteCopy();
  EXPECT_EQ(Notes(), "1 Left 0, 2.125 Center 2, 3 Left 0");
  Creator->AlignAllNotes();
  EXPECT_EQ(Notes(), "1 Left 0, 2 Center 2, 3 Left 0") << "halfway, the earlier line wins";

  Creator->SaveValue();
  The<Assets>().AddFolder(Creator->Assets);
  // It knows only the name of the chart, so its notes must come from the file just saved.
  ClipInfo again;
  again.Chart = Song->Chart;
  EXPECT_EQ(again.GetNotes(), Song->GetNotes());
}

TEST_F(LevelCreatorTest, TheLayoutOfWhenASongWasClosedCanBeBroughtBack) {
  Open({{1, 0, LineType::Left}});
  Game.Tap(PlaceOf(2, LineType::Center));
  // Leaving the scene disables the ladder, whose OnDisable closes the song and writes the backup.
  The<SceneLoader>().Load("Empty");
  Game.Run(0.1f);

  // The song gets only its first note again, so the second can come from nowhere but the backup.
  Open({{1, 0, LineType::Left}});
  EXPECT_EQ(Notes(), "1 Left 0");
  Creator->LoadInSaveInfo();
  EXPECT_EQ(Notes(), "1 Left 0, 2 Center 0");
}

}  // namespace minigames::rhythm
