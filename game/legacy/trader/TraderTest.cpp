/*
 * Tests the trader's exchange, its availability and its ship with prepared server answers and
 * loads that the test completes itself. The exchange fixture gives its request logic and its trade
 * logic the same goods collection, so the offer a test loads is the one its exchange is about. A
 * test sets its answers, triggers the work, lets the game run and then reads the properties, coins
 * and reward statics.
 */
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/trader/TraderAvailabilityLogic.h"
#include "game/legacy/trader/TraderExchangeLogic.h"
#include "game/legacy/trader/TraderOffersRequestLogic.h"
#include "game/legacy/trader/TraderSceneViewSetupLogic.h"

namespace legacy {

namespace {

struct TraderExchange : api::ApiFixture {
  TraderExchange() {
    // The unavailable offer is listed first, so finding pearls at index 0 shows that it was
    // filtered out and not merely overlooked.
    Servers->Answer("exchange/offers", R"([
      {"id": "gone", "buy": {"coins": 1}, "sell": {"coins": 9}, "isAvailable": false},
      {"id": "pearls", "buy": {"coins": 100}, "sell": {"glintraPoints": 5, "shells": 3}, "isAvailable": true}
    ])");
    The<api::ApiData>().Get<api::ActionPointsParser>()->SetData({.CurrentAmount = 40, .Capacity = 100}, true);
    Load();
  }

  void Load() {
    Offers->LoadOffers();
    Game.Run(0.1f);
  }
  void SetCoins(int coins) { The<api::ApiData>().Get<api::ResourcesParser>()->SetData({"7", coins}, true); }
  int Coins() { return The<api::ApiData>().Get<api::ResourcesParser>()->GetLoadedData()->ResourcesAmount; }

  Ref<Collection<ExchangeOffer>> Goods = New<Collection<ExchangeOffer>>();
  Ref<Property<bool>> HasOffers = New<Property<bool>>(), HasEnoughCoins = New<Property<bool>>();
  Ref<Command<>> Exchange = New<Command<>>();
  int Errors = 0;
  // Members are initialised in the order of their declaration and before the constructor's body,
  // so Goods and HasOffers exist when Offers takes them, and Offers exists when the body calls
  // Load.
  Ref<TraderOffersRequestLogic> Offers = AddTo(Game, New<TraderOffersRequestLogic>({Goods, HasOffers}));
  Ref<TraderExchangeLogic> Trade =
      AddTo(Game, New<TraderExchangeLogic>({.ExchangeOffers = Goods,
                                            .Exchange = Exchange,
                                            .HasEnoughCoins = HasEnoughCoins,
                                            .ShowErrorScreen = [this] { ++Errors; },
                                            .LoadOffers = [this] { return Offers->LoadOffers(); }}));
};

}  // namespace

TEST_F(TraderExchange, OffersOnlyWhatIsAvailableAndNothingAfterAFailure) {
  ASSERT_EQ(Goods->Count(), 1);
  EXPECT_EQ(Goods->At(0).Id, "pearls");
  EXPECT_EQ(Goods->At(0).ExchangeReward.GlintraPoints, 5);
  // The 3 shells in the answer must not be counted as Resources.
  EXPECT_EQ(Goods->At(0).ExchangeReward.Resources, 0);
  EXPECT_TRUE(HasOffers->Value());

  // The answers overtake each other.
  Offers->LoadOffers();
  // Two requests are under way before the game runs. If both answers were added to the collection,
  // the count would be 2.
  Load();
  EXPECT_EQ(Goods->Count(), 1);
  // A 500 has to empty the list that was loaded before, or pearls would stay on offer.
  Servers->Answer("exchange/offers", "", 500);
  Load();
  EXPECT_EQ(Goods->Count(), 0);
  EXPECT_FALSE(HasOffers->Value());
}

TEST_F(TraderExchange, KnowsWhetherThePlayerCanPay) {
  // Pearls cost 100 coins, so 99 is one too few and 100 is exactly enough.
  for (auto [coins, isEnough] : {std::pair(99, false), {100, true}}) {
    SetCoins(coins);
    Trade->CheckOffer();
    EXPECT_EQ(HasEnoughCoins->Value(), isEnough) << coins;
  }
}

