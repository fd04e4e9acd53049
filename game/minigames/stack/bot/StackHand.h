#pragma once

#include "game/minigames/stack/blocks/BlockView.h"

namespace minigames::stack {

// A finger on the stacking game, and an eye on its tower.
class StackHand {
 public:
  // Lets a frame of so many seconds pass.
  using Step = std::function<void(float)>;

  explicit StackHand(Step step) : _step(std::move(step)) {}

  void Tap();
  // For a frame at least.
  void Wait(float seconds);

  // The block that travels above the tower, and the uppermost one that stands.
  Ref<BlockView> Block() const { return Highest(nullptr); }
  Ref<BlockView> Top() const { return Highest(Block()); }
  // How far the block is from the tower's middle.
  float Distance() const;
  // Taps when it is that far away.
  void DropAt(float distance);
  // Lands one block after the other until there is one of this type.
  void BuildUntil(BlockType type);

 private:
  // In units per second. Takes a moment.
  float Speed();
  Ref<BlockView> Highest(const Ref<BlockView>& butFor) const;

  Step _step;
};

}  // namespace minigames::stack
