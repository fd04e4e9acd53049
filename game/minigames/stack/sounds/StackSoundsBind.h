#pragma once

#include "game/minigames/stack/rules/Score.h"
#include "game/minigames/stack/sounds/StackSoundEmitters.h"

namespace minigames::stack {

// Lets the game be heard. In a pause, the visit keeps all of it quiet.
class StackSoundsBind final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<StackSoundEmitters> Emitters;
    Observable<BlockDropInfo> BlockDropped;
    Ref<StackScore> Score;
    Ref<ReadOnlyProperty<frame::GameState>> GameState;
    Ref<ReadOnlyProperty<bool>> WindActive;
  };

  explicit StackSoundsBind(Ctx ctx);

 private:
  void OnDropped(const BlockDropInfo& drop) const;
  void OnPerfect(int streak) const;
  void OnOver() const;

  Ctx _ctx;
};

}  // namespace minigames::stack
