/*
 * Plays the stars against a fake backend, with five houses on a map built in the test. Mining n
 * belongs to description 10n and is worth n coins, so ids and sums tell which star is meant.
 * `Tell` sets the list the backend gives, `Ask` has the entity fetch it, and `Shown` reads which
 * stars can be tapped. Later tests hold back or cut single requests to show that late, lost and
 * stale answers neither bring back a picked star nor lose coins.
 */
#include "game/legacy/mining/MiningEntity.h"

#include "engine/assets/Assets.h"
#include "engine/assets/ObjectReader.h"
#include "engine/collide/Collider.h"
#include "engine/sound/SoundEmitter.h"
#include "engine/streams/MessageBroker.h"
#include "game/api/player/Coins.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/player/UserProgress.h"
#include "game/api/test/ApiFixture.h"
#include "game/legacy/mining/MiningMessage.h"
#include "game/legacy/mining/MiningStarView.h"
#include "game/legacy/products/BuildingControllerDelegate.h"
#include "game/legacy/regions/SpotsController.h"

namespace legacy {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

// Buildings with the ids 1 to 5 on spots of the same names, whose descriptions have the ids 10 to 50.
struct MiningStars : api::ApiFixture {
  // The houses come before the first question, so each test starts with five stars out.
  MiningStars() {
    std::vector<api::ProductData> houses;
    for (int id = 1; id <= 5; ++id)
      houses.push_back({.Id = id, .Spot = std::to_string(id), .MetaData = {.Id = id * 10}});
    Buildings->Refresh(houses);
    Tell({1, 2, 3, 4, 5});
    Ask();
  }

  static Ref<SceneObject> MakeMap() {
    Json spots = Json::array();
    for (int id = 1; id <= 5; ++id) {
      spots.push_back({{"name", std::to_string(id)},
                       {"legacy.SpotView", {{"HitBox", "Marker"}, {"Marker", "Marker"}}},
                       {"Transform", {{"Position", {id * 10, 0, 0}}}},
                       {"children", {{{"name", "Marker"}, {"BoxCollider", Json::object()}}}}});
    }
    auto map = ObjectReader("map.json")
                   .ReadOne({{"name", "Map"}, {"legacy.SpotsController", Json::object()}, {"children", spots}});
    PutIntoScene(map);
    return map;
  }

  // What the backend says from now on.
  void Tell(std::vector<int> ids) {
    Json list = Json::array();
    for (int id : ids) {
      list.push_back(
          {{"id", id}, {"immovableMetaId", id * 10}, {"lootBundle", {{"resources", id}, {"experience", 0}}}});
    }
    Servers->Answer("mining/available", ToText(list));
  }
  void Ask() {
    The<MessageBroker>().Publish(MiningMessage::UpdateAllAvailable);
    Game.Run(2);
  }

  // By the ids of the descriptions, those that can be tapped.
  std::map<int64_t, Ref<MiningStarView>> Stars() const {
    // Sorted by id, so the order in `ElementsAre` doesn't depend on how the world finds them.
    std::map<int64_t, Ref<MiningStarView>> stars;
    for (auto& star : The<World>().FindAll<MiningStarView>()) {
      if (star->Owner().GetComponent<Collider>()->IsRunning()) stars[star->MetaId] = star;
    }
    return stars;
  }
  std::vector<int64_t> Shown() const {
    std::vector<int64_t> ids;
    for (auto& [id, star] : Stars()) ids.push_back(id);
    return ids;
  }
  // The backend pays for the first star, which makes 70 coins and 9 of experience, and its answer gets lost.
  void ClaimUnheard() {
    // The claim fails without a response, so the entity can't know whether it was granted.
    Servers->On("claim-batch", [](HttpLine& line) { line.Fail("cut"); });
    Servers->Answer("user/resources", R"({"userId": 7, "coinsAmount": 70, "resourcesAmount": 70})");
    Servers->Answer("level-up/info", R"({"currentLevel": 2, "progress": {"counter": {"current": 9, "target": 50}}})");
    auto star = Stars()[10];
    Tell({2, 3, 4, 5});
    // Counts one coin at once. The claim itself leaves 0.75 seconds later, when the test lets time
    // pass.
    TapPerform->Execute(star);
  }

