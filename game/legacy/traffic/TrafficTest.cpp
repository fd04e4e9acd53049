/*
 * Runs the region map's traffic in a test game: how vehicles come and go, how lights and zebras
 * take turns, and whether a full map keeps flowing. A test starts the roads with a list of
 * regions, sends products through the streams, lets time pass and looks at the vehicles and
 * obstacles. An active obstacle stops the traffic, an inactive one lets it through.
 */
#include "engine/collide/BoxCollider.h"
#include "engine/test/Allocations.h"
#include "game/legacy/characters/units/GateView.h"
#include "game/legacy/traffic/obstacles/Crossings.h"
#include "game/legacy/traffic/obstacles/ObstacleView.h"
#include "game/legacy/traffic/obstacles/TrafficLights.h"
#include "game/legacy/traffic/test/TestTraffic.h"

namespace legacy {

using legacy::GateView;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct MapTrafficTest : testing::Test {
  // The vehicles' speeds, from the slowest to the fastest.
  std::vector<float> Speeds() const {
    std::vector<float> speeds;
    for (auto& view : Traffic.Vehicles()) speeds.push_back(view->Obstacle->Speed());
    std::ranges::sort(speeds);
    return speeds;
  }

  template <class Done>
  void RunUntil(Done isDone, float longest = 60) {
    // The condition is asked again after each 0.05 seconds, so the run ends close to the moment it
    // comes true. That lets a test still see a new vehicle at a standstill.
    for (float time = 0; time < longest && !isDone(); time += 0.05f) Game.Run(0.05f);
    EXPECT_TRUE(isDone());
  }

  // Declared before Traffic, which is built with it and is destroyed first.
  TestGame Game;
  TestTraffic Traffic{Game};
};

}  // namespace

TEST_F(MapTrafficTest, VehiclesOwnedBeforeAnyRegionIsOpenDriveOnceOneIs) {
  Traffic.Start({});
  Traffic.Own(3);
  Game.Run(3);
  EXPECT_THAT(Traffic.Vehicles(), IsEmpty());
  Traffic.OpenedRegions->Set({"CENTER"});
  // One frame is enough, as the vehicles owned from the start do not wait for their turn like
  // bought ones.
  Game.Frame();
  EXPECT_EQ(Traffic.Vehicles().size(), 3u);
  EXPECT_GT(Speeds().front(), 4) << "the first ones are on the move";
}

TEST_F(MapTrafficTest, BoughtOnesComeInTurnAndSoldOnesGoAtOnce) {
  Traffic.Start({"CENTER"});
  Traffic.Bought->Execute(TestTraffic::Product(7));
  EXPECT_THAT(Traffic.Vehicles(), IsEmpty());
  RunUntil([this] { return Traffic.Vehicles().size() == 1; }, 3);
  EXPECT_LT(Speeds().front(), 1) << "from a standstill";

  Traffic.Tapped->Execute(Traffic.Vehicles().front());
  // The same vehicle is tapped in both modes, but in this one no card may open, so 7 is listed
  // once.
  Traffic.BuildMode->Set(core::BuildModeType::ShuffleMode);
  Traffic.Tapped->Execute(Traffic.Vehicles().front());
  EXPECT_THAT(Traffic.Cards, ElementsAre(7));

  EXPECT_THROW(Traffic.Bought->Execute(TestTraffic::Product(7)), ArgumentError);
  Traffic.Sold->Execute(7);
  Game.Run(3);
  EXPECT_THAT(Traffic.Vehicles(), IsEmpty());
}

TEST_F(MapTrafficTest, AModelThatFailsIsTriedAgainAndOneThatComesTooLateIsNotShown) {
  bool fails = true;
  CompletionSource<Ref<SceneObject>> late;
  // The late key stays pending until the test completes it. Other keys throw while fails is set,
  // and succeed at once after that.
  Traffic.Load = [&](std::string key) -> Task<Ref<SceneObject>> {
    if (key == "late") return late.GetTask();
    if (fails) throw InvalidOperation("no such model");
    return Task<Ref<SceneObject>>::Done(New<SceneObject>(key));
  };
  Traffic.Start({"CENTER"});
  Traffic.Bought->Execute(TestTraffic::Product(1));
  Game.Run(2);
  Game.ExpectError("no such model");
  fails = false;
  // Nothing is bought again, so the vehicle can come only from a retry.
  RunUntil([this] { return Traffic.Vehicles().size() == 1; }, 5);

  Traffic.Bought->Execute(TestTraffic::Product(2, "late"));
  // Six seconds give the second vehicle time for its load to begin, so the sale falls in the
  // middle of it. The model then comes for a product that is gone, and the count stays 1.
  Game.Run(6);
  Traffic.Sold->Execute(2);
  late.Complete(New<SceneObject>("late"));
  Game.Run(1);
  EXPECT_EQ(Traffic.Vehicles().size(), 1u);
}