TEST_F(TraderExchange, OnlyNoContentIsAnExchangeAndAllElseCostsNothing) {
  SetCoins(150);
  // A 200 is a success in HTTP, yet here it counts as a failure like the other two. One error each
  // makes 3, and the 150 coins stay.
  for (int status : {200, 400, 500}) {
    Servers->Answer("exchange/offers/pearls", "", status);
    Exchange->Execute();
    Game.Run(0.1f);
  }
  EXPECT_EQ(Errors, 3);
  EXPECT_EQ(Coins(), 150);
  EXPECT_FALSE(The<RewardScreenStatics>().CommonReward);

  Servers->Answer("exchange/offers/pearls", "", 204);
  Exchange->Execute();
  Game.Run(0.1f);
  EXPECT_EQ(Errors, 3);
  EXPECT_EQ(Coins(), 50);
  // This is the balance after paying, 150 - 100, and not the price.
  EXPECT_EQ(The<RewardScreenStatics>().LockedCoins, 50);
  EXPECT_EQ(The<RewardScreenStatics>().CommonReward->GlintraPoints, 5);
}

TEST_F(TraderExchange, AfterALostAnswerAnOfferThatIsGoneWasExchanged) {
  // Doubled braces are literal ones to fmt. The single pair takes the bool, which is printed as
  // true or false and so is valid JSON.
  auto tellOffer = [this](bool isThere) {
    Servers->Answer("exchange/offers", fmt::format(R"([{{"id": "pearls", "buy": {{"coins": 100}},
        "sell": {{"glintraPoints": 5}}, "isAvailable": {}}}])",
                                                   isThere));
  };
  // Loads the offer with 150 coins, then changes the server's list before the exchange is refused,
  // so only a later request can see the change. It returns the coins left: 150 if nothing was
  // exchanged, 50 if it was.
  auto loseAnswer = [&](bool isGone) {
    SetCoins(150);
    tellOffer(true);
    Load();
    tellOffer(!isGone);
    Servers->Refuse("exchange/offers/pearls");
    Exchange->Execute();
    Game.Run(5);
    return Coins();
  };
  // An offer that is still there was not exchanged: the coins stay and one error is shown. One
  // that is gone was: 100 coins are paid and Errors remains 1.
  EXPECT_EQ(loseAnswer(false), 150);
  EXPECT_EQ(Errors, 1);
  EXPECT_EQ(loseAnswer(true), 50);
  EXPECT_EQ(Errors, 1);

  tellOffer(true);
  Load();
  // Now the list cannot be had either, so nobody can tell what became of the exchange. That counts
  // as an error, and the 5 points checked below are those of the exchange before.
  Servers->Refuse("exchange/offers");
  Exchange->Execute();
  Game.Run(15);
  EXPECT_EQ(Errors, 2);
  EXPECT_EQ(The<RewardScreenStatics>().CommonReward->GlintraPoints, 5);
  // He offers nothing that may be done, and the rest soon after somebody answers again.
  EXPECT_FALSE(HasOffers->Value());
  tellOffer(true);
  // The test calls no load here, so the offers can come back only if the logic asks again by
  // itself.
  Game.Run(20);
  EXPECT_TRUE(HasOffers->Value());

  tellOffer(false);
  // The server's list has changed, but nothing has loaded it yet. The refusal itself must lead to
  // a new look at it, or HasOffers would remain true.
  Servers->Answer("exchange/offers/pearls", "", 400);
  Exchange->Execute();
  Game.Run(0.1f);
  EXPECT_FALSE(HasOffers->Value()) << "He has refused what is done";
}

