/*
 * Runs a whole DistrictsEntity in a test game and plays the rest of the town itself. The fixture
 * acts as the shop, the backend, the camera and the map's refreshes; a test builds some districts,
 * buys, taps markers, presses the panel's buttons and answers orders when it likes. What comes out
 * is read from the scene by object names and from Told, the list of calls in the order in which
 * they came. Orders stay open until a test completes them, which lets it act while the backend is
 * asked.
 */
#include "game/town/map/districts/DistrictsEntity.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/draw/Renderer.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/World.h"
#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/core/input/FilterGroup.h"
#include "game/town/map/decorgrids/DecorGridsLogic.h"
#include "game/town/map/districts/DistrictsConfig.h"
#include "game/town/map/districts/bridges/BridgeViews.h"
#include "game/town/map/districts/spots/SpotView.h"
#include "game/town/map/districts/units/PlatformView.h"
#include "game/town/map/items/MapItemsProvider.h"
#include "game/town/map/views/ObjectsStateSwitch.h"

namespace town::map {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;
using testing::UnorderedElementsAre;

constexpr auto Meadows = "districts/meadows";
// The shop item that Buy orders by default, and the id that Approve gives to the bought district.
constexpr int64_t MeadowsOffer = 7, BoughtId = 50;

// Is where it is sent, at once.
struct JumpingCamera final : Object, ICameraControl {
  void SetNoControl() override {}
  void SetNavigationControl() override {}
  void SetFollowControl(FollowControlConfig) override {}
  void SetDistance(float) override {}
  // The tween completes within the call, so what waits for the camera goes on at once, and Last
  // tells where it was sent.
  void SetTweenControl(TweenControlConfig config) override {
    Last = *config.PositionTween;
    config.OnComplete();
  }

  CameraTween<Vec3> Last;
};

struct Districts : testing::Test {
  // A purchase request that waits for the test's answer; null means a refusal.
  struct Order {
    int64_t ShopItemId;
    IntVec2 Spot;
    CompletionSource<Ref<data::MapItem>> Answer{Completion::Certain};
  };

  // The model is loaded up front, as a district whose asset isn't loaded is left out.
  Districts() {
    The<Assets>().AddFolder(MadeFolder() / "catalogs/districts");
    Await(Game, Loader->LoadAssetAsync<SceneObject>(Meadows));
    AddTo(Game, Claim->Subscribe([this](const PurchaseRewardEvent& claim) {
      Told.push_back("reward at " + claim.Target->Owner().Name());
    }));
    // A refresh of the map is passed on to bridges, platforms and decor grids, since RefreshAll
    // feeds all three; a bought district gets its decor grid this way.
    AddTo(Game, RefreshMap->Subscribe([this](int64_t id) {
      Told.push_back(fmt::format("refresh {}", id));
      RefreshAll->Execute();
    }));
    AddTo(Game, OpenHud->Subscribe([this] { Told.push_back("hud"); }));
  }

  // Makes a new meta each time, so that a test can change one item's asset without touching the
  // others.
  static Ref<data::DistrictMapItem> Item(int64_t id, std::optional<IntVec2> spot) {
    auto meta = New<data::DistrictMeta>();
    meta->AssetKey = Meadows;
    meta->Grid = FromJsonText<data::BoundGrid>(ReadFile(MadeFolder() / "facts/districts/meadows.json"));
    auto item = New<data::DistrictMapItem>();
    item->Id = id;
    item->Meta = meta;
    item->PlacedCoord = spot;
    return item;
  }

  // Their ids count from 1.
  void Build(const std::vector<IntVec2>& spots) {
    std::vector<Ref<data::MapItem>> items;
    for (IntVec2 spot : spots) items.push_back(Item(items.size() + 1, spot));
    BuildFrom(items);
  }

