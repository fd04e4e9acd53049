#include "engine/frame/FrameLoop.h"
#include "engine/random/Random.h"
#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/runner/bot/Pilot.h"

namespace minigames::runner {

namespace {

constexpr int EnoughForAProof = 30;

// Which share of the games somebody wins who knows where to go, but gets there late, and with a finger that is always
// somewhat off.
float ShareOfClumsyWins(int level, const std::function<void()>& step) {
  constexpr int Games = 10, FramesToDrift = 20, FramesToReact = 18;
  constexpr float MostOff = 0.16f;
  Random luck(1);
  int wins = 0;
  for (int game = 0; game < Games; ++game) {
    int frame = 0;
    float off = 0;
    std::deque<float> wanted(FramesToReact, 0.5f);
    wins += Pilot::Play(level, step, [&](Pilot& pilot) {
              if (frame++ % FramesToDrift == 0) off = luck.Float(-MostOff, MostOff);
              wanted.push_back(pilot.Steer());
              float late = wanted.front();
              wanted.pop_front();
              return late + off;
            }).IsWon;
  }
  return float(wins) / Games;
}

// Tells what a good player brings home, how often a clumsy one wins, what a finger brings that is held in the middle,
// and what is left to be had after a fall into each of the holes.
bool ProveLevel(int level, const frame::BotTeller& tell) {
  auto step = [] { The<FrameLoop>().Step(1.0f / 60); };
  auto good = Pilot::Play(level, step, [](Pilot& pilot) { return pilot.Steer(); });
  auto idle = Pilot::Play(level, step, [](Pilot&) { return 0.5f; });
  bool isProven = good.IsWon && good.Boxes >= EnoughForAProof && idle.IsWon == (level <= Pilot::LastEasyLevel);
  std::string falls;
  for (auto& fallen : Pilot::PlayWithFalls(level, step)) {
    isProven &= fallen.IsWon && fallen.Falls == 1;
    falls += fmt::format(", {} after a fall", fallen.Boxes);
  }
  tell(fmt::format("{:2}: {} boxes after {:.1f} s{}; clumsy ones win {:.0f}%; {} with a finger in the middle{}", level,
                   good.Boxes, good.Seconds, falls, ShareOfClumsyWins(level, step) * 100, idle.Boxes,
                   isProven ? "" : "  FAULT"));
  return isProven;
}

GAME_BOT("runner", frame::LevelBot{.Prove = ProveLevel})

}  // namespace

}  // namespace minigames::runner
