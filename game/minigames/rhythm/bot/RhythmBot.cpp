#include "engine/frame/FrameLoop.h"
#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/rhythm/bot/Thumb.h"

namespace minigames::rhythm {

namespace {

// Tells for each song how many notes a thumb misses, and how far one gets that is late.
bool RunThumb(std::span<const std::string_view> arguments, const std::function<void(const std::string&)>& tell) {
  constexpr float Late = 0.25f;
  auto frame = [] { The<FrameLoop>().Step(1.0f / 60); };
  bool isSound = true;
  for (auto argument : arguments) {
    auto [first, last] = frame::GameBots::LevelsNamed(argument);
    for (int level = first; level <= last; ++level) {
      auto good = Thumb::Play(level, frame), late = Thumb::Play(level, frame, Late);
      bool isProven = good.IsWon && good.Missed == 0;
      tell(fmt::format("{:2}: {} notes, {} missed; a late thumb {} after {} with {} missed{}", level, good.Caught,
                       good.Missed, late.IsWon ? "wins" : "loses", late.Caught + late.Missed, late.Missed,
                       isProven ? "" : "  FAULT"));
      isSound &= isProven;
    }
  }
  return isSound;
}

GAME_BOT("rhythm", RunThumb)

}  // namespace

}  // namespace minigames::rhythm
