#include "engine/input/Input.h"
#include "engine/scene/World.h"
#include "game/minigames/rhythm/bot/Thumb.h"
#include "game/minigames/rhythm/notes/NoteLisener.h"
#include "journeys/player/Arcade.h"

namespace journeys {

TEST(RhythmJourney, BeginsAtTheGramophoneOnTheMapAndBringsTheRewardOfASongHome) {
  Player player("gamer");
  ArcadeVisit visit(player, {"rhythm", "Gramophone", "BubbleViewDance", "SlideHint/Finger"});

  minigames::rhythm::Thumb thumb;
  The<Input>().Press(0, thumb.Steer());
  int frames = 0;
  while (!player.SeesNow("WinScreen/Exit")) {
    player.Frame(1s / 40.0f);
    if (++frames == 500) visit.Picture("game");
    if (The<World>().Find<minigames::rhythm::NoteLisener>()) The<Input>().Move(0, thumb.Steer());
  }
  The<Input>().Release(0);
  visit.BringTheRewardHome();
}

}  // namespace journeys
