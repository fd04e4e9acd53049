/*
 * Runs a whole VehiclesEntity in a test game and judges it mainly by the containers seen in the
 * world: how many there are, where they stand and which way they face. Lanes, entrances and config
 * are set before Open, since the entity makes its first vehicles at once. At a speed of 1, seconds
 * and distance are the same number, so places can be worked out by hand.
 */
#include "game/town/population/vehicles/VehiclesEntity.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/World.h"
#include "engine/test/Allocations.h"
#include "engine/test/Await.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/town/camera/test/NotedCamera.h"
#include "game/town/population/roads/test/TestLanes.h"
#include "game/town/population/vehicles/VehicleContainerView.h"
#include "game/town/population/vehicles/VehiclesConfig.h"

namespace town::population {

namespace {

constexpr auto Taxi = "vehicles/taxi";

// A lane of 10 along x, with one spawn point in its middle, that goes on in one of 5 along z. All drive at 1.
struct Traffic : testing::Test {
  Traffic() {
    The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_citizens");
    // Create throws for a model that isn't loaded, so this must be done before Open.
    Await(Game, Loader->LoadAssetAsync<SceneObject>(Taxi));
    // The swing stays at 0, so the random phase has no effect on where a vehicle is.
    Config->MovementConfig = {.Speed = 1};
    Config->SpawnConfig.RecycleInterval = 1;
  }

  static Ref<data::VehicleMapItem> Item(int64_t id, std::string model = Taxi) {
    auto item = New<data::VehicleMapItem>();
    item->Id = id;
    item->Meta = New<data::VehicleMeta>();
    item->Meta->AssetKey = std::move(model);
    return item;
  }

  void Open(std::vector<Ref<data::VehicleMapItem>> items) {
    auto signal = [] { return New<Command<>>(); };
    Entity = AddTo(
        Game,
        New<VehiclesEntity>({
            .MapItems = std::move(items),
            .Config = Config,
            .AssetLoader = Loader,
            .GetAllPaths = [this] { return Lanes; },
            .GetAllSpawnPoints = [this] { return Entrances; },
            .RefreshRoads = Refresh,
            .RefreshVehicles = Refresh,
            .IsVehiclesVisible = IsVisible,
            .IsVehiclesPaused = IsPaused,
            .SceneClick = New<Command<ClickInteraction>>(),
            .CameraControl = Eye,
            .Trade = {.Purchasing = {Purchase, [](auto) { return Task<bool>::Done(true); }, New<Property<bool>>()},
                      .SellMapItem = New<Command<Ref<data::MapItem>>>(),
                      .RequestPurchase = [](int64_t id) { return Task<Ref<data::MapItem>>::Done(Item(id)); },
                      .SetInputLocked = New<Command<bool>>(),
                      .OpenHud = signal(),
                      .ClaimPurchaseReward = New<Command<map::PurchaseRewardEvent>>(),
                      .MapItemPurchased = signal()},
        }));
  }

  // The item bought gets the shop item's id. The frame has no length, so the purchase can proceed
  // while vehicles stay where they are.
  void Buy(int64_t id) {
    Purchase->Execute({Item(id)->Meta, id});
    Game.Frame(0);
  }
  // Those that wait are inactive and aren't found.
  static std::vector<Ref<VehicleContainerView>> Seen() { return The<World>().FindAll<VehicleContainerView>(); }
  static float DistanceTo(Vec3 place) { return glm::distance(Seen().at(0)->GetTransform().Position(), place); }

