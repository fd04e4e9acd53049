/*
 * Plays the editing of decors as a player would and checks what the grids, the panel, the backend
 * and the listeners see of it. One fixture sets up two districts, a scripted backend and the
 * entity with its commands. Buy or BeginMove starts an edit, Tap or DragTo chooses a place, and
 * Confirm or a callback of the panel sends or cancels it. Commands act at once, while answers of
 * the backend need Game.Run, so a test decides whether a cancel comes before or after the answer.
 * Told keeps the order of events, which most of the later tests compare.
 */
#include "game/town/map/decors/DecorsEntity.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/collide/BoxCollider.h"
#include "engine/collide/Colliders.h"
#include "engine/draw/Camera.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/World.h"
#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/camera/test/NotedCamera.h"
#include "game/town/map/decorgrids/DecorGridsLogic.h"
#include "game/town/map/decors/feedback/DecorFootprintView.h"
#include "game/town/map/items/MapItemsProvider.h"
#include "game/town/ui/widgets/WaitSign.h"
#include "game/town/ui/widgets/WaitSignView.h"

namespace town::map {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

constexpr auto Bakery = "buildings/bakery";
// In the strings that Standing and Told give, 1 and 2 are districts, 10 is the decor that stands
// from the start and 11 is the id that the backend gives to a bought one.
constexpr int64_t West = 1, East = 2, OldId = 10, NewId = 11;
constexpr IntVec2 GridSize{12, 4};

// Two districts of 12 by 4 cells, seen from above. A bakery of 4 by 4 stands at the beginning of the western one.
struct DecorsOnTheMap : testing::Test {
  DecorsOnTheMap() {
    The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_decors");
    // Loaded before the entity is made, because tests look for the bakery's view right away,
    // without running the game first.
    Await(Game, Loader->LoadAssetAsync<SceneObject>(Bakery));
    Eye->GetTransform().SetPosition({0, 50, 0});
    Eye->GetTransform().SetLocalAngles({90, 0, 0});
    for (int64_t id : {West, East}) AddDistrict(id);
    // The answer to the look-up of a decor's share in its district. The label with 20 becomes the
    // 0.2 that the panel shows during a move.
    Backend->Answer("shopItemIds=7", R"([{"id": 7, "labels": ["district_progress_20"]}])");
    // Comes before the entity, so that anything told while it starts would show up in Told and
    // break the exact lists.
    Listen();
    Entity = AddTo(Game, New<DecorsEntity>(Ctx));
  }

  void AddDistrict(int64_t id) {
    auto meta = New<data::DistrictMeta>();
    // The last two numbers are the last cell, not the size: 12 by 4 cells end at 11 and 3.
    meta->Grid = {GridSize.x, GridSize.y, {{0, 0, 0, GridSize.x - 1, GridSize.y - 1}}};
    auto view = Game.Blank<DecorGridView>();
    // District 1 lies at z 10 and district 2 at z 20. The scale of -1 mirrors x, so cell x 4
    // begins at world x -4, which is why the points that tests aim at have a negative x.
    view->Origin->SetPosition({0, 0, id * 10});
    view->Origin->SetLocalScale({-1, 1, 1});
    view->Surfaces = {Game.Blank<DecorGridSurfaceView>()};
    view->Surfaces[0]->Bound = meta->Grid.Bounds[0];
    auto district = New<data::DistrictMapItem>();
    district->Id = id;
    district->Meta = meta;
    Grids->Create(*district, view);
    Completions->Add(id, {.DistrictMapItemId = id});
  }

