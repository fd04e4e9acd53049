/*
 * Tests the purchase of a vehicle, the download of a model and the flight of bought experience,
 * with the tests themselves playing the outside world. VehicleFlow keeps each download and request
 * open as a CompletionSource, so that a test decides in which order they end. What the flow does
 * is written to Told as words, which are compared at the end.
 */
#include <gmock/gmock.h>

#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/town/map/purchasing/DownloadPurchasingAssetLogic.h"
#include "game/town/map/purchasing/PurchaseFlow.h"
#include "game/town/map/purchasing/PurchaseRewardLogic.h"

namespace town::map {

namespace {

using testing::ElementsAre;

// The purchase of a vehicle, which needs no place.
struct VehicleFlow : testing::Test {
  void Buy(int64_t shopItemId, Ref<data::Meta> meta = New<data::VehicleMeta>()) {
    Purchase->Execute({meta, shopItemId, [=, this] { Told.push_back(fmt::format("confirmed {}", shopItemId)); }});
  }

  // The second parameter takes no part in deduction: T comes from the source alone, so a Ref to a
  // derived item can be passed where a Ref to MapItem is awaited. The frame gives the waiting flow
  // its turn before the test looks.
  template <class T>
  void Finish(CompletionSource<T>& source, std::type_identity_t<T> result) {
    source.Complete(result);
    Game.Frame();
  }

  TestGame Game;
  std::vector<std::string> Told;
  // A deque keeps references to its earlier sources valid when a further purchase adds one at the
  // end.
  std::deque<CompletionSource<bool>> Downloads;
  std::deque<CompletionSource<Ref<data::MapItem>>> Answers;
  Ref<Command<PurchaseConfig>> Purchase = New<Command<PurchaseConfig>>();
  Ref<Property<bool>> IsAwaitConfirm = New<Property<bool>>();
  Ref<PurchaseFlow> Flow =
      AddTo(Game, New<PurchaseFlow>({
                      .Type = data::MapItemType::VEHICLE,
                      .Services = {.PurchaseMapItem = Purchase,
                                   .DownloadAsset = [this](auto) { return Downloads.emplace_back().GetTask(); },
                                   .IsAwaitConfirm = IsAwaitConfirm,
                                   .TellFailure = [this] { Told.push_back("sorry"); }},
                      .Request =
                          [this](int64_t shopItemId) {
                            Told.push_back(fmt::format("request {}", shopItemId));
                            return Answers.emplace_back().GetTask();
                          },
                      .Approved = [this](auto&) { Told.push_back("approved"); },
                  }));
};

}  // namespace

TEST_F(VehicleFlow, OfTwoThatOverlapTheOneWhoseModelComesFirstIsBought) {
  // A person is of the wrong kind for this flow and starts no download, so Downloads.at(0) belongs
  // to item 2 and at(1) to item 3.
  Buy(1, New<data::PersonMeta>());
  Buy(2);
  Buy(3);
  Finish(Downloads.at(0), true);
  // Item 2 is waiting for its answer by now, so the model of item 3 comes too late and no "request
  // 3" follows.
  Finish(Downloads.at(1), true);
  EXPECT_TRUE(IsAwaitConfirm->Value());
  Finish(Answers.at(0), New<data::VehicleMapItem>());
  EXPECT_THAT(Told, ElementsAre("request 2", "approved", "confirmed 2"));
  EXPECT_FALSE(IsAwaitConfirm->Value());
}

TEST_F(VehicleFlow, WhateverFailsNothingIsApprovedAndTheMapIsFreeAgain) {
  Buy(1);
  // A failed download ends in "sorry" before anything is requested.
  Finish(Downloads.back(), false);

  Buy(2);
  Finish(Downloads.back(), true);
  // The request succeeds but brings an item of another kind, which is reported as an error and not
  // approved.
  Finish(Answers.back(), New<data::PersonMapItem>());
  Game.ExpectError("A VEHICLE was bought, and a PERSON came");

  Buy(3);
  Finish(Downloads.back(), true);
  // An exception from the request must end the wait as well, or the flag would stay raised.
  Answers.back().Fail(std::make_exception_ptr(Failure("The line broke")));
  Game.Frame();
  Game.ExpectError("The line broke");

  // Only the failed download tells the player; the two failures after a request show up as errors
  // instead.
  EXPECT_THAT(Told, ElementsAre("sorry", "request 2", "request 3"));
  EXPECT_FALSE(IsAwaitConfirm->Value());
}

TEST_F(VehicleFlow, WhoHasGoneElsewhereIsNeitherBoughtForNorTold) {
  for (bool isLoaded : {true, false}) {
    bool isWanted = true;
    Purchase->Execute({.Meta = New<data::VehicleMeta>(), .IsWanted = [&] { return isWanted; }});
    // The wish is withdrawn while the model is on its way, so the flow has to ask again after the
    // wait. Neither a request nor "sorry" may follow, whether the download worked or not.
    isWanted = false;
    Finish(Downloads.back(), isLoaded);
    EXPECT_THAT(Told, testing::IsEmpty());
  }
}

TEST(PurchaseDownload, TellsWhetherTheModelIsThereAndAlwaysLowersItsFlag) {
  TestGame game;
  auto isAwaited = New<Property<bool>>();
  auto logic = New<DownloadPurchasingAssetLogic>({AddTo(game, New<content::KeyedAssetLoader>()), isAwaited});
  // One key that can be loaded, a blank one and one without a model. The flag has to be down after
  // each of them.
  for (auto [key, isThere] : {std::pair{"town/Spot", true}, {" ", false}, {"no/such-model", false}}) {
    EXPECT_EQ(Await(game, logic->DownloadAsset(key)), isThere) << key;
    EXPECT_FALSE(isAwaited->Value());
  }
  game.ExpectError("no/such-model");
  // The model has been loaded above, so this task is done at once, without a frame in between.
  EXPECT_TRUE(logic->DownloadAsset("town/Spot").IsDone());
}

TEST(PurchaseReward, ExperienceIsGrantedWhenItHasFlown) {
  TestGame game;
  auto config = New<PurchaseRewardConfig>();
  config->CharacterAnchorOffset = {1, 2};
  auto claim = New<Command<PurchaseRewardEvent>>();
  auto playFx = New<Command<RewardFxSceneEvent>>();
  auto received = New<Command<RewardReceivedEvent>>();
  std::vector<RewardFxSceneEvent> flights;
  int experience = 0;
  AddTo(game, playFx->Subscribe([&](const RewardFxSceneEvent& flight) { flights.push_back(flight); }));
  AddTo(game, received->Subscribe([&](const RewardReceivedEvent& got) { experience += got.Rewards.at("Experience"); }));
  AddTo(game, New<PurchaseRewardLogic>({config, claim, playFx, received}));

  auto person = New<data::PersonMapItem>();
  // The item has no experience yet, so this claim starts no flight, and the single flight counted
  // below comes from the second claim.
  claim->Execute({.MapItem = person});
  person->Experience = 5;
  claim->Execute({.MapItem = person});
  ASSERT_EQ(flights.size(), 1u);
  EXPECT_EQ(flights[0].AnhoredOffset, Vec2(1, 2));
  EXPECT_EQ(experience, 0);
  // The test ends the flight by hand; until then the 5 points are not granted.
  flights[0].OnComplete();
  EXPECT_EQ(experience, 5);
}

}  // namespace town::map
