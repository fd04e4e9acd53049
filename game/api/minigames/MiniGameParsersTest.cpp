/*
 * Runs the minigame parsers and the booster requests against scripted answers. The tests ask, let
 * a frame pass so that the answer arrives, and then compare what the callbacks or the parser hold.
 */
#include "game/api/boosters/Match3ItemsParser.h"
#include "game/api/minigames/MiniGameDataParser.h"
#include "game/api/minigames/MiniGamesDataParser.h"
#include "game/api/parsers/ApiData.h"
#include "game/api/test/ApiFixture.h"

namespace api {

namespace {

using testing::ElementsAre;
using testing::Pair;

struct MiniGameParsersTest : ApiFixture {};

}  // namespace

TEST_F(MiniGameParsersTest, ACardTellsOfTheNextLevelUnlessTheGameIsLocked) {
  // The id comes with a capital and is expected as "stack". The explicit 0 for actionPointsValue
  // must replace the default of 1.
  Servers->Answer("mini-game/stack/status", R"({"metaBusinessId": "Stack", "status": "UNLOCKED", "currentLevel": 7,
      "multiplier": 2, "actionPointsValue": 0, "config": {"moves": 25, "v2": true}, "compositeReward":
          {"commonReward": {"reward": {"actionPoints": {"points": 0}, "experience": 1, "resources": 12}}}})");
  // Its level of 7 must be ignored, and it costs 1 because actionPointsValue is absent.
  Servers->Answer("mini-game/cabbo/status", R"({"metaBusinessId": "cabbo", "status": "Locked", "currentLevel": 7})");
  // Not locked, but without the required currentLevel and multiplier, so there is no card at all.
  Servers->Answer("mini-game/movaro/status", R"({"metaBusinessId": "movaro", "status": "unlocked"})");

  std::vector<std::string> cards;
  for (auto game : {"stack", "cabbo", "movaro"}) {
    The<ApiData>().Get<MiniGameDataParser>()->RequestData(true, {game}, [&](const std::optional<GameCardData>& card) {
      if (!card) return cards.push_back("none");
      cards.push_back(fmt::format("{} {} costs {}, pays {}, {} moves", card->BusinessId, card->CurrentLevel,
                                  card->StartActionPoints, card->CommonReward.Resources, card->MovesCount));
    });
    // Lets each answer arrive before the next game is asked, which fixes the order of the cards.
    Game.Frame();
  }
  Game.TakeErrors();
  EXPECT_THAT(cards, ElementsAre("stack 7 costs 0, pays 12, 25 moves", "cabbo 0 costs 1, pays 0, 0 moves", "none"));
}

TEST_F(MiniGameParsersTest, MatchThreeLeadsTheCardsAndAFailureLeavesThem) {
  // Match-three stands second here. It is moved to the front, and the other two keep their order.
  Servers->Answer("mini-game/status", R"([{"metaBusinessId": "pantrix", "status": "LOCKED"},
      {"metaBusinessId": "match3", "status": "LOCKED"}, {"metaBusinessId": "munchet", "status": "LOCKED"}])");
  std::vector<std::string> ids;
  // The second round fails with 404. The parser does nothing on a failure, so the callback gets
  // the cards of the first round, and the three ids are collected twice.
  for (int status : {200, 404}) {
    if (status != 200) Servers->Answer("mini-game/status", "", status);
    The<ApiData>().Get<MiniGamesDataParser>()->RequestData(true, [&](const std::optional<AllGameCardsData>& games) {
      for (auto& card : games->CardsList) ids.push_back(card.BusinessId);
    });
    Game.Frame();
  }
  EXPECT_THAT(ids, ElementsAre("match3", "pantrix", "munchet", "match3", "pantrix", "munchet"));
}

TEST_F(MiniGameParsersTest, BoostersAreCountedByTheirTypes) {
  using enum data::Match3BoosterType;
  // The types are written in different cases, and both must be recognised.
  Servers->Answer("match3/items", R"({"itemsAmountByType": {"ERASER": 1, "Hook": 3}})");
  auto parser = The<ApiData>().Get<Match3ItemsParser>();
  parser->RequestData(false);
  Game.Frame();
  // Hook comes first here and below, although the input names another type first, so the order
  // isn't that of the input.
  EXPECT_THAT(parser->GetLoadedData()->AvailableItems, ElementsAre(Pair(Hook, 3), Pair(Eraser, 1)));

  // Two brushes are added up to one entry of 2. The last item has no type set and must not be
  // counted.
  std::vector<Match3ItemData> items{{RewardType::Brush}, {RewardType::Hook}, {RewardType::Brush}, {}};
  EXPECT_THAT(Match3AvailableItemsData::ConvertToMatch3Boosters(items), ElementsAre(Pair(Hook, 1), Pair(Brush, 2)));
}

// Also one that follows before the first is answered.
TEST_F(MiniGameParsersTest, EachBoosterThatIsUsedIsReported) {
  for (int i = 0; i < 2; ++i) The<Api>().Get<ApiMatch3UseItem>()->Execute({"Hook"});
  // The type is given as "Hook" but goes into the path in capitals. No frame passes between the
  // two calls, and still neither may be merged into the other.
  EXPECT_EQ(Servers->Count("match3/items/HOOK/use"), 2);
}

}  // namespace api
