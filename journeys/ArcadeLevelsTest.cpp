/*
 * Takes the mediator of the arcade games through starts, a win and a loss against servers in
 * memory, and compares what it says with the state of the backend. The order matters: each step
 * uses up or waits for energy that the next one depends on.
 */
#include "engine/files/PersistentData.h"
#include "engine/test/Await.h"
#include "game/api/ApiSession.h"
#include "game/minigames/frame/mediator/MiniGameTovnikMediator.h"
#include "journeys/player/Servers.h"

namespace journeys {

using minigames::frame::LevelStart;
using minigames::frame::MiniGameTovnikMediator;

// The arcade games' way to the backend, without a game at its end.
TEST(ArcadeLevels, TwoPointsOfEnergyAreGoodForTwoLevelsAndTheBackendKnowsAll) {
  TestGame game;
  auto servers = Servers::Start(Wire::Memory, The<PersistentData>().PathOf("servers"), 1, [] { return "gamer"; });
  servers->Connect();
  std::string token = servers->Control(HttpMethod::Post, "players/gamer/tokens").at("user").at("token");
  auto session = New<api::ApiSession>(network::ClientConfig{.Host = servers->Address(), .UserToken = token});
  AddTo(game, session);
  auto& mediator = The<MiniGameTovnikMediator>();
  // Taken before the first level, as the reward is checked against it.
  int coins = servers->State()["Wallet"]["Coins"];

  EXPECT_EQ(Await(game, mediator.StartAhead("stack")), LevelStart::Started);
  // The start itself has cost one of the two points.
  EXPECT_EQ(mediator.ActionPoints->Value(), 1);
  EXPECT_TRUE(Await(game, mediator.SavePassedLevel("stack", mediator.CurrentLevel())));
  // The reward is known to the mediator and, below, also booked in the backend.
  EXPECT_EQ(mediator.CommonResForLvl->Value(), 20);
  EXPECT_EQ(servers->State()["Wallet"]["Coins"], coins + 20);

  // This start takes the last point. Losing the level gives nothing back, so the one after it is
  // refused.
  EXPECT_EQ(Await(game, mediator.StartNewLevel("stack", {})), LevelStart::Started);
  EXPECT_EQ(mediator.CurrentLevel(), 2);
  EXPECT_TRUE(Await(game, mediator.SendLevelFailed()));
  EXPECT_EQ(Await(game, mediator.StartNewLevel("stack", {})), LevelStart::NoEnergy);

  // The next point sets out when the first is spent.
  Await(game, mediator.UpdateActionPointsData());
  // In seconds, and enough for one point to return.
  game.Run(125);
  EXPECT_EQ(Await(game, mediator.StartNewLevel("stack", {})), LevelStart::Started);
}

}  // namespace journeys
