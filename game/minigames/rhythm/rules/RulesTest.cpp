/*
 * Plays strings of catches, misses and waits against real lives, with a limit of 5 and a window of
 * one second, and checks the score formula. Each case gets its own game and streams, so neither
 * time nor streak carries over. The end must be told once at 0 lives and otherwise not at all.
 */
#include "engine/test/TestGame.h"
#include "game/minigames/rhythm/rules/PlayerLife.h"
#include "game/minigames/rhythm/rules/RhythmRules.h"
#include "game/minigames/rhythm/rules/ScoreFolder.h"

namespace minigames::rhythm {

TEST(PlayerLife, AMissCostsOneLifeASecondAndAStreakBringsItBack) {
  struct Case {
    // Catches, misses, and half seconds that pass.
    const char* What;
    int Lives;
  } cases[] = {{"x x", 2},         {"x   x", 1},    {"x   x   x", 0},  {"xccccc", 2},      {"xcccccc", 3},
               {"x   cccxccc", 1}, {"xcccxccc", 3}, {"cccccccccx", 2}, {"ccccccccccxc", 2}};
  // In xcccxccc no time passes, so the second miss is free and six catches bring the life back.
  // With three spaces after the first x, 1.5 seconds pass, the second miss costs and the streak
  // starts anew.
  for (auto& [what, lives] : cases) {
    SCOPED_TRACE(what);
    TestGame game;
    auto caught = New<Command<>>(), missed = New<Command<>>();
    auto rules = New<RhythmRules>();
    rules->MaxLife = 3;
    rules->CountToAddLife = 5;
    rules->InvincibleTime = 1;
    auto life = AddTo(game, New<PlayerLife>(rules, caught, missed));
    int ended = 0;
    AddTo(game, life->LifeEnded().Subscribe([&] { ++ended; }));
    for (const char* sign = what; *sign; ++sign) {
      if (*sign == ' ') game.Run(0.5f);
      if (*sign == 'c') caught->Execute();
      if (*sign == 'x') missed->Execute();
    }
    EXPECT_EQ(life->Life->Value(), lives);
    EXPECT_EQ(ended, lives == 0);
  }
}

TEST(ScoreFolder, GoesByTheShareOfNotesThatWereCaught) {
  auto score = [](float caught, float all, int least, int most) {
    RhythmRules rules;
    rules.ScoreOnLevelWin = {least, most};
    return ScoreFolder::ScoreOf(caught / all, rules);
  };
  EXPECT_EQ(score(3, 4, 100, 200), 175);
  // 66.67 is cut, not rounded.
  EXPECT_EQ(score(2, 3, 0, 100), 66);
  EXPECT_EQ(score(0, 5, 100, 200), 100);
  EXPECT_EQ(score(0, 0, 100, 200), 0);
}

}  // namespace minigames::rhythm
