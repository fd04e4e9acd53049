#include "journeys/merge/MergeSitting.h"

namespace journeys {

using namespace std::chrono_literals;

// The game and its backend share no code. After days of visits they must still agree about everything.
TEST(MergeRules, AreTheSameForTheGameAndItsBackend) {
  standins::backend::TestBackend backend;
  MergeSitting player(backend);
  for (int visit = 0; visit < 8 && !testing::Test::HasFailure(); ++visit) {
    player.Play();
    auto before = player.Describe();
    int energy = player.Energy();
    player.Begin();
    EXPECT_EQ(player.Describe(), before) << "visit " << visit;
    EXPECT_NEAR(player.Energy(), energy, 2);
    player.Wait(8h);
  }
  EXPECT_GT(player.Orders, 20);
}

}  // namespace journeys
