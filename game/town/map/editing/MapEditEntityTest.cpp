/*
 * Runs the edit panel with its real template in a test game and drives it as a player would,
 * through commands, taps and steps back. The fixture builds the entity over streams that the tests
 * fire themselves, and Begin starts an edit whose callbacks write to Told. The tests then compare
 * Told, the routes and the loaded assets with what each path should leave.
 */
#include "game/town/map/editing/MapEditEntity.h"

#include <gmock/gmock.h>

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/files/GameFolder.h"
#include "engine/text/Text.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/town/map/editing/MapEditUiView.h"
#include "game/town/profile/UserProfileEntity.h"
#include "game/town/shop/ShopWidgets.h"
#include "game/town/ui/test/TestUi.h"

namespace town::map {

namespace {

using testing::Contains;
using testing::ElementsAre;

struct EditPanel : testing::Test {
  EditPanel() {
    The<Assets>().AddFolder(MadeFolder() / "catalogs/tovnik2_decors");
    // The HUD is shown first, so that there is a state below the edit to go back to.
    Ui.ShowHud();
    AddTo(Game, New<MapEditEntity>({
                    .ShowEditingUi = Show,
                    .IsAwaitConfirm = IsAwaitConfirm,
                    .MapEditUiTemplate = The<Assets>().Load<MapEditUiView>("town/editing/EditPanel"),
                    .UiCommon = Ui.Root,
                    .AssetLoader = Loader,
                    .OpenShopCategories = OpenShop,
                    .OverrideHistory = [this](auto& states) { Ui.Root->OverrideHistory(states); },
                    .OnDecorPlaceSelected = Select,
                    .OnDistrictPlaceSelected = New<Command<>>(),
                    .OnDecorPlaced = Placed,
                }));
  }

  // The model's name goes into the asset key and into the words in Told, so two edits in one test
  // can be told apart. The decor has the tag district_tovnik and brings 0.2.
  void Begin(std::string model = "bakery", MapEditState state = MapEditState::None) {
    Show->Execute({.AssetKey = "buildings/" + model,
                   .State = state,
                   .OnConfirm = [this, model] { Told.push_back("confirm " + model); },
                   .OnCancel = [this, model] { Told.push_back("cancel " + model); },
                   .EditingTags = {"parkFilter", "district_tovnik"},
                   .DecorDistrictProgress = [] { return 0.2f; }});
  }

  Transform& Part(const std::string& path) { return *Ui.Root->WidgetMountPoint()->Find("MapEditing/Cards/" + path); }

  // Measures the drawn width of the fill against its track, so a fill of 20 on a track of 100
  // gives 0.2.
  float Bar(const std::string& name) {
    auto& bar = Part("Ask/DecorWords/Progress/Track/" + name);
    return RectOf(bar.Child(0)).Size().x / RectOf(bar).Size().x;
  }