  // RefreshMap is both an output of the entity and, for the lightmaps, its input.
  void BuildFrom(std::vector<Ref<data::MapItem>> items) {
    Entity = AddTo(
        Game,
        New<DistrictsEntity>({
            .MapItems = New<MapItemsProvider>(items),
            .Config = The<Assets>().Load<DistrictsConfig>("config/town/DistrictsConfig"),
            .AssetLoader = Loader,
            .DecorGrids = Grids,
            .PlacedDistrictTypes = Counts,
            .CameraControl = Camera,
            .CameraBoundRect = CameraRect,
            .SceneClick = SceneClick,
            .ClickFilters = Filters,
            .IsDistrictEditMode = IsEditing,
            .IsDecorEditMode = IsDecorEditMode,
            .IsWaterEnabled = IsWaterEnabled,
            .Purchasing = {Purchase, [](auto) { return Task<bool>::Done(true); }, IsAwaitConfirm,
                           [this] { return IsEditing->Value(); }},
            .RequestPurchase = [this](int64_t id,
                                      IntVec2 spot) { return Orders.emplace_back(Order{id, spot}).Answer.GetTask(); },
            .ShowEditingUi = [this](const MapEditUiConfig& panel) { Panel = panel; },
            .OnPlaceSelected = New<Command<>>(),
            .DistrictEditingComplete = New<Command<DistrictEditingCompleteEvent>>(),
            .ClaimPurchasedReward = Claim,
            .MapItemPurchased = New<Command<>>(),
            .OpenHud = OpenHud,
            .DistrictsRefreshMap = RefreshMap,
            .RefreshDecorGrids = RefreshAll,
            .RefreshBridges = RefreshAll,
            .RefreshPlatforms = RefreshAll,
            .RefreshLightmap = RefreshMap,
        }));
  }

  void Buy(int64_t shopItemId = MeadowsOffer) {
    Purchase->Execute({Item(0, {})->Meta, shopItemId, [this] { Told.push_back("confirmed"); }});
  }

  // Finds the marker by its name, such as Spot_-1_0 for (-1, 0). On a spot without a marker
  // nothing happens.
  void Tap(IntVec2 spot) {
    for (auto& marker : The<World>().FindAll<SpotView>()) {
      if (marker->Owner().Name() == fmt::format("Spot_{}_{}", spot.x, spot.y)) SceneClick->Execute({.Data = marker});
    }
  }

  // The frame lets the code that awaits the answer go on.
  void Approve(Order& order) {
    order.Answer.Complete(Item(BoughtId, order.Spot));
    Game.Frame();
  }

  template <class View>
  static std::vector<std::string> NamesOf() {
    std::vector<std::string> names;
    for (auto& view : The<World>().FindAll<View>()) names.push_back(view->Owner().Name());
    return names;
  }

  // Counts the pieces whose key has "bridge" in it; a BridgeView with another key is left out.
  static int CountBridges() {
    return std::ranges::count_if(The<World>().FindAll<BridgeView>(),
                                 [](auto& piece) { return piece->Key.find("bridge") != std::string::npos; });
  }

  // Null when no container bears the name for that id, which is how a test sees that a preview is
  // gone.
  static Ref<DistrictView> ViewOf(int64_t id) {
    for (auto& container : The<World>().FindAll<DistrictContainerView>()) {
      if (container->Owner().Name() == fmt::format("DistrictContainer_{}", id)) return container->DistrictView;
    }
    return nullptr;
  }

  // Names of the parts that are switched on, in the order of the children.
  static std::vector<std::string> PlatformOf(int64_t id) {
    std::vector<std::string> shown;
    auto& platform = ViewOf(id)->PlatformView->GetTransform();
    for (int i = 0; i < platform.ChildCount(); ++i) {
      if (auto& part = platform.Child(i).Owner(); part.IsActive()) shown.push_back(part.Name());
    }
    return shown;
  }

  // Comes first, since members below are added to it as they are made, and so is destroyed last.
  TestGame Game;
  Ref<content::KeyedAssetLoader> Loader = AddTo(Game, New<content::KeyedAssetLoader>());
  Ref<DecorGridsLogic> Grids = AddTo(Game, New<DecorGridsLogic>());
  Ref<DistrictCounts> Counts = New<DistrictCounts>();
  Ref<JumpingCamera> Camera = New<JumpingCamera>();
  Ref<Property<Rect>> CameraRect = New<Property<Rect>>();
  Ref<Command<ClickInteraction>> SceneClick = New<Command<ClickInteraction>>();
  Ref<FilterGroup> Filters = New<FilterGroup>();
  Ref<Property<bool>> IsEditing = New<Property<bool>>(), IsDecorEditMode = New<Property<bool>>();
  Ref<Property<bool>> IsWaterEnabled = New<Property<bool>>(true), IsAwaitConfirm = New<Property<bool>>();
  Ref<Command<PurchaseConfig>> Purchase = New<Command<PurchaseConfig>>();
  Ref<Command<PurchaseRewardEvent>> Claim = New<Command<PurchaseRewardEvent>>();
  Ref<Command<int64_t>> RefreshMap = New<Command<int64_t>>();
  Ref<Command<>> RefreshAll = New<Command<>>(), OpenHud = New<Command<>>();
  Ref<DistrictsEntity> Entity;

  MapEditUiConfig Panel;
  // A deque keeps references to older orders good when another is added.
  std::deque<Order> Orders;
  std::vector<std::string> Told;
};

}  // namespace