  // Declared before `Buildings`, since members are made in this order and the spots must be in the
  // scene by then.
  Ref<SceneObject> Map = MakeMap();
  Ref<Command<Ref<Object>>> TapPerform = New<Command<Ref<Object>>>();
  Ref<Command<int64_t>> Sold = New<Command<int64_t>>();
  Ref<Property<bool>> IsIdle = New<Property<bool>>(true), AreEnabled = New<Property<bool>>(true);
  Ref<api::Coins> Coins = AddTo(Game, New<api::Coins>());
  Ref<api::UserProgress> Progress = AddTo(Game, New<api::UserProgress>());
  Ref<BuildingControllerDelegate> Buildings = AddTo(
      Game,
      New<BuildingControllerDelegate>({.ViewTemplate = The<Assets>().Load<BuildingView>("legacy/products/Building"),
                                       .Spots = SpotsController::Instance(),
                                       .LoadModel = [](const std::string& key) -> Task<Ref<SceneObject>> {
                                         // An empty object is enough of a model, but there must be
                                         // one: without it a building gets no star.
                                         auto model = New<SceneObject>(key);
                                         PutIntoScene(model);
                                         return Task<Ref<SceneObject>>::Done(model);
                                       },
                                       .TapPerform = New<Command<Ref<Object>>>()}));
  Ref<MiningEntity> Mining = AddTo(Game, New<MiningEntity>({
                                             .Buildings = Buildings,
                                             .StarView = The<Assets>().Load<MiningStarView>("legacy/mining/Star"),
                                             .TapPerform = TapPerform,
                                             .IsMainScreenIdle = IsIdle,
                                             .MiningStarsEnabled = AreEnabled,
                                             .BuildingPurchased = New<Command<Ref<BuildingView>>>(),
                                             .BuildingSold = Sold,
                                             .UserProgress = Progress,
                                             .Coins = Coins,
                                             .PlayRewardVfx = New<Command<RewardVfxSpawnParams>>(),
                                         }));
};

}  // namespace

TEST_F(MiningStars, FloatWhereTheBackendSaysThatSomethingWaits) {
  EXPECT_THAT(Shown(), ElementsAre(10, 20, 30, 40, 50));
  EXPECT_FLOAT_EQ(Stars()[30]->GetTransform().Position().x, 30);
  // Mining 7 belongs to description 70, which no house has, so nothing floats for it.
  Tell({2, 3, 7});
  Ask();
  EXPECT_THAT(Shown(), ElementsAre(20, 30));
  Sold->Execute(20);
  EXPECT_THAT(Shown(), ElementsAre(30));

  AreEnabled->Set(false);
  Ask();
  EXPECT_THAT(Shown(), IsEmpty()) << "The buildings are on the move";
  // Switching on asks by itself. The backend still lists 2, so the star removed by the sale is
  // back too.
  AreEnabled->Set(true);
  Game.Run(2);
  EXPECT_THAT(Shown(), ElementsAre(20, 30));
}

TEST_F(MiningStars, RiseInToneFromTapToTapAndComeBackWithTheCoinsWhenNobodyHearsOfIt) {
  Servers->Answer("mining/", "", 500);
  std::vector<float> tones;
  for (auto& [id, star] : Stars()) {
    auto sound = star->GetTransform().Find("Star")->Owner().GetComponent<SoundEmitter>();
    // The second tap hits a star on its way out and must not count.
    for (int tap = 0; tap < 2; ++tap) TapPerform->Execute(star);
    tones.push_back(sound->Parameter("Pitch").value_or(0));
    // Shorter than the batch's wait of 0.75 seconds, so all five fall into one batch, whose size
    // gives the pitches 1 to 5.
    Game.Run(0.1f);
  }
  EXPECT_THAT(tones, ElementsAre(1, 2, 3, 4, 5));
  EXPECT_EQ(Coins->Count->Value(), 1 + 2 + 3 + 4 + 5);
  EXPECT_THAT(Shown(), IsEmpty());
  Ask();
  Game.Run(1);
  // The refused batch gave its 15 coins back, and the stars returned without the backend's word.
  EXPECT_THAT(Shown(), ElementsAre(10, 20, 30, 40, 50));
  EXPECT_EQ(Coins->Count->Value(), 0);

  IsIdle->Set(false);
  TapPerform->Execute(Stars()[10]);
  EXPECT_EQ(Coins->Count->Value(), 0) << "A menu is open";
}

TEST_F(MiningStars, DontComeBackWithAnAnswerFromBeforeTheirClaim) {
  Servers->Stall("mining/available");
  The<MessageBroker>().Publish(ProductsRefreshedResponseMessage());
  // The first such message is skipped, so two of them make one question besides that of the setup.
  The<MessageBroker>().Publish(ProductsRefreshedResponseMessage());
  ASSERT_EQ(Servers->Count("mining/available"), 2) << "A partner's house has come to the open town";
  auto early = Servers->Requests.back();
  Servers->Answer("claim-batch", R"({"glaringUserState": {"resources": {"resourcesAmount": 71},
                                     "currentLevel": {"currentLevel": 2, "progress": {}}}})");
  auto star = Stars()[10];
  Tell({2, 3, 4, 5});
  TapPerform->Execute(star);
  // Long enough for the claim to be sent and granted. After that its id no longer counts as being
  // claimed.
  Game.Run(1);
  EXPECT_EQ(Coins->Count->Value(), 71);
  // Still lists the picked star. The batch granted since the question makes the entity drop this
  // and ask again.
  early->Answer({.Status = 200, .Body = R"([{"id": 1, "immovableMetaId": 10,
                                             "lootBundle": {"resources": 1, "experience": 0}}])"});
  Game.Run(1);
  EXPECT_THAT(Shown(), ElementsAre(20, 30, 40, 50));
}