  void Listen() {
    // Writes down only that the command ran and drops what it carried. The name is captured by
    // copy, since the parameter is gone when the command runs.
    auto tell = [this](auto command, std::string what) {
      AddTo(Game, command->Subscribe([this, what] { Told.push_back(what); }));
    };
    tell(Ctx.ClaimPurchasedReward, "reward");
    tell(Ctx.OpenHud, "hud");
    tell(Ctx.MapItemSold, "sold");
    AddTo(Game, Ctx.DecorsClearMap->Subscribe([this](int64_t id) { Told.push_back(fmt::format("clear {}", id)); }));
    // Progress is left out of the text when none was given, so "regrow 1" and "regrow 1 at 0" stay
    // different events.
    AddTo(Game, Ctx.DecorsRefreshMap->Subscribe([this](int64_t id, std::optional<float> progress) {
      Told.push_back(progress ? fmt::format("regrow {} at {}", id, *progress) : fmt::format("regrow {}", id));
    }));
    // A balance and not a flag: it is 0 only when each lock has been matched by an unlock.
    AddTo(Game, Ctx.SetInputLocked->Subscribe([this](bool isLocked) { Locks += isLocked ? 1 : -1; }));
    // Keeps the latest panel, whose callbacks the tests call as its buttons. An edit must have
    // shown one before Confirm or OnCancel makes sense.
    AddTo(Game, Ctx.ShowEditingUi->Subscribe([this](const MapEditUiConfig& panel) { Panel = panel; }));
    AddTo(Game, Ctx.OnPlaceSelected->Subscribe([this](const DecorPlaceSelectedEvent& at) { Selected.push_back(at); }));
  }

  // Parses the text anew on each call, so the meta belongs to this item alone. Tests resize it
  // without changing the grid size of Old.
  static Ref<data::ImmovableMapItem> Item(int64_t id, int64_t districtId, int startedCell) {
    return data::AsDecor(FromJsonText<Ref<data::MapItem>>(ItemText(id, districtId, startedCell)));
  }

