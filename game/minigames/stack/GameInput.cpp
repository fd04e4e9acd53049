/*
 * Executes Press on an input update if there is a primary touch and it meets the scene.
 */
#include "game/minigames/stack/GameInput.h"

#include "engine/input/Input.h"
#include "game/core/input/InputUtils.h"

namespace minigames::stack {

GameInput::GameInput() {
  AddTo(this, The<Input>().OnUpdated([this] {
    auto* finger = The<Input>().PrimaryTouch();
    if (finger && core::InputUtils::TouchesScene(*finger)) Press->Execute();
  }));
}

}  // namespace minigames::stack