TEST_F(MiningStars, StayWhenAnAnswerFromBeforeTheirHouseComesLast) {
  Servers->Stall("mining/available");
  The<MessageBroker>().Publish(MiningMessage::UpdateAllAvailable);
  auto early = Servers->Requests.back();
  Tell({1, 2, 3, 4, 5});
  Ask();
  // An empty list would remove all stars, but a newer question has been put since, so it is
  // ignored.
  early->Answer({.Status = 200, .Body = "[]"});
  Game.Run(1);
  EXPECT_THAT(Shown(), ElementsAre(10, 20, 30, 40, 50));
}

TEST_F(MiningStars, AreAskedForUntilTheBackendTells) {
  AreEnabled->Set(false);
  Servers->Answer("mining/available", "", 503);
  AreEnabled->Set(true);
  // The question is repeated after failures, and until an answer comes there are no stars.
  Game.Run(10);
  EXPECT_THAT(Shown(), IsEmpty());
  Tell({2, 3});
  Game.Run(15);
  EXPECT_THAT(Shown(), ElementsAre(20, 30));
}

TEST_F(MiningStars, AreGoneAndPaidWhenOnlyTheAnswerGotLost) {
  ClaimUnheard();
  // The claim leaves after 0.75 seconds and fails, its star returns, and the first question then
  // finds mining 1 gone.
  Game.Run(3);
  EXPECT_THAT(Shown(), ElementsAre(20, 30, 40, 50));
  EXPECT_GT(Servers->Count("user/resources"), 0);
  // The claim brings no experience of its own, so the 9 comes from asking anew.
  EXPECT_EQ(Progress->CurrentExp->Value(), 9);
}

TEST_F(MiningStars, AreGoneAndPaidAlsoWhenTheClaimWasGivenUpBeforeItArrived) {
  ClaimUnheard();
  // The claim hasn't arrived yet, so the first question still finds mining 1 and its star stays.
  Tell({1, 2, 3, 4, 5});
  Game.Run(3);
  EXPECT_THAT(Shown(), ElementsAre(10, 20, 30, 40, 50));
  Tell({2, 3, 4, 5});
  // Past the 30 seconds after which the entity asks a second time.
  Game.Run(32);
  EXPECT_THAT(Shown(), ElementsAre(20, 30, 40, 50));
  EXPECT_EQ(The<api::ApiData>().Get<api::ResourcesParser>()->GetLoadedData()->ResourcesAmount, 70);
}

TEST_F(MiningStars, ArePaidAlsoWhenTheQuestionsGetLostAndTheStarsAreAway) {
  auto cut = [](HttpLine& line) { line.Fail("cut"); };
  for (auto* route : {"claim-batch", "mining/available", "user/resources"}) Servers->On(route, cut);
  TapPerform->Execute(Stars()[10]);
  Game.Run(2);
  AreEnabled->Set(false);
  // From here on the question is answered, though with the stars switched off.
  Tell({2, 3, 4, 5});
  Game.Run(4);
  Servers->Answer("user/resources", R"({"userId": 7, "coinsAmount": 70, "resourcesAmount": 70})");
  // That makes 26 seconds in all, too few for the second question, so the first round has to bring
  // the coins.
  Game.Run(20);
  EXPECT_EQ(The<api::ApiData>().Get<api::ResourcesParser>()->GetLoadedData()->ResourcesAmount, 70);
  EXPECT_THAT(Shown(), IsEmpty());
}

TEST_F(MiningStars, ArePaidAlsoWhenAnEarlierQuestionForTheCoinsIsAnsweredLate) {
  auto coins = The<api::ApiData>().Get<api::ResourcesParser>();
  Servers->Stall("user/resources");
  coins->RequestData(true);
  Game.Frame();
  auto early = Servers->Requests.back();

  ClaimUnheard();
  Game.Run(3);
  // Its 60 coins are from before the claim and must not replace the 70.
  early->Answer({.Status = 200, .Body = R"({"userId": 7, "coinsAmount": 60, "resourcesAmount": 60})"});
  Game.Run(1);
  EXPECT_EQ(coins->GetLoadedData()->ResourcesAmount, 70);
}

TEST_F(MiningStars, AreCountedNoLessThanWhatHasBeenPaidMeanwhile) {
  auto coins = The<api::ApiData>().Get<api::ResourcesParser>();
  ClaimUnheard();
  Servers->Stall("user/resources");
  Game.Run(3);
  ASSERT_EQ(Servers->Count("user/resources"), 1);
  // The request with which the entity counts anew after the failed claim.
  auto late = Servers->Requests.back();

  // By a region's star.
  Servers->Answer("user/resources", R"({"userId": 7, "coinsAmount": 90, "resourcesAmount": 90})");
  coins->RequestAnew();
  Game.Frame();
  // Older than the request that brought 90, so its 70 must not win although it arrives last.
  late->Answer({.Status = 200, .Body = R"({"userId": 7, "coinsAmount": 70, "resourcesAmount": 70})"});
  Game.Run(1);
  EXPECT_EQ(coins->GetLoadedData()->ResourcesAmount, 90);
}

}  // namespace legacy
