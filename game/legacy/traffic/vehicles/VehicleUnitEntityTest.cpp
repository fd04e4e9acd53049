/*
 * Lets vehicles drive along one straight lane in a small game and checks where they come to stand,
 * which of them pass a line, and who gives way. The fixture does the work of their owner: each
 * frame drives them, and each even step lets them look.
 */
#include "game/legacy/traffic/vehicles/VehicleUnitEntity.h"

#include "engine/assets/ObjectReader.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FixedSteps.h"
#include "engine/streams/Timers.h"
#include "game/legacy/traffic/obstacles/ObstacleView.h"
#include "game/legacy/traffic/roads/CurvePath.h"
#include "game/legacy/traffic/test/TestTraffic.h"

namespace legacy {

namespace {

// A straight lane of 60 along z, with a stop line at 40.
struct LaneTest : testing::Test {
  LaneTest() {
    // With equal limits the random desired speed is 5 for every vehicle, so places can be
    // foretold.
    Provider->MovementConfig.MinSpeed = Provider->MovementConfig.MaxSpeed = 5;
    AddTo(Game, EveryFrame().Subscribe([this] {
      std::erase_if(Vehicles, [](auto& vehicle) {
        bool isOver = !vehicle->Drive(The<Clock>().DeltaTime());
        // A vehicle at the end of the lane leaves the list together with its view, so an empty
        // list means that all have got through.
        if (isOver) vehicle->View()->Owner().Destroy();
        return isOver;
      });
    }));
    AddTo(Game, EveryFixedUpdate().Subscribe([this] {
      for (auto& vehicle : Vehicles) vehicle->Look(The<FixedSteps>().Length());
    }));
    Line->GetTransform().SetPosition({0, 0, 40});
  }

  Ref<VehicleUnitEntity> Add(float distance, float speed) {
    auto view = Instantiate(Provider->VehicleViewTemplate);
    view->AssignAssetView(New<SceneObject>("model"));
    return Vehicles.emplace_back(New<VehicleUnitEntity>({Provider, view, {Lane}, distance, speed}));
  }
  static float PlaceOf(const Ref<VehicleUnitEntity>& vehicle) { return vehicle->View()->GetTransform().Position().z; }

  static Ref<CurvePath> MakeLane() {
    auto object = ObjectReader("lane").ReadOne(
        Json::parse(R"({"ScenePath": {"Points": [[0, 0, 0], [0, 0, 60]]}, "legacy.CurvePath": {"Spline": "."}})"));
    PutIntoScene(object);
    return object->GetComponent<CurvePath>();
  }

  // Members are made in this order and unmade in reverse, so the game is there for as long as the
  // lane, the line and the vehicles.
  TestGame Game;
  Ref<VehiclesProvider> Provider = The<Assets>().Load<VehiclesProvider>("config/legacy/VehiclesProvider");
  Ref<CurvePath> Lane = MakeLane();
  Ref<ObstacleView> Line =
      Instantiate(The<Assets>().Load<SceneObject>("legacy/traffic/StopLine"))->AddComponent<ObstacleView>();
  std::vector<Ref<VehicleUnitEntity>> Vehicles;
};

}  // namespace

TEST_F(LaneTest, VehiclesQueueBeforeALineAndGoOnInTheirOrder) {
  auto first = Add(20, 5), second = Add(12, 5), third = Add(2, 0);
  Game.Run(12);
  for (auto& vehicle : Vehicles) EXPECT_LT(vehicle->Speed(), 0.02f);
  // From the line at 40, 1.5 to the bumper and a gap of 1 leave 37.5. The others follow 4 apart,
  // at about 33.5 and 29.5.
  EXPECT_NEAR(PlaceOf(first), 40 - 1.5f - 1, 0.25f);
  EXPECT_NEAR(PlaceOf(second), PlaceOf(first) - 3 - 1, 0.25f) << "its bumper is a step behind the other's";
  EXPECT_NEAR(PlaceOf(third), PlaceOf(second) - 3 - 1, 0.25f);

  Line->Owner().SetActive(false);
  Game.Run(1);
  EXPECT_GT(first->Speed(), second->Speed());
  EXPECT_GT(second->Speed(), third->Speed());
  Game.Run(20);
  EXPECT_TRUE(Vehicles.empty());
}

TEST_F(LaneTest, ALineThatComesDownRightBeforeAVehicleIsPassed) {
  Line->Owner().SetActive(false);
  // With 1.5 to the bumper, the near one has about 2.5 left before the line and the far one about
  // 10.5.
  auto near = Add(36, 5), far = Add(28, 5);
  Game.Frame();
  Line->Owner().SetActive(true);
  Game.Run(4);
  // Four seconds at 5 bring the near one from 36 to about 56 if it doesn't brake.
  EXPECT_GT(PlaceOf(near), 50);
  EXPECT_LT(PlaceOf(far), 38);
}

TEST_F(LaneTest, OfTwoInEachOthersWayOneDrivesOn) {
  Line->Owner().SetActive(false);
  auto one = Add(20, 0), other = Add(23.5f, 0);
  // It looks back at the one behind.
  other->View()->Obstacle->BlockingObstacle = one->View()->Obstacle;
  // The one ahead is found, but its own obstacle leads back to the vehicle that looks, so it
  // doesn't count.
  one->Look(0.02f);
  EXPECT_FALSE(one->View()->Obstacle->BlockingObstacle);
  other->View()->Obstacle->BlockingObstacle = nullptr;
  // With that tie gone, the same look from the same place finds it.
  one->Look(0.02f);
  EXPECT_TRUE(one->View()->Obstacle->BlockingObstacle);
}

}  // namespace legacy