  // Members are built in this order and destroyed in reverse, so Game must stand first: Ui and
  // Loader depend on it.
  TestGame Game;
  TestUi Ui{Game};
  Ref<content::KeyedAssetLoader> Loader = AddTo(Game, New<content::KeyedAssetLoader>());
  Ref<Command<MapEditUiConfig>> Show = New<Command<MapEditUiConfig>>();
  Ref<Command<DecorPlaceSelectedEvent>> Select = New<Command<DecorPlaceSelectedEvent>>();
  Ref<Command<>> Placed = New<Command<>>();
  Ref<Command<shop::ShopCategoryOpenEvent>> OpenShop = New<Command<shop::ShopCategoryOpenEvent>>();
  Ref<Property<bool>> IsAwaitConfirm = New<Property<bool>>(false);
  // Callbacks add to this in the order they run, so one comparison checks both what happened and
  // when.
  std::vector<std::string> Told;
};

}  // namespace

TEST_F(EditPanel, ItTellsWhatAPlaceIsWorth) {
  // A matching place in a new district gives the full 0.2 as actual. Without the tag, half of it
  // is actual, 0.1, and the full 0.2 stays behind as locked. A complete district gains nothing, so
  // 0.2 is only locked. A move within district 1 adds nothing either, and locks 0.2 with the tag
  // or 0.1 without. The last case shows that staying in the district wins over completeness in the
  // choice of header.
  const struct {
    DecorPlaceSelectedEvent Place;
    const char* Header;
    float Actual, Locked;
  } cases[] = {
      {{{}, 1, false, {"district_tovnik"}}, "It belongs here!", 0.2f, 0},
      {{2, 1, false, {"district_content"}}, "This will do too", 0.1f, 0.2f},
      {{{}, 1, true, {"district_tovnik"}}, "This district is complete", 0, 0.2f},
      {{1, 1, false, {"district_tovnik"}}, "Move it here?", 0, 0.2f},
      {{1, 1, true, {}}, "Move it here?", 0, 0.1f},
  };
  Begin();
  for (auto& [place, header, actual, locked] : cases) {
    SCOPED_TRACE(header);
    Select->Execute(place);
    EXPECT_EQ(Part("Ask/DecorWords/Header").Owner().GetComponent<Text>()->GetText(), header);
    EXPECT_NEAR(Bar("Actual"), actual, 0.001f);
    EXPECT_NEAR(Bar("Locked"), locked, 0.001f);
  }
  // Those cut the panel's arrival short, for which the router still waits.
  Ui.Settle();
}

TEST_F(EditPanel, ItConfirmsOnlyWhenTheButtonHasArrivedAndNoRequestRuns) {
  Begin();
  Ui.Settle();
  Select->Execute({});
  // A quarter of a second after the choice the button is still on its way, so the tap that follows
  // must do nothing.
  Game.Run(0.25f);
  Ui.Tap(Part("Ask/Confirm"));
  Game.Run(1);
  // The button has arrived by now, so the running request alone must stop the next tap.
  IsAwaitConfirm->Set(true);
  Ui.Tap(Part("Ask/Confirm"));
  EXPECT_TRUE(Told.empty());

  IsAwaitConfirm->Set(false);
  Game.Frame();
  Ui.Tap(Part("Ask/Confirm"));
  // After the decor is placed, leaving for the HUD must not cancel the edit: Told holds the
  // confirmation and nothing else.
  Placed->Execute();
  Ui.ShowHud();
  EXPECT_THAT(Told, ElementsAre("confirm bakery"));
}

TEST_F(EditPanel, RoutingAwayCancelsTheEditButNotTheNextOne) {
  Begin();
  Ui.Settle();
  Ui.Root->Route({.Widgets = UiWidgetIds::HudWidgets()});
  // Begins without settling first, so the second edit arrives while the first is still being left.
  Begin("cinema");
  Ui.Settle();
  EXPECT_THAT(Told, ElementsAre("cancel bakery"));
  // The cancelled edit must let go of its own preview, while the tile already shows the next one.
  EXPECT_FALSE(Loader->IsAssetLoaded("previews/buildings/bakery"));
  EXPECT_TRUE(Part("Ask/Tile/Preview").Owner().GetComponent<Image>()->GetSprite());

  Ui.TapBackButton();
  Ui.Settle();
  EXPECT_THAT(Told, ElementsAre("cancel bakery", "cancel cinema"));
  EXPECT_FALSE(Loader->IsAssetLoaded("previews/buildings/cinema"));
}

TEST_F(EditPanel, TheWayBackPassesOverAnEditThatWasLeft) {
  Ui.AddPlainWidgets({UiWidgetIds::UserProfile});
  Begin();
  Ui.Settle();
  Ui.Root->Route({.Widgets = {UiWidgetIds::UserProfile}});
  Ui.Settle();
  // One step back from the profile must land on the HUD, since the edit in between has been
  // cancelled.
  Ui.Root->Undo();
  Ui.Settle();
  EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
  EXPECT_EQ(Ui.OpenLocks(), 0);
}

TEST_F(EditPanel, TheWarningLeadsToTheShopsDistrictsAndFromThereOverTheDashboardHome) {
  using namespace UiWidgetIds;
  Ui.AddPlainWidgets({ShopCategories, ShopDashboard});
  // Plays the shop's part: notes the category and routes to its page at once, before the history
  // is replaced.
  AddTo(Game, OpenShop->Subscribe([this](const shop::ShopCategoryOpenEvent& event) {
    Told.emplace_back(NameOf(event.Category));
    Ui.Root->Route({.Widgets = {ShopCategories}});
  }));
  Begin("bakery", MapEditState::NoPlace);
  Ui.Settle();
  Ui.Tap(Part("Warning/Shop"));
  // The order matters: the edit is cancelled before the shop opens.
  EXPECT_THAT(Told, ElementsAre("cancel bakery", "Districts"));

  for (auto page : {ShopDashboard, HudMain}) {
    Ui.Root->Undo();
    Ui.Settle();
    EXPECT_THAT(Ui.Shown(), Contains(page));
  }
}

}  // namespace town::map