TEST(TraderAvailability, IsThereWhileOneOfTheirSeasonsRuns) {
  TestGame game;
  auto seasons = New<Collection<SeasonalEventCtx>>();
  auto isActive = New<Property<bool>>();
  auto season = New<Property<std::string>>();
  std::map<std::string, Ref<Property<bool>>> isRunning;
  auto add = [&](std::string id, std::string landing, bool runs) {
    isRunning[id] = New<Property<bool>>(runs);
    seasons->Add({.LandingId = landing, .SeasonalBusinessId = id, .IsEventAvailable = isRunning[id]});
  };
  // This season runs too, but under another landing, so it must not be taken for the trader's.
  add("other", "cabbo", true);
  add("first", "trader", true);
  AddTo(game, New<TraderAvailabilityLogic>({"trader", seasons, isActive, season}));
  EXPECT_TRUE(isActive->Value());
  EXPECT_EQ(season->Value(), "first");

  // The next one is announced before it begins.
  add("second", "trader", false);
  // Index 1 is the first season, after the other one at 0. Its elapsed flag ends it though its
  // IsEventAvailable is still true, and the second does not run yet, so nothing is active.
  seasons->At(1).IsGameElapsedEventCompleted->Set(true);
  EXPECT_FALSE(isActive->Value());
  isRunning["second"]->Set(true);
  EXPECT_TRUE(isActive->Value());
  EXPECT_EQ(season->Value(), "second");
  // This takes out the first season and moves the second to index 1, so the trader stays. The same
  // call again takes out the second, and the one left at 0 does not count.
  seasons->RemoveAt(1);
  EXPECT_TRUE(isActive->Value());
  seasons->RemoveAt(1);
  EXPECT_FALSE(isActive->Value());
}

TEST(TraderShip, IsPlacedOnceHoweverOftenItIsSwitched) {
  TestGame game;
  auto view = game.Blank<TraderSceneView>();
  auto berth = New<SceneObject>("Berth"), ship = New<SceneObject>("Ship");
  PutIntoScene(berth);
  // MountPoints gives a const reference to a member that is not const itself, so the cast lets the
  // test fill in what Fields would bind.
  const_cast<std::vector<Ref<SceneObject>>&>(view->MountPoints()) = {berth};
  auto isOn = New<Property<bool>>(true);
  std::vector<CompletionSource<Ref<SceneObject>>> loads;
  int unloads = 0;
  AddTo(game, New<TraderSceneViewSetupLogic>({
                  .TraderSceneView = view,
                  .GetTemplateAsync = [&] { return loads.emplace_back().GetTask(); },
                  .UnloadTemplate = [&] { ++unloads; },
                  .IsFeatureEnabled = isOn,
              }));
  // The toggle was on from the start, so the first load is already running here. When it
  // completes, nothing may be placed, and the template is unloaded once.
  isOn->Set(false);
  loads.at(0).Complete(ship);
  game.Frame();
  EXPECT_EQ(berth->GetTransform().ChildCount(), 0);
  EXPECT_EQ(unloads, 1);

  // This starts the second load. Off and on during it start no third, and off and on after the
  // ship is placed neither load nor place again.
  isOn->Set(true);
  isOn->Set(false);
  isOn->Set(true);
  loads.at(1).Complete(ship);
  game.Frame();
  isOn->Set(false);
  isOn->Set(true);
  EXPECT_EQ(loads.size(), 2);
  EXPECT_EQ(berth->GetTransform().ChildCount(), 1);
}

TEST(TraderShip, ComesThoughItsModelCannotBeHadAtOnce) {
  TestGame game;
  auto berth = New<SceneObject>("Berth");
  PutIntoScene(berth);
  auto view = game.Blank<TraderSceneView>();
  const_cast<std::vector<Ref<SceneObject>>&>(view->MountPoints()) = {berth};
  int loads = 0;
  auto load = [&]() -> Task<Ref<SceneObject>> {
    // The first two attempts throw and the third brings the ship, so ten seconds must be enough
    // for two retries.
    if (++loads < 3) throw Failure("The servers are down");
    return Task<Ref<SceneObject>>::Done(New<SceneObject>("Ship"));
  };
  AddTo(game, New<TraderSceneViewSetupLogic>(
                  {.TraderSceneView = view, .GetTemplateAsync = load, .IsFeatureEnabled = New<Property<bool>>(true)}));
  game.Run(10);
  EXPECT_EQ(berth->GetTransform().ChildCount(), 1);
}

}  // namespace legacy
