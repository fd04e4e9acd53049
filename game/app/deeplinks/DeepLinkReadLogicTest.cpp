/*
 * Feeds raw addresses to the reader and compares the outcome of each with one piece of text. The
 * errors raised and the links collected are joined by "|", so a case states both at once, and an
 * empty expectation means that the address was dropped without an error. One logic and one
 * collection serve the whole table, so the collection has to be cleared after each case.
 */
#include "game/app/deeplinks/DeepLinkReadLogic.h"

#include "engine/test/TestGame.h"

namespace app {

namespace {

// Gives what a link carries beyond its path, with a leading space so that it can be put right
// behind the path. A link that matches none of the casts, or a reward link without rewards, gives
// "".
std::string ArgumentsOf(const Ref<IDeepLink>& link) {
  if (auto partner = link.As<PartnerLandingDeepLink>()) return fmt::format(" {}", partner->PartnerId);
  if (auto mission = link.As<MissionCardDeepLink>()) return " " + mission->MissionSpecId;
  if (auto game = link.As<MiniGameDeepLink>()) return " " + game->MiniGameName;
  if (auto category = link.As<ShopCategoryDeepLink>()) return " " + category->Category;
  if (auto card = link.As<ShopCardDeepLink>()) return fmt::format(" {}", card->Card);
  if (auto event = link.As<SeasonalEventDeepLink>()) return " " + event->GameBusinessId + " " + event->EventBusinessId;
  std::string rewards;
  if (auto reward = link.As<GetRewardDeepLink>()) {
    for (auto [type, count] : reward->Rewards) rewards += fmt::format(" {}:{}", NameOf(type), count);
  }
  return rewards;
}

}  // namespace

TEST(DeepLinkReadLogic, ReadsWhatIsForTheGameAndDropsTheRest) {
  TestGame game;
  auto raw = New<Command<std::string>>();
  auto links = New<DeepLinkCollection>();
  auto logic = New<DeepLinkReadLogic>({.DeepLinks = links, .GetDeepLink = raw});

  // Bad numbers differ by kind: "12abc" makes card 0, while "abc" as a partner makes an error.
  // Among rewards, "Experience=5=6" counts 5, "Hook" without a value counts 0, "coins" in the
  // wrong case becomes None, and "2" is taken as the number of a type, here Coins.
  std::pair<const char*, const char*> cases[] = {
      {"solvarn://game/userScreen", "userScreen"},
      {"other:/game/daily?from=push", "daily"},
      {"s://game/partnerLanding/9000000000", "partnerLanding 9000000000"},
      {"s://game/missionCard/m1", "missionCard m1"},
      {"s://game/miniGame/race?x=1", "miniGame race?x=1"},
      {"s://game/shopCategory/trees/", "shopCategory trees"},
      {"s://game/shopCard/12abc", "shopCard 0"},
      {"s://game/seasonalEvent/snail/spring", "seasonalEvent snail spring"},
      {"s://game/getReward?Coins=100&Experience=5=6&Hook", "getReward Coins:100 Experience:5 Hook:0"},
      {"s://game/getReward?coins=3&2=many", "getReward None:3 Coins:0"},
      {"s://game/getReward", "getReward"},
      {"s://game/getReward?", "getReward None:0"},
      {"s://game/getReward?a=1&b=2", "Invalid game deep link\ngetReward"},
      {"s://game/partnerLanding/abc", "Invalid game deep link\npartnerLanding"},
      {"s://game/seasonalEvent/snail", "Invalid game deep link\nseasonalEvent"},
      {"s://game", "Invalid deep link\ns://game"},
      {"https://example.org/game/userScreen", ""},
      {"s://invite/123", ""},
      {" ", ""},
  };
  for (auto [url, expected] : cases) {
    raw->Execute(url);
    // Errors go in first, so they would stand before the links in the joined text.
    std::vector<std::string> outcome = game.TakeErrors();
    for (auto& link : *links) outcome.push_back(std::string(link->Path()) + ArgumentsOf(link));
    EXPECT_EQ(fmt::to_string(fmt::join(outcome, "|")), expected) << url;
    links->Clear();
  }
}

}  // namespace app
