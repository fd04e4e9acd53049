/*
 * Checks that the machine's id outlasts a restart of its game and differs in another game.
 */
#include "engine/device/Machine.h"

#include "engine/test/TestGame.h"

namespace engine {

TEST(Machine, HasAnIdOfItsOwnThatLasts) {
  std::string first;
  {
    TestGame game;
    first = The<Machine>().Id();
    game.Restart();
    EXPECT_EQ(The<Machine>().Id(), first);
  }
  TestGame elsewhere;
  EXPECT_NE(The<Machine>().Id(), first);
}

}  // namespace engine