TEST_F(Districts, MarkersShowOnFreeSpotsBesideADistrictWithinTheFirstRingThatIsNotFull) {
  Build({{0, 0}, {1, 0}});
  Buy();
  // (2, 0) lies beside (1, 0) but gets no marker, because the ring of eight spots around (0, 0)
  // still has room.
  EXPECT_THAT(NamesOf<SpotView>(), UnorderedElementsAre("Spot_-1_0", "Spot_0_-1", "Spot_0_1", "Spot_1_-1", "Spot_1_1"));
  EXPECT_FALSE(Filters->Filter(ViewOf(1)));

  Tap({1, 1});
  Tap({0, 1});
  // The preview has moved on from (1, 1), whose marker is back, to (0, 1), which is one spot or 36
  // units from the middle.
  EXPECT_THAT(NamesOf<SpotView>(), UnorderedElementsAre("Spot_-1_0", "Spot_0_-1", "Spot_1_-1", "Spot_1_1"));
  EXPECT_EQ(ViewOf(TempItemId)->GetTransform().Position(), Vec3(0, 0, 36));

  Entity->Dispose();
  Build({{0, 0}, {1, 0}, {1, 1}, {0, 1}, {-1, 1}, {-1, 0}, {-1, -1}, {0, -1}, {1, -1}});
  Buy();
  // With the nine spots full, three spots along each of the four sides are free, which makes 12;
  // corners such as (2, 2) touch no district by a side.
  EXPECT_EQ(NamesOf<SpotView>().size(), 12u);
}

TEST_F(Districts, ThePreviewGrowsBridgesAndCancellingLeavesNothing) {
  Build({{0, 0}, {1, 0}, {0, 1}});
  EXPECT_EQ(CameraRect->Value(), (Rect{{-57, -21}, {78, 78}}));
  size_t paths = Entity->GetAllPaths().size();
  Buy();
  Tap({1, 1});
  // (1, 1) touches (1, 0) and (0, 1), which adds two bridges to the first two; (-1, 0) touches
  // just (0, 0) and adds one.
  EXPECT_EQ(CountBridges(), 4);
  Tap({-1, 0});
  EXPECT_EQ(CountBridges(), 3);

  Panel.OnCancel();
  EXPECT_EQ(CountBridges(), 2);
  EXPECT_EQ(Entity->GetAllPaths().size(), paths);
  EXPECT_FALSE(ViewOf(TempItemId));
  EXPECT_THAT(NamesOf<SpotView>(), IsEmpty());
  EXPECT_EQ(Counts->At(data::DistrictType::Tovnik), 3);
  EXPECT_EQ(CameraRect->Value(), (Rect{{-57, -21}, {78, 78}}));
  EXPECT_EQ(Camera->Last.Target, Vec3(0));
  EXPECT_EQ(Camera->Last.Duration, 0);
  EXPECT_TRUE(Filters->Filter(ViewOf(1)));
  EXPECT_FALSE(IsEditing->Value());
  EXPECT_THAT(Orders, IsEmpty());
}

TEST_F(Districts, OnlyTheBackendsAnswerMakesADistrictReal) {
  Build({{0, 0}});
  Buy();
  Panel.OnConfirm();
  EXPECT_THAT(Orders, IsEmpty()) << "No spot has been picked";

  Tap({0, -1});
  Panel.OnConfirm();
  Tap({1, 0});
  // A null answer is a refusal: the edit stays open and nothing is told, so the player can confirm
  // again.
  Orders.at(0).Answer.Complete(nullptr);
  Game.Frame();
  EXPECT_TRUE(IsEditing->Value());
  EXPECT_THAT(Told, IsEmpty());

  Panel.OnConfirm();
  EXPECT_EQ(Orders.at(1).Spot, IntVec2(0, -1)) << "A tap while the backend is asked moves nothing";
  Approve(Orders.at(1));
  // The reward comes first and already names the container of the bought district.
  EXPECT_THAT(Told, ElementsAre("reward at DistrictContainer_50", "refresh 50", "hud", "confirmed"));
  EXPECT_THAT(Grids->GetDistrictIds(), ElementsAre(1, BoughtId));
  EXPECT_EQ(Counts->At(data::DistrictType::Tovnik), 2);
  EXPECT_EQ(CountBridges(), 1);

  Panel.OnCancel();
  EXPECT_EQ(Camera->Last.Target, Vec3(0, 0, -36)) << "The panel's leaving is no cancel any more";
}

