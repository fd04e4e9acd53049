#include "engine/frame/FrameLoop.h"
#include "game/minigames/frame/bot/GameBots.h"
#include "game/minigames/rhythm/bot/Thumb.h"

namespace minigames::rhythm {

namespace {

// Tells how many notes of a song a thumb misses, and how far one gets that is late.
bool ProveSong(int level, const frame::BotTeller& tell) {
  constexpr float Late = 0.25f;
  auto frame = [] { The<FrameLoop>().Step(1.0f / 60); };
  auto good = Thumb::Play(level, frame), late = Thumb::Play(level, frame, Late);
  bool isProven = good.IsWon && good.Missed == 0;
  tell(fmt::format("{:2}: {} notes, {} missed; a late thumb {} after {} with {} missed{}", level, good.Caught,
                   good.Missed, late.IsWon ? "wins" : "loses", late.Caught + late.Missed, late.Missed,
                   isProven ? "" : "  FAULT"));
  return isProven;
}

GAME_BOT("rhythm", frame::LevelBot{.Prove = ProveSong})

}  // namespace

}  // namespace minigames::rhythm
