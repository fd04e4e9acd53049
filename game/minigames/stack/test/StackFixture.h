#pragma once

#include "engine/test/TestGame.h"
#include "game/minigames/stack/bot/StackTable.h"

namespace minigames::stack {

struct GameOfATest {
  TestGame Game;
};

// The whole game, played by a finger.
struct StackFixture : testing::Test, GameOfATest, StackTable {
  explicit StackFixture(int level = 0) : StackTable(level, [this](float seconds) { Game.Frame(seconds); }) {}
};

}  // namespace minigames::stack