  // Used both for items on the map and as the backend's answer. Doubled braces are how fmt writes
  // a single one.
  static std::string ItemText(int64_t id, int64_t districtId, int startedCell) {
    return fmt::format(R"({{"type": "IMMOVABLE", "id": {}, "shopItemId": 7, "districtId": {}, "startedCell": {},
        "meta": {{"type": "IMMOVABLE", "assetKey": "{}", "grid": {{"sizeX": 4, "sizeY": 4}}}}}})",
                       id, districtId, startedCell, Bakery);
  }

  void Buy() { Purchase->Execute({.Meta = Old->Meta, .ShopItemId = 7}); }

  // The look-up of the progress runs between the hold and the start of the edit, and the short run
  // lets it finish.
  void BeginMove() {
    Hold->Execute({.State = HoldState::Performed, .Data = ViewOfOld()});
    Game.Run(0.1f);
  }

  // The run lets the backend's answer arrive and be applied. Tests that need the moment before the
  // answer call Panel.OnConfirm themselves.
  void Confirm() {
    Panel.OnConfirm();
    Game.Run(0.1f);
  }

  // So that a decor with its middle there has its anchor at x.
  Vec2 Aim(int64_t districtId, int x) const { return Vec2(Eye->WorldToScreen({-x - 2.5f, 0, districtId * 10 + 2.5f})); }
  Ref<Object> Ground(int64_t districtId) const { return Grids->GetGrid(districtId)->View()->Surfaces[0]; }
  // Tap(West, 2) points at world (-4.5, 0, 12.5), which is 4.5 cells along the grid. Half the
  // width of 4 taken off leaves 2.5, so the anchor is cell 2, with half a cell to spare on both
  // sides.
  void Tap(int64_t districtId, int x) { Click->Execute({.ScreenPos = Aim(districtId, x), .Data = Ground(districtId)}); }

  // Sends no start. Whether these moves carry the decor depends on what the last
  // DragState::Started was begun on.
  void DragTo(int64_t districtId, int x) {
    Drag->Execute({.State = DragState::Performed, .ScreenPos = Aim(districtId, x), .RawData = {Ground(districtId)}});
  }

  static Ref<DecorContainerView> ViewOfOld() { return The<World>().FindAll<DecorContainerView>().front(); }

  // "id in district at x"
  std::vector<std::string> Standing() const {
    // Goes by district first, so a decor in district 1 is listed before one in district 2,
    // whichever was placed earlier. A decor that is being bought shows as -1 once it has a place.
    std::vector<std::string> all;
    for (int64_t id : {West, East}) {
      for (auto& [item, coord] : Grids->GetGrid(id)->GetGrid()->Items()) {
        all.push_back(fmt::format("{} in {} at {}", item.Value(), id, coord.x));
      }
    }
    return all;
  }

  template <class T>
  Ref<T> Make() {
    return AddTo(Game, New<T>());
  }

  // Stays the first member: the initializers below register their objects with it, and members are
  // initialized in the order of their declaration. For the same reason Ctx comes after all that it
  // takes in.
  TestGame Game;
  Ref<content::KeyedAssetLoader> Loader = Make<content::KeyedAssetLoader>();
  Ref<DecorGridsLogic> Grids = Make<DecorGridsLogic>();
  Ref<Dictionary<int64_t, DistrictConstructionCompletion>> Completions =
      Make<Dictionary<int64_t, DistrictConstructionCompletion>>();
  Ref<engine::Camera> Eye = Game.Blank<engine::Camera>();
  Ref<NotedCamera> Control = New<NotedCamera>();
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<data::ImmovableMapItem> Old = Item(OldId, West, 0);
  Ref<Command<ClickInteraction>> Click = Make<Command<ClickInteraction>>();
  Ref<Command<DragInteraction>> Drag = Make<Command<DragInteraction>>();
  Ref<Command<HoldInteraction>> Hold = Make<Command<HoldInteraction>>();
  Ref<Command<PurchaseConfig>> Purchase = Make<Command<PurchaseConfig>>();
  Ref<Command<Ref<data::MapItem>>> Sell = Make<Command<Ref<data::MapItem>>>();
  Ref<Command<>> Refresh = Make<Command<>>();
  // Shared by the entity and the wait sign, so Locks counts what both of them do.
  Ref<Command<bool>> SetInputLocked = Make<Command<bool>>();
  Ref<Property<bool>> IsEditing = New<Property<bool>>(false);
  // Read when the entity asks, not when Ctx is built, so a test may fill it just before it
  // confirms. Left empty, it stands for a backend that has no progress to tell.
  std::vector<IndicatorRefreshEvent> Indicators;

  // The default offset of 9 is there to be noticed: a bakery that missed its own entry would stand
  // at 9 and not at 0.25.
  DecorsEntity::Ctx Ctx{
      .MapItems = New<MapItemsProvider>(std::vector<Ref<data::MapItem>>{Old}),
      .Config = The<Assets>().Load<DecorsConfig>("config/town/DecorsConfig"),
      .TovnikDecorOffsetsConfig = {.DefaultOffset = 9, .CustomOffsets = {{Bakery, 0.25f}}},
      .AssetLoader = Loader,
      .DecorGrids = Grids,
      .DistrictCompletions = Completions,
      .IsDecorsVisible = New<Property<bool>>(true),
      .RefreshDecors = Refresh,
      .DecorViewCreated = Make<Command<DecorViewEvent>>(),
      .Camera = Eye,
      .CameraControl = Control,
      .PlaySound = Make<Command<SoundType>>(),
      .Gestures =
          {
              .SceneClick = Click,
              .ClickFilters = New<FilterGroup>(),
              .SceneDrag = Drag,
              .SceneDragEnabled = New<Property<bool>>(false),
              .SceneHold = Hold,
          },
      .SetInputLocked = SetInputLocked,
      .WaitSign = AddTo(Game, New<WaitSign>(The<Assets>().Load<WaitSignView>("town/ui/WaitSign"), SetInputLocked)),
      .NetworkClient = Backend->Client(),
      .Analytics = Analytics,
      .Purchasing = {Purchase, [](auto) { return Task<bool>::Done(true); }, New<Property<bool>>(false),
                     [this] { return IsEditing->Value(); }},
      .MapItemClick = Make<Command<Ref<data::MapItem>>>(),
      .SellMapItem = Sell,
      .MoveMapItem = Make<Command<Ref<data::MapItem>>>(),
      .IsDecorEditMode = IsEditing,
      .SetTilesVisible = Make<Command<bool, std::optional<int64_t>>>(),
      .ShowEditingUi = Make<Command<MapEditUiConfig>>(),
      .OnPlaceSelected = Make<Command<DecorPlaceSelectedEvent>>(),
      .OnDecorPlaced = Make<Command<>>(),
      .DecorsClearMap = Make<Command<int64_t>>(),
      .DecorsRefreshMap = Make<Command<int64_t, std::optional<float>>>(),
      .GetIndicatorsRefreshTask = [this] { return Task<std::vector<IndicatorRefreshEvent>>::Done(Indicators); },
      .UpdateIndicators = [this] { return Task<std::vector<IndicatorRefreshEvent>>::Done(Indicators); },
      .GetShowDistrictProgressTask =
          [this](DistrictProgressShowEvent) {
            Told.push_back("badge");
            return Badge.GetTask();
          },
      .ClaimPurchasedReward = Make<Command<PurchaseRewardEvent>>(),
      .OpenHud = Make<Command<>>(),
      .MapItemPurchased = Make<Command<>>(),
      .MapItemSold = Make<Command<>>(),
      .NewDecorPlaced = Make<Command<NewDecorPlacedEvent>>(),
  };
  Ref<DecorsEntity> Entity;

  // Keeps the presentation waiting at the badge until a test completes it, so the locked input can
  // be seen in between.
  CompletionSource<> Badge;
  MapEditUiConfig Panel;
  std::vector<DecorPlaceSelectedEvent> Selected;
  std::vector<std::string> Told;
  int Locks = 0;
};

}  // namespace

