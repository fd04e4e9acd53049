/*
 * Puts three prepared answers to the same request through the parser and collects what each
 * callback is given.
 */
#include "game/unused/api/MiniGameSuccessLevelParser.h"

#include "game/api/parsers/ApiData.h"
#include "game/api/test/ApiFixture.h"

namespace api {

using WonLevels = ApiFixture;

TEST_F(WonLevels, BringWhatTheBackendPaysAndNothingWithoutAnAnswer) {
  std::vector<int> coins;
  auto win = [&](std::string body, int status) {
    Servers->Answer("mini-game/success?miniGameBusinessId=stack&level=3", std::move(body), status);
    // -1 stands for no reward at all, which tells a failure apart from a reward of 0 resources.
    The<ApiData>().Get<MiniGameSuccessLevelParser>()->RequestData(
        true, {"stack", 3},
        [&](const std::optional<RewardData>& reward) { coins.push_back(reward ? reward->Resources : -1); });
    // The answer arrives within this frame, before the next one is prepared.
    Game.Frame();
  };
  win(R"({"reward": {"actionPoints": {"points": 0}, "experience": 1, "resources": 12}})", 200);
  // A null reward still counts as a success and gives a default `RewardData`, hence the 0.
  win(R"({"reward": null})", 200);
  win("", 400);
  EXPECT_THAT(coins, testing::ElementsAre(12, 0, -1));
}

}  // namespace api
