/*
 * Watches the block frame by frame, reckons when it will be above the middle, and taps with an
 * error drawn anew for each block.
 */
#include "game/minigames/stack/bot/StackBot.h"

namespace minigames::stack {

StackBot::Tower StackBot::Play() {
  constexpr float Frame = 1.0f / 60, Longest = 300;
  Tower tower;
  size_t ended = _stack.Results.size();
  _stack.Start();
  Ref<BlockView> block;
  float error = 0, before = 0;
  while (_stack.Results.size() == ended && tower.Seconds < Longest) {
    _stack.Wait(0);
    tower.Seconds += Frame;
    auto now = _stack.Block();
    float distance = _stack.Distance(), step = distance - before;
    before = distance;
    // The distance jumps when the block changes, so this step says nothing about speed.
    if (now != block) {
      block = now;
      error = NextError();
      ++tower.Blocks;
      continue;
    }
    // Stinky ones are let go.
    if (block->Type == BlockType::Stinky || step == 0) continue;
    // At -0.5 with steps of 0.02, 25 frames are left. A negative error taps early, a positive one
    // after the middle.
    float left = -distance / step * Frame;
    if (left + error > Frame / 2 || left + error < -0.2f) continue;
    _stack.Tap();
    tower.Seconds += 2 * Frame;
    block = nullptr;
  }
  if (_stack.Results.size() > ended) tower.IsWon = _stack.Results.back();
  return tower;
}

}  // namespace minigames::stack
