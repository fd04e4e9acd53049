#pragma once

#include "game/minigames/frame/widgets/PassingHint.h"
#include "game/minigames/stack/rules/Score.h"

namespace minigames::stack {

// Tells what to do about the block that comes, and how the game has ended. There is one sign at a time: that of the
// greatest danger.
class Signs final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<ReadOnlyProperty<frame::GameState>> GameState;
    Ref<StackScore> Score;
    Ref<StackGameplayVariables> Variables;
    Observable<BlockDropInfo> BlockDropped;
  };

  explicit Signs(Ctx ctx);

  const Ref<Property<frame::Hint>> Now = AddTo(this, New<Property<frame::Hint>>());

 private:
  void Update();
  frame::Hint OfTheNextBlock() const;
  frame::Hint OfTheEnd() const;

  Ctx _ctx;
  BlockType _lastDropped = BlockType::Normal;
  // That the goal has just been reached, or how the game has ended.
  const Ref<frame::PassingHint> _news = AddTo(this, New<frame::PassingHint>());
};

}  // namespace minigames::stack
