/*
 * Plays the whole rhythm game in a test scene and checks what a player would see and hear. Most
 * tests open a set of made-up songs, whose notes are marked by beat as caught, missed or long,
 * wait for the music, let time run and then read screens, clock and dancer. Pauses, overlong
 * frames and taps at awkward moments get most of the attention, because song, notes and dancer
 * have to stay together through them. The last test plays real levels with the Thumb bot instead.
 */
#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/assets/SceneLoader.h"
#include "engine/draw/Camera.h"
#include "engine/files/Preferences.h"
#include "engine/host/Application.h"
#include "engine/sound/SoundSource.h"
#include "engine/sound/Sounds.h"
#include "game/minigames/frame/levels/MiniGameLevelsAmount.h"
#include "game/minigames/frame/shell/GameShell.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/frame/visit/LevelEnding.h"
#include "game/minigames/frame/visit/Visit.h"
#include "game/minigames/rhythm/bot/Thumb.h"
#include "game/minigames/rhythm/notes/Note.h"
#include "game/minigames/rhythm/pause/PauseMediator.h"
#include "game/minigames/rhythm/player/PlayerAnimator.h"
#include "game/minigames/rhythm/player/PlayerMover.h"
#include "game/minigames/rhythm/song/SongClock.h"
#include "game/minigames/rhythm/test/RhythmFixture.h"