  TestGame Game;
  Ref<content::KeyedAssetLoader> Loader = AddTo(Game, New<content::KeyedAssetLoader>());
  Ref<VehiclesConfig> Config = The<Assets>().Load<VehiclesConfig>("config/town/VehiclesConfig");
  std::vector<Ref<ISplinePath>> Lanes{StraightLane(Game, {0, 0, 0}, {10, 0, 0}),
                                      StraightLane(Game, {10, 0, 0}, {10, 0, 5})};
  std::vector<SpawnPointConfig> Entrances;
  Ref<Command<>> Refresh = New<Command<>>();
  Ref<Property<bool>> IsVisible = New<Property<bool>>(true), IsPaused = New<Property<bool>>();
  Ref<Command<map::PurchaseConfig>> Purchase = New<Command<map::PurchaseConfig>>();
  Ref<NotedCamera> Eye = New<NotedCamera>();
  Ref<VehiclesEntity> Entity;
};

}  // namespace

TEST_F(Traffic, AVehicleGoesFromLaneToLaneWithoutAskingForMemoryAndLeavesAtADeadEnd) {
  Open({Item(1)});
  EXPECT_LT(DistanceTo({5, 0, 0}), 0.01f);
  // Runs from 5 to 7 first, so that what is set up once isn't counted.
  Game.Run(2);
  EXPECT_EQ(CountAllocations([this] { Game.Run(5); }), 0);
  // 7 seconds from 5 make 12, which is 2 into the second lane.
  EXPECT_LT(DistanceTo({10, 0, 2}), 0.05f);
  EXPECT_GT(Seen().at(0)->GetTransform().Forward().z, 0.99f);
  // That comes to 5.1 on a lane of 5 with none after it.
  Game.Run(3.1f);
  EXPECT_TRUE(Seen().empty());
}

TEST_F(Traffic, FrontWheelsTurnIntoTheBendAhead) {
  // Sets out along z and bends towards x, which is to the right.
  Lanes.at(0).As<SplinePathView>()->Knots = {{0, 0, 0}, {0.5f, 0, 3}, {2, 0, 5.5f}, {4.5f, 0, 7}, {7.5f, 0, 7.5f}};
  Open({Item(1)});
  Game.Run(1);
  auto view = Seen().at(0);
  // The wheels aim at a point further along the bend, so they turn ahead of the body.
  EXPECT_GT(glm::dot(view->Parts.WheelFrontLeft->Forward(), view->GetTransform().Right()), 0.05f);
  EXPECT_EQ(view->Parts.WheelFrontLeft->LocalRotation(), view->Parts.WheelFrontRight->LocalRotation());
}

TEST_F(Traffic, ThoseWhoWaitComeInOneByOneWhenTheEntranceIsFree) {
  Config->SpawnConfig.InitialDesiredCount = 0;
  Config->SpawnConfig.RecycleDesiredCount = 2;
  // Long enough that no one reaches its end in the 35 seconds driven.
  Lanes = {StraightLane(Game, {0, 0, 0}, {100, 0, 0})};
  Entrances = {{Lanes[0], 0}};
  Open({Item(1), Item(2), Item(3)});
  IsPaused->Set(true);
  Game.Run(3.5f);
  EXPECT_EQ(Seen().size(), 0u);

  IsPaused->Set(false);
  Game.Run(5);
  // The first is still too near the entrance for another.
  EXPECT_EQ(Seen().size(), 1u);
  Game.Run(30);
  // The third waits on, as two are all that recycling wants.
  EXPECT_EQ(Seen().size(), 2u);
}

TEST_F(Traffic, ABoughtOneTakesThePlaceOfThoseThatGoItsWayAndTheCameraRidesAlong) {
  Open({Item(1)});
  Buy(2);
  // There is one place to spawn, so the first was sent off to wait.
  ASSERT_EQ(Seen().size(), 1u);
  EXPECT_EQ(Eye->Followed.Get(), &Seen()[0]->GetTransform());

  // Now it faces against the lane, so it isn't in the way of the next.
  Seen()[0]->GetTransform().SetLocalAngles({0, -90, 0});
  Buy(3);
  EXPECT_EQ(Seen().size(), 2u);
}

TEST_F(Traffic, PausesAndHidingHoldForWhoeverComesOrGoesMeanwhile) {
  Entrances = {{Lanes[0], 0}};
  IsVisible->Set(false);
  IsPaused->Set(true);
  Open({});
  Buy(1);
  EXPECT_TRUE(Seen().empty());
  IsPaused->Set(false);
  IsVisible->Set(true);
  IsPaused->Set(true);
  Game.Run(1);
  // It would be at 6 had it driven.
  EXPECT_LT(DistanceTo({5, 0, 0}), 0.01f);

  // Its lane is replaced during the pause.
  Lanes = {StraightLane(Game, {0, 0, 9}, {20, 0, 9})};
  Entrances = {{Lanes[0], 0}};
  Refresh->Execute();
  EXPECT_TRUE(Seen().empty());
  IsPaused->Set(false);
  Game.Run(4);
  // It came back in at the new entrance by recycling, and drives again.
  EXPECT_GT(DistanceTo({0, 0, 9}), 2);
}

TEST_F(Traffic, OneThatCannotBeMadeIsLeftOutAndNothingOutlivesTheEntity) {
  Open({Item(1, "vehicles/ufo"), Item(2), Item(2)});
  Game.ExpectError("Asset vehicles/ufo is not downloaded, you must preload it");
  Game.ExpectError("Vehicle with id 2 already created");
  EXPECT_EQ(Seen().size(), 1u);

  // The member is emptied first, so that the test itself keeps nothing alive.
  std::exchange(Entity, nullptr)->Dispose();
  EXPECT_THAT(Game.Survivors(), testing::IsEmpty());
}

}  // namespace town::population