TEST_F(DecorsOnTheMap, ADecorStandsOnTheMiddleOfItsCellsAndItsRoofAnswersForIt) {
  auto view = ViewOfOld();
  // The anchor is cell 0 of district 1 and the size is 4 by 4, so the middle lies 2 along the
  // mirrored x and 2 beyond z 10. The offset raises the asset root alone and leaves the container
  // at height 0.
  EXPECT_EQ(view->GetTransform().Position(), Vec3(-2, 0, 12));
  EXPECT_EQ(view->AssetRoot->LocalPosition().y, 0.25f);
  EXPECT_NEAR(view->GroundSize().x, 4, 0.3f);

  // The ray passes at height 3.5 and has to meet a collider other than the container's own, which
  // still leads back to the same view.
  auto roof = The<Colliders>().Cast({{-2, 3.5f, 20}, {0, 0, -1}}, 100, LayerMask::Of({ClickableLayer}));
  ASSERT_TRUE(roof);
  EXPECT_NE(roof->Collider, view->Collider);
  EXPECT_EQ(roof->Collider->Owner().GetComponent<IInteractable>()->InteractData(), view);
}

TEST_F(DecorsOnTheMap, OneThatFitsItsPlaceNoLongerIsLeftOutAndTheTownOpensAllTheSame) {
  constexpr int64_t Gone = 3;
  // Item 11 would overlap Old, which covers cells 0 to 3; item 12 names a district that doesn't
  // exist; cell 99 lies beyond the 48 of the grid. These give the three errors, and item 14,
  // listed after them, is still placed.
  std::vector<Ref<data::MapItem>> items{Old, Item(11, West, 2), Item(12, Gone, 0), Item(13, West, 99),
                                        Item(14, East, 1)};
  // The second entity works on the same grids, so the first has to give up its decor there before
  // Old can be placed again.
  Entity->Dispose();
  Ctx.MapItems = New<MapItemsProvider>(items);
  Entity = AddTo(Game, New<DecorsEntity>(Ctx));
  EXPECT_THAT(Standing(), ElementsAre("10 in 1 at 0", "14 in 2 at 1"));
  EXPECT_EQ(The<World>().FindAll<DecorContainerView>().size(), 2);
  EXPECT_EQ(Game.TakeErrors().size(), 3);
}

