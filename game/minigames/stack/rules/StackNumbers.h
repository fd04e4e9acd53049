#pragma once

#include "game/minigames/stack/rules/StackBlocks.h"

namespace minigames::stack {

// Keeps the numbers of the tower up to date with each block that lands: height, size, and where the next block comes
// from and how fast.
class StackNumbers final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<StackGameplayVariables> Variables;
    Ref<ReadOnlyProperty<StackLevel>> Level;
    Observable<BlockDropInfo> BlockDropped;
  };

  explicit StackNumbers(Ctx ctx);

  void Restart();

  // Blocks come along x and z by turns, but in a gust.
  void SwitchAxis();
  void NegateAxis();

 private:
  static constexpr Vec3 AlongX{-1, 0, 0}, AlongZ{0, 0, -1};

  void OnDropped(const BlockDropInfo& drop);
  void UpdateSpeed();

  Ctx _ctx;
};

}  // namespace minigames::stack
