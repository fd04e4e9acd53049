#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/stack/rules/StackLevel.h"

namespace minigames::stack {

// Knows which type of block comes next.
class BlocksSpawn final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<StackLevel>> Level;
    Ref<ReadOnlyProperty<int>> StackSize;
    Ref<ReadOnlyProperty<frame::GameState>> GameState;
  };

  explicit BlocksSpawn(Ctx ctx);

  // To be asked once for each block.
  BlockType GetNextBlockType();

 private:
  bool ShouldSpawn(BlockType type);

  Ctx _ctx;
  // The size of the tower at which a type comes again, once that is known.
  std::map<BlockType, int> _dueSizes;
};

}  // namespace minigames::stack
