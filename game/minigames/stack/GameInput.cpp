#include "game/minigames/stack/GameInput.h"

#include "engine/input/Input.h"
#include "game/core/input/InputUtils.h"

namespace minigames::stack {

GameInput::GameInput() {
  AddTo(this, The<Input>().OnUpdated([this] {
    auto* finger = The<Input>().PrimaryTouch();
    bool isPress = finger && finger->Phase == PointerPhase::Pressed;
    if (isPress && !core::InputUtils::IsPointerOverUi(finger->Position)) Press->Execute();
  }));
}

}  // namespace minigames::stack