TEST_F(DecorsOnTheMap, APurchaseIsPlacedConfirmedAndPresentedWithTheInputLocked) {
  Buy();
  // A refresh in the midst of an edit must not end it: the tap below still finds the decor to
  // place.
  Refresh->Execute();
  Confirm();
  EXPECT_EQ(Backend->CallsTo("purchase"), 0) << "It has no place yet";
  EXPECT_FALSE(Ctx.Gestures.ClickFilters->Filter(ViewOfOld()));

  Tap(West, 2);
  // Cells 2 to 5 were asked for, but Old holds 0 to 3, so the nearest free anchor is 4.
  EXPECT_THAT(Standing(), ElementsAre("10 in 1 at 0", "-1 in 1 at 4")) << "It gives way to the nearest free place";
  Confirm();
  EXPECT_TRUE(IsEditing->Value()) << "The backend has refused";

  Backend->Answer("purchase", ItemText(NewId, West, 4));
  // District 2 has progress too, but the edit didn't touch it, so it must not appear in Told.
  Indicators = {{East, 0, 1}, {West, 0.25f, 0.5f}};
  Confirm();
  EXPECT_THAT(Standing(), ElementsAre("10 in 1 at 0", "11 in 1 at 4"));
  // The badge is still open here, and the reward and the HUD wait behind it.
  EXPECT_EQ(Locks, 1);
  Badge.Complete();
  EXPECT_THAT(Told, ElementsAre("clear 1", "regrow 1 at 0.5", "badge", "reward", "hud"));
  EXPECT_EQ(Locks, 0);
  EXPECT_FALSE(IsEditing->Value());
  EXPECT_TRUE(Ctx.Gestures.ClickFilters->Filter(ViewOfOld()));
  EXPECT_THAT(Analytics->Names(), ElementsAre("map_item_shuffle_started", "map_item_place_choosen",
                                              "map_item_place_choosen_approved", "map_item_shuffled"));
}

TEST_F(DecorsOnTheMap, ARefusedTapFlashesAndLeavesTheDecorWhereItWas) {
  Buy();
  Tap(East, 3);
  // Unlike a tap at 2, one right on Old finds no place near enough. Both tries flash a footprint
  // of their own, and neither counts as a selected place.
  Tap(West, 0);
  Tap(West, 0);
  EXPECT_THAT(Standing(), ElementsAre("10 in 1 at 0", "-1 in 2 at 3"));
  EXPECT_EQ(Selected.size(), 1);
  EXPECT_EQ(The<World>().FindAll<DecorFootprintView>().size(), 2);
  Game.Run(2);
  EXPECT_THAT(The<World>().FindAll<DecorFootprintView>(), IsEmpty());

  Panel.OnCancel();
  EXPECT_THAT(Standing(), ElementsAre("10 in 1 at 0"));
}

TEST_F(DecorsOnTheMap, ADecorOfOneCellGoesOnTheCellThatIsTappedAlsoAtTheEdge) {
  auto tiny = data::AsDecor(Item(0, 0, 0)->Meta);
  // With a single cell there is no half width to take off. The tap is 0.3 from the corner of the
  // grid and must stay in cell 0, not be rounded out of it.
  tiny->Grid.SizeX = tiny->Grid.SizeY = 1;
  Purchase->Execute({.Meta = tiny});
  Click->Execute({.ScreenPos = Vec2(Eye->WorldToScreen({-0.3f, 0, East * 10 + 0.3f})), .Data = Ground(East)});
  EXPECT_THAT(Standing(), ElementsAre("10 in 1 at 0", "-1 in 2 at 0"));
}

