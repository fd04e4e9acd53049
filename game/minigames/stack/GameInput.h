#pragma once

#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::stack {

// Tells of each touch that is meant for the game and not for what lies over it. It does so at once: whoever sees the
// block over the tower hits it.
class GameInput final : public BaseDisposable {
 public:
  GameInput();

  const Ref<Command<>> Press = AddTo(this, New<Command<>>());
};

}  // namespace minigames::stack
