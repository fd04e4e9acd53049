/*
 * Walks through the editor as an author would: it goes to another song, listens, adds a note,
 * plays the song in the game and comes back, with the note still there.
 */
#include "game/minigames/rhythm/editor/NoteEditor.h"

#include "engine/assets/SceneLoader.h"
#include "engine/files/Preferences.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundSource.h"
#include "engine/test/TestGame.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/minigames/rhythm/GlobalCtx.h"
#include "game/minigames/rhythm/editor/LevelCreator.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "game/minigames/rhythm/song/ClipInfoConteiner.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::rhythm {

TEST(NoteEditor, LetsAnAuthorHearASongAndPlayItWithTheNotesOnTheLadder) {
  TestGame game;
  The<Preferences>().Set("QTunarioOnboarding", 1);
  The<SceneLoader>().Load("widgets/NoteEditor");
  game.Run(0.2f);
  auto tap = [&](const Ref<ui::quor::UiButton>& button) {
    auto corners = RectOf(*button).WorldCorners();
    game.Tap(Vec2(corners[0] + corners[2]) * 0.5f);
  };
  auto editor = The<World>().Find<NoteEditor>();
  tap(editor->Next);
  tap(editor->Listen);
  game.Run(2);
  EXPECT_NEAR(editor->AudioSource->Position(), 2, 0.1);
  auto& ladder = *editor->Creator;
  // After 2 seconds at 168 BPM the ladder has gone 5.6 beats. The 20 points allow for the frames
  // around the taps.
  EXPECT_NEAR(-ladder.GetRect().AnchoredPosition().y, 2 * ladder.BeatHeight * 168 / 60, 20);
  tap(editor->Listen);

  auto song = editor->Songs->GetClipInfoByNumber(1);
  size_t notes = song->GetNotes().size();
  game.Tap(Vec2(ladder.Lanes[0]->Position()));
  tap(editor->Play);
  game.Run(1);
  EXPECT_TRUE(The<World>().Find<NoteLisener>());
  // Save was never tapped: Rehearse alone has put the new note into the song.
  EXPECT_EQ(song->GetNotes().size(), notes + 1);

  TryInvoke(The<GlobalCtx>().Exit);
  game.Run(1);
  // Looked up anew, because the page was loaded again and has another ladder.
  EXPECT_EQ(The<World>().Find<LevelCreator>()->NoteMarkers().size(), notes + 1);
}

}  // namespace minigames::rhythm
