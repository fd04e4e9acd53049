/*
 * Plays the rhythm game with a bot from its place on the map to the reward, and checks that a
 * first song waits for music that loads slowly. The bot's Thumb says where the finger should be;
 * the test presses once, moves it frame by frame and lets go at the end.
 */
#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "engine/sound/SoundSource.h"
#include "game/minigames/rhythm/bot/Thumb.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "journeys/player/Arcade.h"
#include "journeys/player/Town.h"

namespace journeys {

TEST(RhythmJourney, BeginsAtTheGramophoneOnTheMapAndBringsTheRewardOfASongHome) {
  Player player("gamer");
  ArcadeVisit visit(player, {"rhythm", "Gramophone", "BubbleViewDance", "SlideHint/Finger"});

  minigames::rhythm::Thumb thumb;
  The<Input>().Press(0, thumb.Steer());
  int frames = 0;
  while (!player.SeesNow("WinScreen/Exit")) {
    player.Frame(1s / 40.0f);
    // At 40 frames a second this is 12.5 seconds into the song.
    if (++frames == 500) visit.Picture("game");
    // Steers only while the notes' object is in the world.
    if (The<World>().Find<minigames::rhythm::NoteLisener>()) The<Input>().Move(0, thumb.Steer());
  }
  The<Input>().Release(0);
  visit.BringTheRewardHome();
}

TEST(RhythmJourney, TheFirstSongWaitsForItsMusicAndSaysSo) {
  Player player("gamer");
  player.Servers().Break(
      {.Route = "catalogs/main/{version}/catalog.json", .How = Fault::Kind::Slow, .Seconds = 20, .Times = 1});
  FollowLink(player, "miniGame/tunario");
  player.Tap("Help/Continue");
  player.WaitFor("SongName/Waiting");
  player.WaitFor("Lives");
  auto source = The<World>().Find<SoundSource>();
  EXPECT_TRUE(source->Clip && source->IsPlaying());
}

}  // namespace journeys
