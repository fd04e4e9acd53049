#pragma once

#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/legacy/menus/AnswerWait.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/town/ui/widgets/WaitSignView.h"

namespace legacy {

// Shows who waits for an answer, over a town that begins without a menu.
struct TestWaitSign {
  explicit TestWaitSign(TestGame& game) {
    The<AnswerWait>().Sign = AddTo(
        game, New<town::WaitSign>(The<Assets>().Load<town::WaitSignView>("town/ui/WaitSign"), New<Command<bool>>()));
    The<AnswerWait>().IsTownBare = IsTownBare;
  }

  bool IsSeen() const { return The<World>().Find<town::WaitSignView>() != nullptr; }

  Ref<Property<bool>> IsTownBare = New<Property<bool>>(true);
};

}  // namespace legacy