TEST_F(DecorsOnTheMap, ThePanelWarnsWhereNoDistrictHasRoomOrThereIsNone) {
  auto huge = data::AsDecor(Item(0, 0, 0)->Meta);
  // Five cells deep in districts of four, so it fits in neither, however empty they are.
  huge->Grid.SizeY = 5;
  Purchase->Execute({.Meta = huge});
  EXPECT_EQ(Panel.State, MapEditState::NoPlace);
  // A purchase is ignored while another edit runs, so this one has to end before Buy.
  Panel.OnCancel();

  // The grids still have room, so this shows that missing completions are what makes it
  // NoDistrict.
  Completions->Clear();
  Buy();
  EXPECT_EQ(Panel.State, MapEditState::NoDistrict);
}

TEST_F(DecorsOnTheMap, ADragThatBeginsOnTheDecorCarriesItAndCancellingBringsItBack) {
  BeginMove();
  EXPECT_FLOAT_EQ(Panel.DecorDistrictProgress(), 0.2f);
  Drag->Execute({.State = DragState::Started, .Data = Ground(West)});
  DragTo(West, 5);
  EXPECT_THAT(Selected, IsEmpty()) << "That drag is the camera's";

  Drag->Execute({.State = DragState::Started, .Data = ViewOfOld()});
  // The second step repeats the first place and reports nothing, hence two events for three steps.
  // Anchor 1 overlaps cells 1 to 3 of the decor's own old place, which don't stand in its way.
  for (int64_t district : {West, West, East}) DragTo(district, 1);
  EXPECT_TRUE(Control->IsHeld);
  EXPECT_THAT(Standing(), ElementsAre("10 in 2 at 1"));
  ASSERT_EQ(Selected.size(), 2);
  EXPECT_FALSE(Selected[0].IsDistrictChanged());
  EXPECT_TRUE(Selected[1].IsDistrictChanged());

  // No end of the drag was sent, so cancelling has to let go of the camera as well.
  Panel.OnCancel();
  EXPECT_FALSE(Control->IsHeld);
  EXPECT_FALSE(IsEditing->Value());
  EXPECT_THAT(Standing(), ElementsAre("10 in 1 at 0"));
  EXPECT_EQ(Old->DistrictId, West);
}

TEST_F(DecorsOnTheMap, ASlowLookUpHoldsUpNoMoveAndItsProgressComesLater) {
  Game.HoldOutsideWork();
  Hold->Execute({.State = HoldState::Performed, .Data = ViewOfOld()});
  EXPECT_EQ(Locks, 1);
  // The wait for the look-up is over within 0.6 seconds, and the edit starts without it. The panel
  // holds a function and not a number, so it reads 0 now and 0.2 once the answer is there.
  Game.Run(0.6f);
  EXPECT_TRUE(IsEditing->Value());
  EXPECT_EQ(Panel.DecorDistrictProgress(), 0);
  EXPECT_EQ(Locks, 0);
  Game.ReleaseOutsideWork();
  Game.Run(0.1f);
  EXPECT_FLOAT_EQ(Panel.DecorDistrictProgress(), 0.2f);
}

TEST_F(DecorsOnTheMap, AfterAMoveBothDistrictsRegrowEvenIfNoProgressIsTold) {
  Backend->Refuse("shopItemIds=7");
  Game.ExpectError("Failed to get ShopItemData with id 7");
  Backend->Answer("10/moving", ItemText(OldId, East, 6));
  BeginMove();
  Tap(East, 6);
  Confirm();
  // District 1 regrows as the one left behind, while district 2 is cleared and regrows without a
  // progress. A move that brings no growth has neither badge nor camera flight.
  EXPECT_THAT(Told, ElementsAre("regrow 1", "clear 2", "regrow 2", "hud"));
  EXPECT_EQ(Control->Flights, 0);
}

