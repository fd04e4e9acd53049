#pragma once

#include "engine/test/TestGame.h"
#include "game/minigames/frame/visit/CommonGameActions.h"
#include "game/minigames/stack/StackGameEntity.h"
#include "game/minigames/stack/test/StackHand.h"

namespace minigames::stack {

// The whole game, played by a finger.
struct StackFixture : testing::Test, StackHand {
  explicit StackFixture(int level = 0);

  void Open();
  // Begins with the first touch.
  void Start();

  TestGame Game;
  Ref<Property<int>> Level = New<Property<int>>();
  frame::VisitChannels Visit{Level, New<Command<bool>>(), New<frame::CommonGameActions>()};
  std::vector<bool> Results;
  Ref<StackGameEntity> Stack;
};

}  // namespace minigames::stack
