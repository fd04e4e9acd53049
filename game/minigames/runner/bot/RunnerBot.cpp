#include "engine/frame/FrameLoop.h"
#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/runner/bot/Pilot.h"

namespace minigames::runner {

namespace {

constexpr int EnoughForAProof = 30;
// Up to here, nobody has to steer.
constexpr int LastEasyLevel = 4;

// Tells for each level what a good player brings home, and what a finger brings that is held in the middle.
bool RunPilot(std::span<const std::string_view> arguments, const std::function<void(const std::string&)>& tell) {
  auto step = [] { The<FrameLoop>().Step(1.0f / 60); };
  bool isSound = true;
  for (auto argument : arguments) {
    auto [first, last] = frame::GameBots::LevelsNamed(argument);
    for (int level = first; level <= last; ++level) {
      auto good = Pilot::Play(level, step, [](Pilot& pilot) { return pilot.Steer(); });
      auto idle = Pilot::Play(level, step, [](Pilot&) { return 0.5f; });
      bool isProven = good.IsWon && good.Boxes >= EnoughForAProof && (level <= LastEasyLevel || !idle.IsWon);
      tell(fmt::format("{:2}: {} boxes after {:.1f} s; {} with a finger in the middle{}", level, good.Boxes,
                       good.Seconds, idle.Boxes, isProven ? "" : "  FAULT"));
      isSound &= isProven;
    }
  }
  return isSound;
}

GAME_BOT("runner", RunPilot)

}  // namespace

}  // namespace minigames::runner