TEST_F(MapTrafficTest, AJunctionGivesGreenToOneWayAfterTheOther) {
  Traffic.Start({"CENTER"});
  auto lights = The<World>().Find<TrafficLightSystemView>();
  std::vector<size_t> greens;
  for (int i = 0; i < 200; ++i) {
    Game.Run(0.2f);
    std::vector<size_t> now;
    for (size_t line = 0; line < lights->Obstacles.size(); ++line) {
      if (!lights->Obstacles[line]->Owner().IsActive()) now.push_back(line);
    }
    // None may be open, as between two greens, but never two at once.
    ASSERT_LE(now.size(), 1u);
    // A green lasts for many samples and is noted only when the line changes. The 200 samples of
    // 0.2 seconds make 40 seconds, enough for all four lines and the first again.
    if (!now.empty() && (greens.empty() || greens.back() != now.front())) greens.push_back(now.front());
  }
  EXPECT_THAT(greens, ElementsAre(0, 1, 2, 3, 0));
}

TEST_F(MapTrafficTest, AZebraIsOpenToOneSideAtATimeAndOnlyOnceItIsClear) {
  Traffic.Start({"CENTER"});
  auto zebra = The<World>().Find<CrossingSystemView>();
  auto barrier = New<SceneObject>("barrier");
  auto gate = barrier->AddComponent<GateView>();
  zebra->UnitGates = {gate};
  // Puts a bare collider on the zebra. Its layer alone tells whether it stands for a vehicle or a
  // pedestrian.
  auto put = [&](std::string_view layer) {
    auto thing = New<SceneObject>("thing");
    thing->SetLayer(The<Layers>().Find(layer));
    thing->AddComponent<BoxCollider>();
    PutIntoScene(thing, zebra->GetTransform().Position(), Quat(1, 0, 0, 0));
    return thing;
  };
  auto mayDrive = [&] { return !zebra->VehicleObstacles.front()->IsActive(); };
  Game.Run(1.5f);
  EXPECT_TRUE(mayDrive());

  auto vehicle = put("Vehicle");
  // The vehicles' turn is over by now, but the pedestrians' gate must stay shut too while one
  // vehicle is in the way.
  Game.Run(25);
  EXPECT_FALSE(mayDrive() || gate->Opened) << "it waits for the one that is still on it";
  vehicle->Destroy();
  Game.Run(1.5f);
  EXPECT_TRUE(gate->Opened);

  auto person = put("Pedestrian");
  // The same the other way round: the gate has closed, and the vehicles wait for the last
  // pedestrian.
  Game.Run(9);
  EXPECT_FALSE(mayDrive() || gate->Opened);
  person->Destroy();
  Game.Run(1.5f);
  EXPECT_TRUE(mayDrive());
}

TEST_F(MapTrafficTest, AFullMapKeepsMovingAndAsksForNoMemory) {
  Traffic.Start({"CENTER", "SOUTH", "EAST", "NORTH", "WEST", "WEST2", "SOUTH2", "EAST2"});
  Traffic.Own(30);
  std::map<const Object*, float> standing;
  float longest = 0;
  for (int second = 0; second < 90; ++second) {
    Game.Run(1);
    for (auto& view : Traffic.Vehicles()) {
      float& time = standing[view.Get()];
      // Each second at a standstill adds 1 and any movement starts again from 0, so longest is the
      // longest unbroken halt and not a sum.
      time = view->Obstacle->Speed() < 0.05f ? time + 1 : 0;
      longest = std::max(longest, time);
    }
  }
  EXPECT_GE(Traffic.Vehicles().size(), 17u);
  EXPECT_GT(longest, 3) << "there are red lights";
  EXPECT_LT(longest, 60);

  Traffic.Provider->RecycleConfig.DesiredAmount = 0;
  int64_t fewest = std::numeric_limits<int64_t>::max();
  for (int frame = 0; frame < 20; ++frame) {
    // The smallest count of 20 frames is kept, so an allocation now and then does no harm, but at
    // least one frame must do without.
    fewest = std::min(fewest, CountAllocations([this] { Game.Frame(); }));
  }
  EXPECT_EQ(fewest, 0);
}

}  // namespace legacy