namespace minigames::rhythm {

namespace {

struct RhythmGame : RhythmFixture {
  // A win or a loss counts only when its screen is active in the scene, so the delay before the
  // card is part of what is tested.
  static bool IsShown(const Ref<frame::EndScreen>& screen) { return screen->Elements->IsActiveInScene(); }
  static bool IsWon() { return IsShown(The<World>().Find<frame::LevelEndingView>()->WinScreen); }
  static bool IsLost() { return IsShown(The<World>().Find<frame::LevelEndingView>()->FailScreen); }
  static float Dancer() { return The<World>().Find<PlayerMover>()->GetTransform().Position().x; }
  // The plate is judged by its scale, with half its size as the limit, so one that is still
  // growing or shrinking also gives a clear answer.
  static bool IsLongNoteExplained() { return Find("Advice/Place/Plate")->LocalScale().x > 0.5f; }
  // Takes a place in the world, so that tests can name lanes by their x, and turns it into the
  // screen point a finger would touch.
  void PressAt(float x, int finger = 0) { Game.Press(Vec2(Camera::Main()->WorldToScreen({x, 1, 1.4f})), finger); }
};

}  // namespace

TEST_F(RhythmGame, NotesAreCaughtOnTheirBeatAlsoAfterAPause) {
  Open({{Caught(4), Caught(6), Long(7), Caught(10)}});
  std::vector<float> beats;
  AddTo(Game, Notes().Collected().Subscribe([&] { beats.push_back(Audio().Clock()->Beats()); }));
  WaitForTheSong();
  Game.Run(1);
  Tap("HelpButton/Content");
  auto note = Notes().GetNotes().at(0);
  float height = note->GetTransform().Position().y;
  Game.Run(3);
  // Three seconds of open help must not move a note that was falling.
  EXPECT_EQ(note->GetTransform().Position().y, height);
  Tap("Help/Content/Continue");
  Game.Run(4.5f);
  ASSERT_GT(beats.size(), 10) << "The parts of a long one count, too";
  // Two frames of tolerance make 0.08, so the note at beat 4 has to be caught between 3.92 and
  // 4.08.
  constexpr float Frame = 0.04f;
  EXPECT_NEAR(beats[0], 4, 2 * Frame);
  EXPECT_NEAR(beats[1], 6, 2 * Frame);
  // The third catch is the first part of the long note; its other parts follow, so the note at
  // beat 10 is looked up from the back.
  EXPECT_NEAR(beats[2], 7, 2 * Frame);
  EXPECT_NEAR(beats.back(), 10, 2 * Frame);
}

TEST_F(RhythmGame, TheDancerKeepsStepWithTheSong) {
  Open({{Caught(40)}});
  WaitForTheSong();
  auto& dancer = *The<World>().Find<PlayerAnimator>()->Animator;
  // One round of the animation spans 4 beats. The remainder gives the shortest way between the
  // two, also across the seam: at beat 8.05 with a progress of 0.99, the difference of 4.09
  // becomes 0.09.
  auto behind = [&dancer] { return std::remainder(Audio().Clock()->Beats() - dancer.Progress() * 4, 4.0f); };
  // The first round pauses and resumes with no time between, the second after 0.7 seconds.
  for (float pause : {0.0f, 0.7f}) {
    The<PauseMediator>().NotifyPause();
    Game.Run(pause);
    The<PauseMediator>().NotifyResume();
    // She falls behind, as in a frame that takes too long.
    Game.Frame(0.3f);
    Game.Run(2);
    EXPECT_LT(std::abs(behind()), 0.1f);
  }
}

TEST_F(RhythmGame, TheEndOfTheSongWinsAndTheNextIsPlayed) {
  Open({{Caught(4)}, {Caught(4)}, {Caught(4)}}, 2);
  EXPECT_EQ(Read("SongName/Content/Title"), "Song 2");
  WaitForTheSong();
  Game.Run(4);
  ASSERT_TRUE(IsWon());
  Game.Tap({150, 297});
  Game.Run(0.5f);
  EXPECT_EQ(Read("SongName/Content/Title"), "Song 3");
  EXPECT_EQ(Read("SongName/Content/Badge/Number"), "3");
}

TEST_F(RhythmGame, WhoLosesWhileTheLastNotesFallHasLostAndGetsTheSameSongAgain) {
  // The note at 9.5 is still falling when the miss at 8 costs the last life, and it must not turn
  // the loss into a win.
  Open({{Missed(2), Missed(5), Missed(8), Caught(9.5f)}, {Caught(4)}});
  WaitForTheSong();
  Game.Run(6);
  ASSERT_TRUE(IsLost());
  Game.Tap({150, 297});
  Game.Run(1);
  EXPECT_FALSE(IsWon());
  EXPECT_THAT(The<World>().FindAll<Note>(), testing::IsEmpty());
  EXPECT_EQ(Read("SongName/Content/Title"), "Song 1");
  // New notes show that the restart has lifted the pause which the loss had set.
  Game.Run(5);
  EXPECT_FALSE(Notes().GetNotes().empty());
}

TEST_F(RhythmGame, AWinIsHeardWithItsCardThoughItWasToldLongBefore) {
  auto isHeard = [] { return The<Sounds>().IsPlaying("event:/MiniGames/Rhythm/Win"); };
  Open({{Caught(4)}});
  WaitForTheSong();
  auto isOver = [] { return frame::GameShell::Current()->State()->Value() == frame::GameState::GameOver; };
  // Stops in the very frame that decides the win, before the card is up, so that the help can be
  // opened in between. The limit of 300 frames keeps a failure from hanging.
  for (int i = 0; i < 300 && !isOver(); ++i) Game.Frame();
  Tap("HelpButton/Content");
  The<Application>().SetPaused(true);
  The<Application>().SetPaused(false);
  Game.Run(0.5f);
  EXPECT_FALSE(isHeard());
  Tap("Help/Content/Continue");
  Game.Run(0.5f);
  EXPECT_TRUE(IsWon());
  EXPECT_TRUE(isHeard());
}

TEST_F(RhythmGame, NoNoteSlipsPastTheEndInALongFrame) {
  Open({{Missed(3), Missed(3.4f), Missed(3.8f)}});
  for (int i = 0; i < 40; ++i) Game.Frame(0.3f);
  EXPECT_TRUE(IsWon());
}

TEST_F(RhythmGame, NoNoteFallsPastWhoStandsRightInALongFrame) {
  std::vector<NoteInfo> notes;
  for (int beat = 2; beat < 20; ++beat) notes.push_back(Caught(float(beat)));
  Open({notes});
  int caught = 0, missed = 0;
  AddTo(Game, Notes().Collected().Subscribe([&] { ++caught; }));
  AddTo(Game, Notes().Failed().Subscribe([&] { ++missed; }));
  WaitForTheSong();
  // Each round is one frame of 0.33 seconds and 40 short ones, about 0.66 in all, so 18 rounds
  // last about 12 seconds.
  for (int i = 0; i < 18; ++i) {
    Game.Frame(0.33f);
    // So short that triggers don't notice anything in some of them.
    for (int frame = 0; frame < 40; ++frame) Game.Frame(1.0f / 120);
  }
  EXPECT_EQ(caught, notes.size());
  EXPECT_EQ(missed, 0);
  EXPECT_EQ(Notes().GetCollectedNoteCountPersent(), 1) << "None counts as missed after it was caught";
}

TEST_F(RhythmGame, ANoteThatOnlyTouchesTheLineBeforeALongFrameIsStillCaught) {
  Open({{Caught(4), Caught(6), Caught(8)}});
  int caught = 0;
  AddTo(Game, Notes().Collected().Subscribe([&] { ++caught; }));
  // They end right on the beats.
  for (int frame = 0; frame < 40; ++frame) Game.Frame(0.25f);
  EXPECT_EQ(caught, 3);
}

TEST_F(RhythmGame, WhoHasWonAllSongsGetsAnotherOneAtEachTry) {
  // Set before Open, so that it holds when the game picks its first song.
  The<Assets>().Load<frame::MiniGameLevelsAmount>("config/minigames/rhythm/LevelsAmount")->MinLoopLevel = 0;
  std::vector<NoteInfo> lost{Missed(2), Missed(5), Missed(8)};
  // Level 4 lies beyond the three songs. They share the same notes, so whichever is picked is lost
  // in the same way.
  Open({lost, lost, lost}, 4);
  auto first = Read("SongName/Content/Title");
  WaitForTheSong();
  Game.Run(5);
  ASSERT_TRUE(IsLost());
  Game.Tap({150, 297});
  Game.Run(1);
  EXPECT_NE(Read("SongName/Content/Title"), first);
}

TEST_F(RhythmGame, WhoLosesAsTheyOpenTheHelpIsToldAfterItAndHearsNoMoreMusic) {
  Open({{Missed(2), Missed(5), Missed(9)}});
  WaitForTheSong();
  Game.Run(4);
  Tap("HelpButton/Content");
  // It had just got there.
  auto& last = Notes().GetNotes().at(0)->GetTransform();
  // Puts the note at the ground while the help is open, so the last life is lost during the pause.
  last.SetPosition({last.Position().x, 0, 0});
  Game.Run(0.5f);
  EXPECT_FALSE(IsLost());
  Tap("Help/Content/Continue");
  Game.Run(0.5f);
  EXPECT_TRUE(IsLost());
  // Closing the help would resume the music, but not with no lives left.
  EXPECT_TRUE(The<PauseMediator>().InPause());
}

TEST_F(RhythmGame, TheDancerFollowsAFingerBetweenTheOuterLanes) {
  Open({{Caught(40)}});
  PressAt(1.14f);
  Game.Run(0.2f);
  EXPECT_NEAR(Dancer(), 1.14f, 0.1f);
  // The finger goes to the edge of the screen and lifts within the same frame. The dancer still
  // heads there, but stops at 2.28, the outer lane, two steps of 1.14 from the middle.
  Game.Move({2, 100});
  Game.Release();
  Game.Run(0.2f);
  EXPECT_NEAR(Dancer(), 2.28f, 0.01f) << "She glides on to where the finger was last";

  PressAt(0);
  Game.Run(0.2f);
  // The finger stays down through the pause, yet its later move must not count.
  The<PauseMediator>().NotifyPause();
  The<PauseMediator>().NotifyResume();
  Game.Move({2, 100});
  Game.Run(0.2f);
  EXPECT_NEAR(Dancer(), 0, 0.1f) << "After a pause, it has to touch anew";
}

TEST_F(RhythmGame, TwoThumbsTakeTurns) {
  Open({{Caught(40)}});
  for (int thumb : {0, 1, 0, 1}) {
    float lane = thumb == 0 ? 1.14f : -1.14f;
    PressAt(lane, thumb);
    Game.Run(0.1f);
    // The other one is lifted only now.
    Game.Release(1 - thumb);
    Game.Run(0.2f);
    EXPECT_NEAR(Dancer(), lane, 0.1f);
  }
}

TEST_F(RhythmGame, OnlyNewcomersSeeHowToSteerUntilTheirFirstSongBegins) {
  // Gives the hint half a second to slide. One that has slid away may still exist, so its place is
  // checked as well.
  auto isInSight = [this] {
    Game.Run(0.5f);
    auto* hint = Find("SlideHint/Content");
    return hint && RectOf(*hint).WorldCorners()[2].y > 0;
  };
  Open({{Caught(40)}}, 1, false);
  Tap("Help/Content/Continue");
  EXPECT_TRUE(isInSight());
  WaitForTheSong();
  EXPECT_FALSE(isInSight());
  // A restart returns to the time before the music, where a newcomer saw the hint, but by now a
  // song has begun once.
  frame::Visit::Current()->Channels().Actions->Restart->Execute();
  EXPECT_FALSE(isInSight());
  Open({{Caught(40)}});
  EXPECT_FALSE(isInSight());
}

TEST_F(RhythmGame, ALongNoteIsExplainedUntilItHasPassed) {
  Open({{Caught(4), Long(8), Caught(30)}});
  WaitForTheSong();
  Game.Run(1);
  EXPECT_FALSE(IsLongNoteExplained());
  Game.Run(2);
  EXPECT_TRUE(IsLongNoteExplained());
  Tap("HelpButton/Content");
  // Longer than the advice lasts in a running song; it must survive because the song's clock
  // stands still.
  Game.Run(5);
  Tap("Help/Content/Continue");
  Game.Run(0.5f);
  EXPECT_TRUE(IsLongNoteExplained());
  Game.Run(2.5f);
  EXPECT_FALSE(IsLongNoteExplained());
}

TEST_F(RhythmGame, LongNotesThatComeTogetherAreExplainedOnce) {
  Open({{Long(6), Long(9), Long(20), Long(30)}});
  WaitForTheSong();
  std::string told;
  for (int second = 0; second < 15; ++second) {
    Game.Run(1);
    told += IsLongNoteExplained() ? 'x' : '.';
  }
  // One telling covers the notes at beats 6 and 9, a second one the note at 20. The one at 30 gets
  // none, as two are the limit.
  EXPECT_EQ(told, "xxxxx..xxx.....");
}

TEST_F(RhythmGame, WhoHasLostGetsNoMoreAdvice) {
  Open({{Missed(2), Missed(5), Missed(8), Long(9)}});
  WaitForTheSong();
  Game.Run(3);
  // The long note at beat 9 is already explained when the miss at 8 ends the song, so the loss
  // itself has to take the advice away.
  EXPECT_TRUE(IsLongNoteExplained());
  Game.Run(1.5f);
  EXPECT_FALSE(IsLongNoteExplained());
}

TEST_F(RhythmGame, TheSongDoesNotGoOnWhileThePlayerLeaves) {
  Open({{Caught(40)}});
  WaitForTheSong();
  Game.Run(1);
  auto& actions = *frame::Visit::Current()->Channels().Actions;
  actions.Quit->Execute();
  Game.Run(1);
  actions.QuitConfirm->Execute();
  // No frame has passed since the confirmation: the music has to stop at once.
  EXPECT_FALSE(Audio().AudioSource->IsPlaying());
  EXPECT_TRUE(Audio().Clock()->IsPaused());
}

TEST_F(RhythmGame, WhoPutsTheGameAwayFindsTheSongWhereTheyLeftIt) {
  Open({{Caught(40)}});
  WaitForTheSong();
  Game.Run(2);
  double left = Audio().Clock()->Seconds();
  The<Application>().SetPaused(true);
  The<Application>().SetPaused(false);
  // The time away arrives as a single frame of 8 seconds, which must not push the song forward.
  Game.Frame(8);
  Game.Run(1);
  EXPECT_NEAR(Audio().Clock()->Seconds(), left, 0.05);
  Tap("Help/Content/Continue");
  Game.Run(2);
  EXPECT_NEAR(Audio().AudioSource->Position(), Audio().Clock()->Seconds(), 0.05);
  EXPECT_NEAR(Audio().Clock()->Seconds(), left + 1.7, 0.4);
}

TEST_F(RhythmGame, WhoHasWonEightySongsPicksTheNextOne) {
  Open({{Caught(4)}, {Caught(4)}, {Caught(4)}, {Caught(4)}}, 80);
  auto hasButton = [] { return Find("SongListButton/Content")->Owner().IsActiveInScene(); };
  EXPECT_FALSE(hasButton());
  WaitForTheSong();
  Game.Run(4);
  Game.Tap({150, 297});
  Game.Run(1);
  ASSERT_TRUE(hasButton());
  Tap("SongListButton/Content");
  Game.Run(1);
  The<Application>().SetPaused(true);
  The<Application>().SetPaused(false);
  Game.Run(1);
  Tap("Help/Content/Continue");
  Game.Run(1);
  // The lowest of those in sight.
  Game.Tap({187, 400});
  // A tap on a row stores the choice before Play is pressed.
  auto picked = The<Preferences>().Int("SongNumber");
  Tap("SongList/Content/Play");
  // Another one, while the list leaves.
  Game.Tap({187, 500});
  EXPECT_EQ(The<Preferences>().Int("SongNumber"), picked);
  Game.Run(1);
  // The stored number counts from 0 and the title from 1, so 3 is "Song 4". The badge shows the
  // level, whatever song was picked.
  EXPECT_EQ(Read("SongName/Content/Title"), fmt::format("Song {}", picked + 1));
  EXPECT_EQ(Read("SongName/Content/Badge/Number"), "81");
  EXPECT_FALSE(The<PauseMediator>().InPause());
}

TEST_F(RhythmGame, NothingOfItLastsLongerThanTheVisit) {
  Open({{Caught(2), Missed(3), Caught(8)}});
  WaitForTheSong();
  Game.Run(2);
  The<SceneLoader>().Load("Empty");
  Game.Run(0.5f);
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

// As a person hears and plays it.
TEST(RhythmSongs, AThumbCatchesEveryNoteAndOneThatIsLateLosesTheLastSongOnly) {
  constexpr float Late = 0.25f;
  TestGame game;
  auto frame = [&game] { game.Frame(1.0f / 50); };
  EXPECT_TRUE(Thumb::Play(1, frame, Late).IsWon);
  // The first song forgives the delay that loses level 36. The punctual run after it misses
  // nothing, so the loss is down to the delay and not to the song.
  EXPECT_FALSE(Thumb::Play(36, frame, Late).IsWon);
  auto last = Thumb::Play(36, frame);
  EXPECT_TRUE(last.IsWon);
  EXPECT_EQ(last.Missed, 0);
}

}  // namespace minigames::rhythm
