// The game and the backend die in the midst of everything that moves coins.
#include "journeys/player/Ground.h"
#include "journeys/player/Town.h"

namespace journeys {

namespace {

enum class Victim { Game, Backend };

// One way of moving coins, with the route that carries it out and the balance that is right once
// it has happened a single time.
struct Deal {
  const char* Name;
  // What the player has done before.
  Json Past;
  const char* Route;
  void (*Make)(Player&);
  int CoinsAfter;
  // One dies before the backend has carried it out, the other after that and before the answer.
  Victim First;
};

// The test names are made from this, so Name has to be unique among the deals and fit for a
// googletest name.
void PrintTo(const Deal& deal, std::ostream* out) { *out << deal.Name; }

// The new player's coins. Whatever Past changes must leave them alone, since the first round
// expects this number again.
constexpr int CoinsBefore = 300;

void BuyACherryTree(Player& player) {
  OpenOffer(player, 103);
  player.Tap("ShopCards/Buy");
  PlaceInTheCentre(player);
}

void ClaimAMission(Player& player) {
  FollowLink(player, "missionCard/place-first-decor");
  player.Tap(Text("Claim reward"));
}

void ClaimALevel(Player& player) {
  player.Tap("Hud/Player");
  player.Tap("Profile/Claim");
}

// Makes the deal and kills one side while the answer is held back. The old requests are forgotten
// first, so that the wait sees this deal's request and not an earlier one. Returns once the game
// runs again, whichever side died.
void Interrupt(Player& player, const Deal& deal, Fault::Kind how, Victim victim) {
  player.Servers().Requests().Forget();
  player.Servers().Break({.Route = deal.Route, .How = how, .Seconds = 20});
  deal.Make(player);
  player.WaitUntil("the backend is asked", [&] { return player.Servers().Requests().Count(deal.Route) > 0; });
  if (victim == Victim::Game) {
    // The fault is lifted before the crash, so that the restarted game finds a backend that
    // answers.
    player.Servers().Repair();
    player.Crash();
  } else {
    player.Servers().Kill();
    player.WaitFor("Host/Error/Button");
    player.Servers().Revive();
    player.Tap("Host/Error/Button");
  }
  player.WaitForTheGame();
}

// The number on screen and the one in the backend must agree, as either could be right alone.
void ExpectCoins(Player& player, int coins) {
  EXPECT_EQ(player.Read("Hud/Coins"), std::to_string(coins));
  EXPECT_EQ(Owned(player, "Coins"), coins);
}

class Killing : public testing::TestWithParam<Deal> {};

}  // namespace

// Each deal goes through two rounds. With silence the request is never carried out, so the coins
// stay at 300. With a slow answer it is carried out, though the game hears nothing before the
// break, and the deal must count once: the tree costs 90 and leaves 210, the mission pays 150 and
// makes 450, the level pays 250 and makes 550.
TEST_P(Killing, LeavesADealUndoneOrDoneOnce) {
  const Deal& deal = GetParam();
  Player player("new");
  player.Servers().Change(deal.Past);

  Interrupt(player, deal, Fault::Kind::Silence, deal.First);
  ExpectCoins(player, CoinsBefore);

  // The side that survived the first round dies in this one, so both are tried with each deal.
  Interrupt(player, deal, Fault::Kind::Slow, deal.First == Victim::Game ? Victim::Backend : Victim::Game);
  ExpectCoins(player, deal.CoinsAfter);
  player.Wait(5s);
  // The second round forgot the first one's requests, so this one is its own. The five seconds
  // give a restarted or reconnected game time to send the deal again, which it must not do.
  EXPECT_EQ(player.Servers().Requests().Count(deal.Route), 1);
}

INSTANTIATE_TEST_SUITE_P(
    , Killing,
    testing::Values(Deal{"Purchase", Json::object(), "v2/shop/items/purchase", BuyACherryTree, 210, Victim::Game},
                    Deal{"Mission", ParseWireJson(R"({"MissionLog": {"Entries": [{"Id": 401, "Current": 1}]}})"),
                         "v2/mission/claim-reward", ClaimAMission, 450, Victim::Backend},
                    Deal{"Level", ParseWireJson(R"({"Career": {"Experience": 60}})"), "v1/level-up/2/reward",
                         ClaimALevel, 550, Victim::Game}),
    testing::PrintToStringParamName());

}  // namespace journeys
