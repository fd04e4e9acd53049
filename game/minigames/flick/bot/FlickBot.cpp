// What `./bot flick` does.
#include "engine/assets/Assets.h"
#include "engine/data/Records.h"
#include "game/minigames/flick/bot/LevelTrial.h"
#include "game/minigames/flick/bot/Solver.h"
#include "game/minigames/frame/bot/GameBots.h"

namespace minigames::flick {

namespace {

// FindSwipes writes under this key and ProveLevel reads from it, so both have to build it here.
std::string KeyOf(int level) { return fmt::format("levels/flick/{}", level); }

// Solve returns what it has when it finds no further hit, so the list that is kept may be empty or
// too short to win; ProveLevel tells which levels those are.
void FindSwipes(int level) {
  Solution solution;
  solution.Swipes = Solve(level);
  frame::GameBots::Keep(KeyOf(level), ToJsonText(solution));
}

// A level passes if its exact swipes win and at least half of the clumsy games do: 10 of 20 are
// enough, 9 are not. The newcomer's share is only told and decides nothing.
bool ProveLevel(int level, const frame::BotTeller& tell) {
  constexpr int Games = 20, Newcomers = 60;
  constexpr float LeastWins = 0.5f;
  auto solution = The<Assets>().Find<Solution>(KeyOf(level));
  if (!solution || solution->Swipes.empty()) {
    tell(fmt::format("{:2}: FAULT: nobody knows how to win it", level));
    return false;
  }
  LevelTrial trial(level);
  trial.Play(solution->Swipes);
  bool isWon = trial.IsWon();
  float share = ShareOfClumsyWins(level, solution->Swipes, Games);
  tell(fmt::format("{:2}: {} of {} swipes {}; clumsy ones win {:.0f}%, a newcomer {:.0f}%", level,
                   solution->Swipes.size(), trial.SwipeForLevel(), isWon ? "win" : "DON'T WIN", share * 100,
                   ShareOfFirstWins(level, Newcomers) * 100));
  return isWon && share >= LeastWins;
}

GAME_BOT("flick", frame::LevelBot{.Prove = ProveLevel, .Solve = FindSwipes})

}  // namespace

}  // namespace minigames::flick
