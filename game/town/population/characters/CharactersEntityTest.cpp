/*
 * Runs the town's characters on a small sketched street and checks what they do, where they stand
 * and what they tell the rest of the game. The fixture supplies the ground, the camera and the
 * purchase answers. A test adjusts the settings or markers, calls Start, then places people with
 * Put and lets game time pass with Run. The order matters, because the entity gets its own copy of
 * the settings in Start.
 */
#include <gmock/gmock.h>

#include "engine/animation/Animator.h"
#include "engine/assets/Assets.h"
#include "engine/navigation/test/SketchedGround.h"
#include "game/town/camera/ICameraControl.h"
#include "game/town/population/characters/behavior/DecorPlacedEventLogic.h"
#include "game/town/population/characters/test/TestPeople.h"
#include "game/town/population/navigation/test/Markers.h"

namespace town::population {
namespace {

using testing::IsEmpty;

// Keeps the last flight it was asked for and does not fly, so that the test itself decides when
// OnComplete is called.
struct WaitingCamera final : Object, ICameraControl {
  void SetNoControl() override {}
  void SetNavigationControl() override {}
  void SetTweenControl(TweenControlConfig config) override { Flight = std::move(config); }
  void SetFollowControl(FollowControlConfig) override {}
  void SetDistance(float) override {}

  TweenControlConfig Flight;
};

// Two people on a street of 60, which has a crossing at x = 50 and the place for newcomers at its beginning.
struct Townspeople : testing::Test {
  Townspeople() {
    for (auto& square : Ground.Squares) {
      bool isFirst = Markers.empty();
      Markers.push_back(MarkSurface(square, isFirst ? NavSurfaceRole::Spawn : NavSurfaceRole::Walk));
    }
    // Reads Markers when it is called, so a test may still replace them before Start.
    People.Settings.GetAllNavSurfaces = [this] { return Markers; };
    People.Settings.CameraControl = Camera;
  }

  void Buy(int64_t id, std::string key) {
    // Set before the purchase is executed, because RequestPurchase answers with whatever Bought
    // holds at that moment.
    Bought = MakePerson(id, key);
    People.Purchase->Execute({Bought->Meta, 1});
  }
  void Start() {
    People.Settings.Trade.RequestPurchase = [this](int64_t) { return Task<Ref<data::MapItem>>::Done(Bought); };
    People.Start(Game);
  }

  // A tiredness of 1 wants a rest, and one of 0 a walk.
  void Put(int64_t id, float x, float tiredness) {
    // The move comes first, since the solve below judges the ground underfoot. ForceResolve
    // decides even for a locked mind, and the grid is updated by hand because world events find
    // people by their cell, which would otherwise be noted only at intervals.
    People.Unit(id)->View()->NavAgent->Warp({x, 0, 0.5f});
    auto& mind = People.Unit(id)->Behavior();
    mind.Context().Stamina.SetPosition(tiredness);
    mind.Context().ForceResolve();
    mind.UpdateGridPosition();
  }
  NavAgent& AgentOf(int64_t id) { return *People.Unit(id)->View()->NavAgent; }

