/*
 * Plays a level with three hands of different exactness and tells in one line how often each wins,
 * with the average blocks and seconds. Whether the level passes depends on the steady hand alone,
 * which must win at least once.
 */
#include "engine/frame/FrameLoop.h"
#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/stack/bot/StackBot.h"

namespace minigames::stack {

namespace {

constexpr int TowersOfALevel = 15;

struct Hand {
  const char* Name;
  // See `StackBot`.
  float Scatter;
};
constexpr Hand Steady{"steady", 0.02f}, Usual{"usual", 0.035f}, Hasty{"hasty", 0.06f};

// Tells what a level takes, and how often hands win it that are more or less exact.
bool ProveLevel(int level, const frame::BotTeller& tell) {
  // Levels come in counted from 1, but the table counts from 0.
  StackTable table(level - 1, [](float seconds) { The<FrameLoop>().Step(seconds); });
  std::string line = fmt::format("{:2}:", level);
  bool isSound = true;
  for (auto hand : {Steady, Usual, Hasty}) {
    int won = 0, blocks = 0;
    float seconds = 0;
    // Each hand gets the same seeds, so their errors differ in size only.
    for (int seed = 1; seed <= TowersOfALevel; ++seed) {
      auto tower = StackBot(table, unsigned(seed), hand.Scatter).Play();
      won += tower.IsWon;
      blocks += tower.Blocks;
      seconds += tower.Seconds;
      table.Visit.Actions->Restart->Execute();
      table.Wait(0.5f);
    }
    // Whole numbers are divided here: 10 wins of 15 show as 66%.
    line += fmt::format("  {} {:3}% won, {:3} blocks, {:3.0f} s", hand.Name, won * 100 / TowersOfALevel,
                        blocks / TowersOfALevel, seconds / TowersOfALevel);
    if (hand.Name == Steady.Name) isSound = won > 0;
  }
  tell(line);
  return isSound;
}

GAME_BOT("stack", frame::LevelBot{.Prove = ProveLevel})

}  // namespace

}  // namespace minigames::stack