TEST_F(DecorsOnTheMap, TheDistrictThatWasLeftRegrowsByWhatIsLeftOfItsCompletion) {
  Backend->Answer("10/moving", ItemText(OldId, East, 6));
  // District 1 falls from 0.5 to 0.25 and regrows a second time by the new value. District 2 goes
  // from 1 to 1, which is no growth, so no badge is told.
  Indicators = {{West, 0.5f, 0.25f}, {East, 1, 1}};
  BeginMove();
  Tap(East, 6);
  Confirm();
  EXPECT_THAT(Told, ElementsAre("regrow 1", "clear 2", "regrow 1 at 0.25", "regrow 2 at 1", "hud"));
}

TEST_F(DecorsOnTheMap, TheEditCanBeLeftAfterAnApprovalOfAPlaceThatIsTaken) {
  // The backend answers with cell 0 of district 1, where Old stands, although the player chose
  // district 2. Applying it fails after the edit has ended, and cancelling must still turn the
  // mode off.
  Backend->Answer("purchase", ItemText(NewId, West, 0));
  Game.ExpectError("Can't set decor place");
  Buy();
  Tap(East, 0);
  Confirm();
  Panel.OnCancel();
  EXPECT_FALSE(IsEditing->Value());
  EXPECT_THAT(Standing(), ElementsAre("10 in 1 at 0"));
}

TEST_F(DecorsOnTheMap, AnApprovalThatComesAfterCancellingStillCountsButTakesNoScreen) {
  Backend->Answer("10/moving", ItemText(OldId, East, 6));
  BeginMove();
  Tap(East, 6);
  // Confirmed and cancelled before the game runs, so the decor is back in its old place when the
  // approval arrives and moves it again.
  Panel.OnConfirm();
  Panel.OnCancel();
  EXPECT_THAT(Standing(), ElementsAre("10 in 1 at 0"));
  Game.Run(0.1f);
  EXPECT_THAT(Standing(), ElementsAre("10 in 2 at 6"));
  // Emptied by the exchange, so that the purchase below is compared with a list of its own. A late
  // approval tells neither "clear" nor "hud".
  EXPECT_THAT(std::exchange(Told, {}), ElementsAre("regrow 1", "regrow 2"));

  // Cell 0 of district 1 is free by now, as the late move has taken decor 10 to district 2.
  Backend->Answer("purchase", ItemText(NewId, West, 0));
  Buy();
  Tap(West, 0);
  Panel.OnConfirm();
  Panel.OnCancel();
  Game.Run(0.1f);
  EXPECT_THAT(Standing(), ElementsAre("11 in 1 at 0", "10 in 2 at 6"));
  EXPECT_THAT(Told, ElementsAre("regrow 1", "reward"));
  EXPECT_EQ(Control->Flights, 0);
}

TEST_F(DecorsOnTheMap, OnlyASaleThatTheBackendApprovesTakesTheDecorAway) {
  Sell->Execute(Old);
  Game.Run(0.1f);
  EXPECT_THAT(Told, IsEmpty());

  Backend->Answer("10/sale", "");
  Sell->Execute(Old);
  // An item that is no decor is passed over: "sold" is told once, for Old.
  Sell->Execute(New<data::PersonMapItem>());
  Game.Run(0.1f);
  EXPECT_THAT(Standing(), IsEmpty());
  EXPECT_THAT(Told, ElementsAre("regrow 1", "sold"));
}

TEST_F(DecorsOnTheMap, TheTownMayEndInTheMidstOfAPresentation) {
  Backend->Answer("purchase", ItemText(NewId, East, 0));
  Indicators = {{East, 0, 1}};
  Buy();
  Tap(East, 0);
  Confirm();
  // The badge is never completed, so the entity ends while its presentation waits. The input must
  // be unlocked all the same, and neither reward nor HUD may follow.
  std::exchange(Entity, nullptr)->Dispose();
  Game.Run(0.1f);
  EXPECT_EQ(Told.back(), "badge");
  EXPECT_EQ(Locks, 0);
  EXPECT_THAT(Game.Survivors(), IsEmpty());
}

}  // namespace town::map
