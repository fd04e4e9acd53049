/*
 * Asks the backend for the answers that the older parsers read and compares the parsed values with
 * the state of one known player. All parsers are registered with one aggregator, which fetches
 * them together and reports through a single success or failure callback, and the data is read by
 * parser type afterwards.
 */
#include "game/api/boosters/Match3ItemsParser.h"
#include "game/api/minigames/MiniGameDataParser.h"
#include "game/api/minigames/MiniGamesDataParser.h"
#include "game/api/parsers/ParsedDataAggregator.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/player/UserParser.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/screens/UserMenuParser.h"
#include "journeys/player/Player.h"

namespace journeys {

// The arcade games ask for some of these, the older town for the others.
TEST(OlderAnswers, TheGamesOlderPartReadsWhatTheBackendTellsIt) {
  using namespace api;
  Player player("settler");
  player.WaitForTheGame();

  auto data = New<ParsedDataAggregator>();
  data->Add<ActionPointsParser>(true).Add<ResourcesParser>(true).Add<GlintraPointsParser>(true).Add<UserParser>(true);
  data->Add<MainScreenParser>(true).Add<UserMenuParser>(true).Add<Match3ItemsParser>(true);
  data->Add<MiniGamesDataParser>(true).Add<MiniGameDataParser>(true, {"match3"});
  // The callback sets this local by reference, so the wait below has to end before the function
  // does.
  bool areThere = false;
  // A failure is recorded but doesn't end the wait, as only success sets the flag.
  data->Aggregate([&] { areThere = true; }, [&] { ADD_FAILURE() << "An answer can't be read"; });
  player.WaitUntil("all answers are there", [&] { return areThere; });

  EXPECT_EQ(data->DataOf<ActionPointsParser>()->CurrentAmount, 42);
  EXPECT_EQ(data->DataOf<ResourcesParser>()->ResourcesAmount, 4800);
  EXPECT_EQ(data->DataOf<GlintraPointsParser>()->PointsAmount, 150);
  // Two parsers read the same resources from different answers, and both must agree.
  EXPECT_EQ(data->DataOf<MainScreenParser>()->Resources, 4800);
  EXPECT_EQ(data->DataOf<UserMenuParser>()->PublicName, "Sam");
  EXPECT_EQ(data->DataOf<Match3ItemsParser>()->AvailableItems.at(data::Match3BoosterType::Brush), 3);
  EXPECT_EQ(data->DataOf<MiniGamesDataParser>()->CardsList.at(0).CurrentLevel, 19);
  EXPECT_GT(data->DataOf<MiniGameDataParser>()->CommonReward.Resources, 0);
}

}  // namespace journeys
