// What `./bot flick` does.
#include "engine/assets/Assets.h"
#include "engine/data/Records.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "game/minigames/flick/bot/LevelTrial.h"
#include "game/minigames/flick/bot/Solver.h"
#include "game/minigames/frame/bot/GameBots.h"

namespace minigames::flick {

namespace {

std::string KeyOf(int level) { return fmt::format("levels/flick/{}", level); }

void FindSwipes(int level) {
  Solution solution;
  solution.Swipes = Solve(level);
  auto file = GameFolder() / "assets" / (KeyOf(level) + ".json");
  std::filesystem::create_directories(file.parent_path());
  WriteFile(file, ToJsonText(solution) + "\n");
  The<Assets>().Forget(KeyOf(level));
}

bool ProveLevel(int level, const std::function<void(const std::string&)>& tell) {
  constexpr int Games = 20;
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
  tell(fmt::format("{:2}: {} of {} swipes {}; clumsy ones win {:.0f}%", level, solution->Swipes.size(),
                   trial.SwipeForLevel(), isWon ? "win" : "DON'T WIN", share * 100));
  return isWon && share >= LeastWins;
}

bool RunBot(std::span<const std::string_view> arguments, const std::function<void(const std::string&)>& tell) {
  bool solves = std::ranges::find(arguments, "--solve") != arguments.end();
  bool isSound = true;
  for (auto argument : arguments) {
    if (argument == "--solve") continue;
    auto [first, last] = frame::GameBots::LevelsNamed(argument);
    for (int level = first; level <= last; ++level) {
      if (solves) FindSwipes(level);
      isSound &= ProveLevel(level, tell);
    }
  }
  return isSound;
}

}  // namespace

GAME_BOT("flick", RunBot)

}  // namespace minigames::flick
