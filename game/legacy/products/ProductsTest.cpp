/*
 * Checks the building delegate and the refresh entity on a map of three spots, with game time
 * moved on by `Game.Run`. A refresh changes views and spots at once, while models arrive after a
 * simulated delay, so tests that need a model let time pass first. The long test puts the entity
 * in front of the same delegate and switches the server between failing, answering and stalling,
 * to see which answer ends up on the map.
 */
#include "engine/streams/MessageBroker.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/legacy/products/BuildingApplyButton.h"
#include "game/legacy/products/BuildingPlaceView.h"
#include "game/legacy/products/ProductsRefreshEntity.h"
#include "game/legacy/products/test/MapOfProducts.h"

namespace legacy {

namespace {

using core::BuildModeType;
using testing::ElementsAre;
using testing::IsEmpty;

}  // namespace

TEST_F(MapOfProducts, ARefreshKeepsWhatIsListedAndFreesTheSpotsOfAllElse) {
  Buildings->Refresh({House(1, "A"), House(2, "B")});
  auto first = View(1);
  // Spot A lies at x = 10 under a parent scaled by 1.5, which gives 15.
  EXPECT_EQ(first->GetTransform().Position(), Vec3(15, 0.4f, 0));
  EXPECT_FALSE(first->Asset()) << "Its model is on its way";
  Game.Run(0.2f);
  EXPECT_TRUE(first->Asset());

  // Product 1 is listed with another spot and product 2 no longer at all, so one view moves and
  // the other goes.
  Buildings->Refresh({House(1, "B")});
  EXPECT_EQ(View(1), first);
  EXPECT_EQ(first->Spot()->Name(), "B");
  EXPECT_TRUE(IsFree("A"));
  EXPECT_FALSE(IsFree("B"));
  EXPECT_FALSE(View(2));
  // Both houses share a key but were loaded separately, and the move to B caused no third load.
  EXPECT_EQ(Loaded.size(), 2u) << "Each model once";

  Buildings->Refresh({House(1, "A"), House(2, "B")});
  // Each spot is left and taken within one refresh. Freeing the old spot after the new tenant has
  // moved in would leave an occupied spot marked free.
  Buildings->Refresh({House(1, "B"), House(2, "A")});
  EXPECT_FALSE(IsFree("A") || IsFree("B")) << "They have changed places";

  Buildings->Refresh({House(1, "")});
  EXPECT_FALSE(first->Owner().IsActive());
  EXPECT_TRUE(IsFree("B"));
}

// No time passes between the three refreshes, so the first model is still loading when its
// building goes and another one takes the spot.
TEST_F(MapOfProducts, ASpotIsFreeAgainOnceItsBuildingHasGoneAndNoModelComesTooLate) {
  Buildings->Refresh({House(1, "A")});
  Buildings->Refresh({});
  EXPECT_TRUE(IsFree("A"));
  Buildings->Refresh({House(3, "A", "buildings/other_04_01")});
  Game.Run(0.2f);
  EXPECT_EQ(View(3)->Asset()->Name(), "buildings/other_04_01");
  // The fixture puts a finished model into the scene even if nobody wants it any more, so whoever
  // asked for it has to remove it.
  EXPECT_FALSE(The<World>().FindNamed("buildings/house_04_01"));
}

TEST_F(MapOfProducts, ATapOpensTheScreenThatABuildingStandsForUnlessTheMapIsEdited) {
  Buildings->Refresh({House(1, "A", "buildings/user_house_10_03"), House(2, "B", "buildings/daily_04_01")});
  // Spawned singly, the product counts as temporary until a refresh lists it, as the one further
  // down does.
  auto single = Buildings->SpawnOne(House(3, "")).As<BuildingView>();
  TapPerform->Execute(single);
  EXPECT_THAT(Opened, IsEmpty()) << "No refresh has confirmed it";
  BuildMode->Set(BuildModeType::ShuffleMode);
  TapPerform->Execute(View(1));
  EXPECT_THAT(Opened, IsEmpty());
  BuildMode->Set(BuildModeType::None);
  Buildings->Refresh(
      {House(1, "A", "buildings/user_house_10_03"), House(2, "B", "buildings/daily_04_01"), House(3, "")});
  for (int id : {1, 2, 3}) TapPerform->Execute(View(id));
  // The first two are chosen by their asset keys. The third opens the ordinary card, which the
  // fixture records by its meta id, 3 * 10 = 30.
  EXPECT_THAT(Opened, ElementsAre("user", "daily", "30"));
}

// The button is clicked twice on purpose: the action may run only once, and the button has to be
// gone after its closing time.
TEST_F(MapOfProducts, ANewlyPlacedBuildingAsksForApprovalOnce) {
  Buildings->Refresh({House(1, "A")});
  Game.Run(0.2f);
  auto house = View(1);
  std::string told;
  house->PlaceView()->SetApplyClickedAction([&] { told += "applied "; });
  house->PlayPlacedAnimation(false, [&] { told += "landed "; }, [&] { told += "placed "; });
  Game.Run(1.5f);
  auto button = house->GetTransform().Root().Owner().GetComponent<BuildingApplyButton>();
  button = The<World>().Find<BuildingApplyButton>();
  ASSERT_TRUE(button);
  // A plot of 6 units, and no height: 5 above the ground behind it.
  EXPECT_LT(glm::distance(button->GetTransform().Position(), Vec3(12, 5.8f, -3)), 0.1f);
  button->Click();
  button->Click();
  Game.Run(0.6f);
  // The order matters as well: touching the ground comes before the end of the animation, and
  // approval after both.
  EXPECT_EQ(told, "landed placed applied ");
  EXPECT_FALSE(The<World>().Find<BuildingApplyButton>());
}

// Goes through three stages: a first load that fails before it succeeds, an outage after the
// player has moved a building, and an answer that is outdated by the time it arrives.
TEST_F(MapOfProducts, AreShownOnDemandAndLoadedAheadThoughOneModelFails) {
  std::string owned = R"([
    {"id": 1, "refund": 0, "spot": "A", "metaData": {"id": 5, "size": 4, "metaType": "IMMOVABLE", "assetKey": "house",
      "name": "", "shortDescription": "", "category": "", "displayCategory": "", "businessId": "", "description": ""}},
    {"id": 2, "refund": 0, "spot": "", "metaData": {"id": 6, "metaType": "VEHICLE", "assetKey": "taxi",
      "name": "", "shortDescription": "", "category": "", "displayCategory": "", "businessId": "", "description": ""}}
  ])";
  // The server fails from the start, so the first request has to be repeated before anything is
  // shown.
  Servers->Answer("v1/map/products", "", 500);
  int errors = 0;
  // Counts over both outages, since the check for 0 comes after the second has begun.
  AddTo(Game, The<api::ErrorHandler>().ErrorReceived().Subscribe([&] { ++errors; }));
  std::vector<size_t> spawned;
  auto spawnInitial = New<Command<std::vector<api::ProductData>>>();
  AddTo(Game, spawnInitial->Subscribe([&](auto& products) { spawned.push_back(products.size()); }));
  std::vector<std::string> loaded;
  auto refresh = AddTo(Game, New<ProductsRefreshEntity>({.GetProductDelegate = [this](auto) { return Buildings; },
                                                         .LoadAsset = [&](const std::string& key) -> Task<> {
                                                           loaded.push_back(key);
                                                           if (key == "house") throw InvalidOperation("no house");
                                                           return Task<>::Done();
                                                         },
                                                         .SpawnInitialProducts = spawnInitial}));
  int ready = 0;
  AddTo(Game, The<MessageBroker>().Receive<ProductAssetsLoadedMessage>().Subscribe([&] { ++ready; }));
  EXPECT_FALSE(refresh->IsProductsRefreshed()->Value());
  The<MessageBroker>().Publish(ProductsRefreshRequestMessage{.PreloadAssets = true});
  Game.Run(0.2f);
  EXPECT_FALSE(refresh->IsProductsRefreshed()->Value()) << "An empty town would be nobody's";
  Servers->Answer("v1/map/products", owned);
  Game.Run(1);
  EXPECT_TRUE(refresh->IsProductsRefreshed()->Value());
  EXPECT_FALSE(IsFree("A"));
  // The only vehicle gives 1. Nobody is a person, but the empty list is still sent and gives 0.
  EXPECT_THAT(spawned, ElementsAre(1, 0)) << "Vehicles, then people";
  EXPECT_THAT(loaded, ElementsAre("house", "taxi"));
  EXPECT_EQ(ready, 1);
  Game.ExpectError("no house");

  // Stands for a move by the player: the building is at B here, while the server's list still has
  // it at A.
  Buildings->Refresh({House(1, "B")});
  Servers->Answer("v1/map/products", "", 500);
  int refreshed = 0;
  AddTo(Game, The<MessageBroker>().Receive<ProductsRefreshedResponseMessage>().Subscribe([&] { ++refreshed; }));
  // The second request finds the first one waiting and joins it, which is why a single response is
  // counted below.
  for (int news = 0; news < 2; ++news) The<MessageBroker>().Publish(ProductsRefreshRequestMessage());
  Game.Run(3);
  EXPECT_EQ(errors, 0) << "\"Try again\" would only lead back into the same town";
  EXPECT_EQ(View(1)->Spot()->Name(), "B") << "The player has moved it";
  Servers->Answer("v1/map/products", owned);
  Game.Run(15);
  EXPECT_EQ(View(1)->Spot()->Name(), "A") << "Or whoever was told of a new house would never see it";
  EXPECT_EQ(refreshed, 1);

  // The first request hangs, and the second is made while it does. The late reply to the hanging
  // one still lists the house, but it was asked for before the second question, so the empty list
  // has to win.
  Servers->Stall("v1/map/products");
  for (int news = 0; news < 2; ++news) The<MessageBroker>().Publish(ProductsRefreshRequestMessage());
  Servers->Answer("v1/map/products", "[]");
  Servers->Requests.back()->Answer({.Status = 200, .Body = owned});
  Game.Run(0.2f);
  EXPECT_FALSE(View(1)) << "It has gone since the first question";
  // One more than before: the outdated reply wasn't shown in between.
  EXPECT_EQ(refreshed, 2);
}

TEST_F(MapOfProducts, ABuildingThatIsSetDownOnItsWayOutHasItsSizeAgain) {
  Buildings->Refresh({House(1, "A")});
  Game.Run(0.2f);
  auto house = View(1);
  house->PlayRemoveAnimation({}, {});
  // Shorter than `LiftTime` (0.25), so the way out is interrupted while the building is still
  // leaving the ground.
  Game.Run(0.2f);
  house->PlayFallAnimation();
  Game.Run(1);
  EXPECT_NEAR(house->AnimationContainer()->LocalScale().x, 1, 0.001f);
}

}  // namespace legacy
