/*
 * Plays one level without a player: it loads it, draws the strips straight through the builder,
 * drives off and steps frames until the level says how it ended or time runs out. The level is
 * destroyed before the outcome is returned, so trials can follow one another.
 */
#include "game/minigames/strap/bot/DriveTrial.h"

#include "engine/base/Lifetime.h"
#include "engine/frame/FrameLoop.h"
#include "game/minigames/strap/levels/Delivery.h"
#include "game/minigames/strap/rope/Builder.h"

namespace minigames::strap {

DriveTrial::Outcome DriveTrial::Drive(std::span<const Strip> strips) const {
  // Longer frames than a player sees, as steps are the same in any.
  constexpr float FrameTime = 0.1f, Longest = 20;
  auto wait = [] { The<FrameLoop>().Step(FrameTime); };
  Lifetime life;
  Outcome outcome;
  std::optional<bool> result;
  auto level = Delivery::Load(Level, Tape);
  AddTo(life, level->Finished().Subscribe([&](bool isWon) { result = isWon; }));
  wait();
  for (auto& strip : strips) {
    level->Builder->Begin(strip.From);
    level->Builder->Move(strip.To);
    level->Builder->Drop();
  }
  // May be fewer than were asked for, as when the roll runs out.
  outcome.Placed = level->Builder->Ropes().size();
  level->DriveOff();
  for (; !result && outcome.Seconds < Longest; outcome.Seconds += FrameTime) wait();
  // A drive that has not ended after 20 leaves the result empty, which does not equal true and so
  // counts as not won.
  outcome.IsWon = result == true;
  level->Owner().Destroy();
  wait();
  return outcome;
}

}  // namespace minigames::strap
