#include "game/unused/network/WinRequests.h"

#include "game/network/test/CannedHttpClient.h"

namespace network {

using WinRequests = JsonClientFixture;

TEST_F(WinRequests, TellLevelAndGameAndBringWhatTheBackendSays) {
  Respond(R"({"reward": {"experience": 5}, "nextStatus": {"currentLevel": 8}})");
  auto won = Await(MiniGameSuccessRequest(Client).PostAsync("match3", 7));
  EXPECT_EQ(won.value().NextStatus.CurrentLevel, 8);
  EXPECT_EQ(Http->Calls.back().Path, "v1/mini-game/success?miniGameBusinessId=match3&level=7");
  auto drawn = Await(SuccessRandomRequest(Client).PostAsync("match3", 0));
  EXPECT_EQ(drawn.value().Reward.Experience, 5);
  EXPECT_EQ(Http->Calls.back().Path, "v1/mini-game/random/success?miniGameBusinessId=match3&level=0");
}

}  // namespace network
