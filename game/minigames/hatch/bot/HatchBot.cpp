// What `./bot hatch` does.
#include "engine/frame/FrameLoop.h"
#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/hatch/bot/Searcher.h"
#include "game/minigames/hatch/levels/SequenceScenes.h"

namespace minigames::hatch {

namespace {

// How much more time than the bot a player has: twice as much on the first level, and less and less until the last.
float PatienceWith(int level, int count) {
  constexpr float AtFirst = 2, InTheEnd = 1.2f;
  return std::lerp(AtFirst, InTheEnd, float(level - 1) / float(count - 1));
}

// Tells how long it takes to find the pairs, and whether there is that much time and some to spare.
bool ProveLevel(int level, const frame::BotTeller& tell) {
  constexpr int Games = 6;
  constexpr float FrameTime = 1.0f / 40, Near = 0.1f;
  // Nobody has to hurry, and least of all who still finds out what to do.
  constexpr int LastLesson = 3;
  float leastSeconds = level <= LastLesson ? 45 : 30;
  auto levels = SequenceScenes::Load();
  float sum = 0, longest = 0;
  bool isWon = true;
  for (int game = 0; game < Games; ++game) {
    auto outcome = Searcher::Try(level, uint32_t(game + 1), [] { The<FrameLoop>().Step(FrameTime); });
    isWon &= outcome.IsWon;
    sum += outcome.Seconds;
    longest = std::max(longest, outcome.Seconds);
  }
  auto& data = levels->At(level);
  float average = sum / Games;
  float wanted = std::max(leastSeconds, average * PatienceWith(level, int(levels->LevelDatas.size())));
  bool isProven = isWon && longest < data.TimeInSeconds && std::abs(data.TimeInSeconds - wanted) <= wanted * Near;
  tell(fmt::format("{:2}: {} goals among {:2} things, {:2.0f} s on average and {:2.0f} s at most{}", level,
                   data.Goals().size(), 2 * data.Things().size(), average, longest,
                   isProven ? "" : fmt::format("  FAULT: it has {} s, and needs {:.0f}", data.TimeInSeconds, wanted)));
  return isProven;
}

GAME_BOT("hatch", frame::LevelBot{.Prove = ProveLevel})

}  // namespace

}  // namespace minigames::hatch