// The second offer comes while the first is being placed, so the order still carries 7, not 8.
TEST_F(Districts, APurchaseDuringAnEditChangesNothingOfIt) {
  Build({{0, 0}});
  Buy();
  Tap({1, 0});
  Buy(MeadowsOffer + 1);
  Panel.OnConfirm();
  EXPECT_EQ(Orders.at(0).ShopItemId, MeadowsOffer);
  EXPECT_EQ(Orders.at(0).Spot, IntVec2(1, 0));
}

TEST_F(Districts, AnAnswerCountsAfterACancelButNotAfterTheEnd) {
  Build({{0, 0}});
  Buy();
  Tap({1, 0});
  Panel.OnConfirm();
  Panel.OnCancel();
  Approve(Orders.at(0));
  EXPECT_EQ(Entity->GetDistrictMapItemByDistrictId(BoughtId)->PlacedCoord, IntVec2(1, 0));
  // Unlike after a purchase without a cancel, the hud isn't opened here.
  EXPECT_THAT(Told, ElementsAre("reward at DistrictContainer_50", "refresh 50", "confirmed"));

  Buy();
  Tap({0, 1});
  Panel.OnConfirm();
  Told.clear();
  // The test drops its own references, too, as Survivors would find what is still held.
  std::exchange(Entity, nullptr)->Dispose();
  Grids->Dispose();
  Grids = nullptr;
  Approve(Orders.at(1));
  Panel.OnConfirm();
  EXPECT_THAT(Told, IsEmpty());
  // Disposing the entity takes the districts' counts back.
  EXPECT_EQ(Counts->Count(), 0);
  EXPECT_THAT(Game.Survivors(), IsEmpty());
}

TEST_F(Districts, PlatformsFollowTheRiverAndADistrictBoughtWhileItIsDryIsDry) {
  Build({{1, 0}, {0, 0}, {-1, 0}});
  // The platform goes by the spot's x here: 1 is on land, 0 on the shore, -1 in the water.
  EXPECT_THAT(PlatformOf(1), ElementsAre("OnLand"));
  EXPECT_THAT(PlatformOf(2), ElementsAre("Footing", "OnShore"));
  EXPECT_THAT(PlatformOf(3), ElementsAre("Footing", "InWater"));

  IsWaterEnabled->Set(false);
  Buy();
  Tap({-1, 1});
  Panel.OnConfirm();
  Approve(Orders.at(0));
  // Both have x -1, where platforms stand in water as long as the river flows.
  for (int64_t id : {int64_t(3), BoughtId}) {
    EXPECT_THAT(PlatformOf(id), ElementsAre("OnLand"));
    EXPECT_EQ(ViewOf(id)->WaterSwitch->Index(), 1);
  }
}

TEST_F(Districts, EachHasItsOwnIndicatorAndShowsItsCellsWhileADecorIsPlaced) {
  Build({{0, 0}, {1, 0}});
  EXPECT_EQ(Entity->GetDistrictIdByMiningIndicator(Entity->GetMiningIndicatorByDistrictId(2)), 2);
  // There is no district 3, so the inner call gives null, and null finds -1.
  EXPECT_EQ(Entity->GetDistrictIdByMiningIndicator(Entity->GetMiningIndicatorByDistrictId(3)), -1);

  for (bool isPlacing : {true, false}) {
    IsDecorEditMode->Set(isPlacing);
    EXPECT_EQ(ViewOf(2)->GridMeshes.at(0)->SharedMaterial()->GetFloat("_SetupMode"), isPlacing);
  }
}

TEST_F(Districts, WhatCannotStandIsLeftOut) {
  auto unloaded = Item(2, IntVec2(1, 0));
  unloaded->Meta->AssetKey = "districts/harbour";
  // The odd item stands between two good ones; that two containers remain shows that the loop got
  // past it.
  std::pair<Ref<data::MapItem>, std::string> cases[] = {
      {Item(2, {}), "has no spot"},
      {Item(1, IntVec2(1, 0)), "District with id 1 already created"},
      {Item(2, IntVec2(0, 0)), "Add Exception"},
      {unloaded, "Asset districts/harbour is not downloaded, you must preload it"},
  };
  for (auto& [second, complaint] : cases) {
    BuildFrom({Item(1, IntVec2(0, 0)), second, Item(3, IntVec2(0, 1))});
    EXPECT_THAT(Game.TakeErrors(), testing::ElementsAre(testing::HasSubstr(complaint)));
    Game.Frame();
    EXPECT_THAT(NamesOf<DistrictContainerView>(), testing::SizeIs(2)) << complaint;
    Entity->Dispose();
    Game.Frame();
  }
}

}  // namespace town::map
