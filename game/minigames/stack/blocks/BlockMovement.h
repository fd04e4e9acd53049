#pragma once

#include "engine/streams/Command.h"
#include "game/minigames/stack/rules/StackBlocks.h"

namespace minigames::stack {

// Lets the current block travel, until it is dropped.
class BlockMovement final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<StackGameplayVariables> Variables;
    Ref<ReadOnlyProperty<Ref<BlockView>>> CurrentBlockView;
    Observable<BlockDropInfo> BlockDropped;
    Ref<ReadOnlyProperty<bool>> Pause;
    Rect LevelRect;
    // It has reached the edge before it, and is told so in each frame in which it is there.
    std::function<void()> HitsBounds;
  };

  explicit BlockMovement(Ctx ctx);

 private:
  void Move();

  Ctx _ctx;
  Ref<BlockView> _moving;
};

}  // namespace minigames::stack