  TestGame Game;
  SketchedGround Ground{{std::string(50, '#') + "==" + std::string(8, '#')}};
  std::vector<Ref<INavSurfaceView>> Markers;
  Ref<WaitingCamera> Camera = New<WaitingCamera>();
  TestPeople People{Game, 2};
  Ref<data::PersonMapItem> Bought;
};

TEST_F(Townspeople, TheTiredRestUntilTheyThinkAgainButNotOnACrossing) {
  Start();
  Put(0, 10, 0.7f);
  // The crossing is two cells long, from 50 to 52, so 51 is its middle. Resting scores its minimum
  // there, and the same tiredness leads to a walk.
  Put(1, 51, 0.7f);
  EXPECT_EQ(People.Doing(0), "Idle");
  EXPECT_EQ(People.Doing(1), "MoveToRandomPoint");

  Game.Run(2);
  EXPECT_NEAR(People.PlaceOf(0).x, 10, 0.01f);
  // Rest takes 0.19 off the tiredness each second: 0.7 - 0.38 = 0.32 after two.
  EXPECT_NEAR(People.Unit(0)->Behavior().Context().Stamina.Position(), 0.7f - 2 * 0.19f, 0.01f);
  EXPECT_GT(glm::dot(People.Unit(0)->View()->GetTransform().Forward(), glm::normalize(Vec3(1, 0, 1))), 0.49f);

  Game.Run(3.5f);
  EXPECT_EQ(People.Doing(0), "MoveToRandomPoint");
  EXPECT_NEAR(People.Unit(0)->View()->Animator->GetFloat("WalkSpeed"), AgentOf(0).Speed, 0.05f);
}

TEST_F(Townspeople, AWalkToWhereNoWayLeadsIsGivenUp) {
  // The last floor lies at z = 9, apart from the street, so a walk towards it can't arrive.
  Markers = {Markers[1], Markers[2], MarkSurface(MakeFloor({2, 0, 9}, {1, 1}), NavSurfaceRole::Walk, 1000)};
  Start();
  Put(0, 1.5f, 0);
  std::set<float> destinations;
  for (int second = 0; second < 8; ++second) {
    Game.Run(1);
    destinations.insert(AgentOf(0).Destination()->x);
  }
  // Someone who clung to the unreachable place would show one destination in all eight samples; at
  // least three different ones are wanted.
  EXPECT_GT(destinations.size(), 2u);
}

TEST_F(Townspeople, ANewcomerIsShownLooksAroundAndIsGoneWhenSold) {
  Start();
  int rewards = 0;
  AddTo(Game, People.Settings.Trade.ClaimPurchaseReward->Subscribe([&] { ++rewards; }));
  // Borrows the model key of person 0, which is already loaded.
  Buy(7, People.Settings.Characters[0]->Meta->AssetKey);
  auto view = People.Unit(7)->View();
  EXPECT_LT(People.PlaceOf(7).x, 1);
  EXPECT_LT(glm::distance(Camera->Flight.PositionTween->Target, People.PlaceOf(7)), 1);
  EXPECT_EQ(rewards, 0);
  // The reward is claimed only after the camera has arrived, hence none before this call and one
  // after it.
  Camera->Flight.OnComplete();

  Game.Run(7.9f);
  EXPECT_EQ(rewards, 1);
  EXPECT_TRUE(view->Animator->IsIn("LookAround"));
  // Brings the time since the flight's end to 8.1 seconds; looking around lasts until about 8.
  Game.Run(0.2f);
  EXPECT_TRUE(view->Animator->IsIn("Walk"));

  std::vector<int64_t> tapped;
  AddTo(Game, People.Settings.MapItemClick->Subscribe([&](auto& item) { tapped.push_back(item->Id); }));
  People.SceneClick->Execute({.Data = view});
  EXPECT_EQ(People.Settings.CharactersTransforms->At(7), view->AssetRoot);
  People.Sell->Execute(Bought);
  // A second tap after the sale must not be reported, so the list below holds 7 just once.
  People.SceneClick->Execute({.Data = view});
  EXPECT_THAT(tapped, testing::ElementsAre(7));
  EXPECT_FALSE(People.Settings.CharactersTransforms->Contains(7));
  EXPECT_FALSE(view->Owner().IsActive());

  // The test drops its own references before it counts survivors, as they could keep the objects
  // alive.
  view = nullptr;
  People.Entity->Dispose();
  People.Entity = nullptr;
  EXPECT_THAT(Game.Survivors(), IsEmpty());
}

TEST_F(Townspeople, AMissingModelOrATakenIdCostsOnlyThatOne) {
  auto& everybody = People.Settings.Characters;
  // Put in front, to show that a failure does not stop those who come after. The list becomes 5,
  // 0, 1, 1, of which two people remain.
  everybody.insert(everybody.begin(), MakePerson(5, "characters/nobody"));
  everybody.push_back(everybody.back());
  Start();
  Game.ExpectError("Asset characters/nobody is not downloaded, you must preload it");
  Game.ExpectError("Character with id 1 already created");
  EXPECT_EQ(People.Settings.CharactersTransforms->Count(), 2);
}

TEST_F(Townspeople, PausedOrHiddenTheyStandAndThenGoOn) {
  // Changes the loaded model itself before Start, so that person 1 is spawned without an Animator
  // and the pause is also tried on such a character.
  auto statue = The<Assets>().Load<SceneObject>(People.Settings.Characters[1]->Meta->AssetKey);
  statue->GetComponent<Animator>()->Destroy();
  Game.Frame();
  Start();
  ASSERT_FALSE(People.Unit(1)->View()->Animator);

  // The second value is the one that halts: paused when true, but hidden when false.
  for (auto [flag, halts] : {std::pair(People.IsPaused, true), std::pair(People.IsVisible, false)}) {
    for (int id : {0, 1}) {
      Put(id, 5 + 5 * id, 0);
      // A far target along the street makes both walk towards greater x, which the last check of
      // the round relies on.
      People.Unit(id)->Behavior().Context().Character->Movement.SetTarget({45, 0, 0.5f});
    }
    Game.Run(1);
    flag->Set(halts);
    std::array before{People.PlaceOf(0), People.PlaceOf(1)};
    Game.Run(5);
    EXPECT_EQ((std::array{People.PlaceOf(0), People.PlaceOf(1)}), before);
    EXPECT_FALSE(People.Unit(0)->View()->Animator->IsRunning());

    flag->Set(!halts);
    Game.Run(2);
    for (int id : {0, 1}) EXPECT_GT(People.PlaceOf(id).x, before[id].x + 1);
  }
}

TEST_F(Townspeople, NeighborsRunToAdmireWhatIsNewAndThoseFarAwayDoNot) {
  Start();
  std::vector<EmojiConfig> emojis;
  AddTo(Game, People.Settings.ShowEmoji->Subscribe([&](auto& emoji) { emojis.push_back(emoji); }));
  Vec3 fountain(30, 0, 3);
  for (int round = 0; round < 4; ++round) {
    // The grid has cells of 5 and the event reaches 4 of them. The fountain is in cell 6. 8 / 5 =
    // 1.6 rounds to cell 2, just within reach, and 7 / 5 = 1.4 to cell 1, just outside.
    Put(0, 8, 0);
    Put(1, 7, 0);
    float stroll = AgentOf(0).Speed;
    People.WorldEvent->Execute(MakeSightEvent(fountain, 2));
    EXPECT_EQ(People.Doing(1), "MoveToRandomPoint");

    Game.Run(5);
    EXPECT_NEAR(glm::length(AgentOf(0).Velocity()), 2.5f, 0.1f);
    Game.Run(6);
    EXPECT_EQ(People.Doing(0), "Sight");
    // With size 2 the viewpoint at 180 degrees is at x = 28, the nearest for someone coming from
    // 8. Those 20 units take 8 seconds at 2.5, so after 11 the visitor stands there.
    EXPECT_NEAR(People.PlaceOf(0).x, 28, 1);
    Vec3 view = glm::normalize((fountain - People.PlaceOf(0)) * Vec3(1, 0, 1));
    EXPECT_GT(glm::dot(People.Unit(0)->View()->GetTransform().Forward(), view), 0.99f);

    Game.Run(2);
    EXPECT_NE(People.Doing(0), "Sight");
    EXPECT_EQ(AgentOf(0).Speed, stroll);
  }
  // A visit brings an emoji with a chance of 0.8, so four rounds without one have a chance of 0.2
  // to the fourth power, or 0.0016.
  ASSERT_THAT(emojis, testing::Not(IsEmpty()));
  EXPECT_EQ(std::tie(emojis[0].CharacterId, emojis[0].IgnoreTap, emojis[0].ShowTime), std::tuple(0, true, 4));
}

TEST_F(Townspeople, AnotherSightCutsShortWhatIsLocked) {
  Start();
  Buy(7, People.Settings.Characters[0]->Meta->AssetKey);
  Put(0, 15, 0);
  People.WorldEvent->Execute(MakeSightEvent({10, 0, 3}, 2));
  EXPECT_EQ(People.Doing(0), "Sight");
  // The newcomer is still locked, so the sight scores its minimum. Its token stays, and is
  // followed once the lock is gone, as seen 4.1 seconds later.
  EXPECT_THAT(People.Doing(7), testing::AnyOf("Idle", "MoveToRandomPoint"));

  People.WorldEvent->Execute(MakeSightEvent({35, 0, 3}, 2));
  // Person 0 is locked by the first sight when the second arrives, so Sight scores nothing and a
  // walk wins, at strolling speed.
  EXPECT_EQ(People.Doing(0), "MoveToRandomPoint");
  EXPECT_LT(AgentOf(0).Speed, 2);

  Game.Run(4.1f);
  EXPECT_EQ(People.Doing(0), "MoveToRandomPoint");
  EXPECT_EQ(People.Doing(7), "Sight");

  // The viewpoints lie at z = 10 or beyond and the street ends at z = 1, which is more than the
  // reach of 5. The event then has no places to offer and changes nothing.
  People.WorldEvent->Execute(MakeSightEvent({15, 0, 12}, 2));
  EXPECT_EQ(People.Doing(7), "Sight") << "nobody can get near that one";
}

}  // namespace
}  // namespace town::population
