#pragma once

#include "game/minigames/stack/StackGameplayVariables.h"
#include "game/minigames/stack/rules/StackLevel.h"

namespace minigames::stack {

// Lets the wind blow now and then. A gust begins with a block that lands, and ends three blocks later.
class WindTimer final : public BaseDisposable {
 public:
  struct Ctx {
    WindRule WindConfig;
    Ref<StackGameplayVariables> Variables;
    Ref<ReadOnlyProperty<bool>> Pause;
  };

  explicit WindTimer(Ctx ctx);

 private:
  static constexpr int WindDuration = 3;

  void OnDispose() override { _ctx.Variables->WindActive->Set(false); }
  void CountDown();
  void OnNextBlock(int size);

  Ctx _ctx;
  float _secondsLeft = 0;
  // A gust waits for the next block.
  bool _isArmed = false;
  int _startSize = 0;
};

}  // namespace minigames::stack
