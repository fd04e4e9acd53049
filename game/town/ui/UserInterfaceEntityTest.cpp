/*
 * Plays through the town's interface in a test game: screens are opened by routing, taps and drags
 * come in as a player's would, and the results are read from the widgets, sounds, locks and map
 * flags. Each test of the fixture starts from the HUD, with a real sheet under the id "Missions".
 * Routings take time, so a check right after a route sees it under way, and one after `Settle`
 * sees it ended.
 */
#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "game/town/ui/backplate/BackplateViews.h"
#include "game/town/ui/test/TestUi.h"
#include "game/town/ui/widgets/RoutedSheet.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace town::UiWidgetIds {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct PlainSheet final : RoutedSheet {
  explicit PlainSheet(TestUi& ui)
      : RoutedSheet({.Template = ui.Config->PopupCardTemplate,
                     .MountPoint = ui.Root->WidgetMountPoint(),
                     .Leave = [&ui] { ui.Root->Undo(); },
                     .PlaySound = ui.PlaySound,
                     .PlayHaptic = ui.PlayHaptic}) {}
};

// The HUD, from which a full screen on a sheet can be opened.
struct UserInterfaceTest : testing::Test {
  UserInterfaceTest() {
    Ui.Root->Widgets()->Add("Missions", Sheet);
    Ui.ShowHud();
  }

  void Open(const char* screen) {
    Ui.AddPlainWidgets({screen});
    Ui.Root->Route({.Widgets = {Backplate, Background, BackButton, screen}});
  }
  Ref<SceneObject> ViewOf(const char* id) const { return Ui.Root->Widgets()->At(id)->ViewObject(); }

  // The order matters: `Ui` is built from `Game`, and `Sheet` from `Ui`.
  TestGame Game;
  TestUi Ui{Game};
  Ref<PlainSheet> Sheet = AddTo(Game, New<PlainSheet>(Ui));
};

}  // namespace

TEST_F(UserInterfaceTest, ASheetThatThePlayerClosesGoesOneStepBack) {
  auto tapBeside = [this] { Game.Tap({250, 760}); };
  auto pullDown = [this] {
    Game.Press({187, 650});
    // Ten moves, from 600 to 150, so that the sheet sees a drag and not a jump.
    for (float y = 600; y > 100; y -= 50) Game.Move({187, y});
    Game.Release();
  };
  for (auto close : std::array<std::function<void()>, 3>{tapBeside, pullDown, [this] { Ui.TapBackButton(); }}) {
    Open("Missions");
    Ui.Settle();
    EXPECT_TRUE(Sheet->IsEnabled());
    close();
    Ui.Settle();
    EXPECT_EQ(Ui.Shown(), HudWidgets());
    EXPECT_FALSE(Sheet->ViewObject()->IsActive());
    // The exchange empties the record, so each way of closing has to make just one sound for
    // showing and one for hiding.
    EXPECT_THAT(std::exchange(Ui.Sounds, {}), ElementsAre(SoundType::ScreenShow, SoundType::ScreenHide));
  }
  // Not emptied between the rounds, so this is one for each of the three ways.
  EXPECT_EQ(Ui.Haptics.size(), 3u);
}

TEST_F(UserInterfaceTest, InputIsLockedUntilTheLastOfSeveralRoutingsEnds) {
  Open("Promocodes");
  Game.Run(0.1f);
  Open("Missions");
  EXPECT_TRUE(Ui.Root->IsRoutingInProgress()->Value());
  // The overtaken routing has given back its lock by now, so one is left and not two.
  EXPECT_EQ(Ui.OpenLocks(), 1);
  Game.Run(0.1f);
  // Comes while input is locked, so it must not lead back from Missions.
  Ui.TapBackButton();
  Ui.Settle();
  EXPECT_EQ(Ui.Shown().back(), "Missions");
  EXPECT_EQ(Ui.OpenLocks(), 0);

  Ui.HideUi->Execute();
  Ui.Settle();
  EXPECT_THAT(Ui.Shown(), IsEmpty());
}

TEST_F(UserInterfaceTest, ThePlayerIsWhereTheyWentLastWhateverArrivesOrPassesOverIt) {
  auto isInTown = Ui.Root->IsInTown();
  RouteState passing{{Backplate}, {.IsPassing = true}};
  Ui.Root->Route(passing);
  // A passing state leaves the property alone, here over the HUD and further down over a screen.
  EXPECT_TRUE(isInTown->Value());
  Ui.Root->EndPassingState(passing);
  Open("Missions");
  EXPECT_FALSE(isInTown->Value());
  Ui.Settle();
  Ui.Root->Route(passing);
  EXPECT_FALSE(isInTown->Value());
  Ui.Root->Route({.Widgets = HudWidgets()});
  // True at once, without waiting for the HUD to settle.
  EXPECT_TRUE(isInTown->Value());
  // Overtakes the way back to the HUD, whose end is then told after this start and must not put
  // the player in town again.
  Open("Promocodes");
  Ui.Settle();
  EXPECT_FALSE(isInTown->Value());
}

TEST_F(UserInterfaceTest, TheBackButtonIsAnArrowOnlyWhereItLeadsToAnotherScreen) {
  std::vector<std::pair<BackButtonType, std::string>> clicks;
  AddTo(Game, Ui.Root->BackButtonClicked().Subscribe([&](const BackButtonClickedEvent& event) {
    clicks.emplace_back(event.ButtonType, event.StateFrom.Widgets.back());
  }));
  // Not settled in between, yet each of the three is a step to go back through.
  for (auto screen : {"ShopDashboard", "ShopCategories", "ShopCards"}) Open(screen);
  for (int step = 0; step < 3; ++step) {
    Ui.Settle();
    Ui.TapBackButton();
  }
  using testing::Pair;
  // The cards get a cross although the categories lie behind them, the categories an arrow to the
  // dashboard, and the dashboard a cross, as the HUD is next.
  EXPECT_THAT(clicks,
              ElementsAre(Pair(BackButtonType::Cross, "ShopCards"), Pair(BackButtonType::Arrow, "ShopCategories"),
                          Pair(BackButtonType::Cross, "ShopDashboard")));
}

TEST_F(UserInterfaceTest, TheMapIsNotDrawnOnlyWhileTheBackplateCoversIt) {
  auto map = [this] { return std::pair(Ui.IsMapPaused->Value(), Ui.IsMapRendering->Value()); };
  auto& image = *ViewOf(Backplate)->GetComponent<BackplateUiView>()->Image;
  Open("Missions");
  // Paused at once, but still drawn while the picture fades in over it.
  EXPECT_EQ(map(), std::pair(true, true));
  EXPECT_TRUE(image.MainTexture());
  Ui.Settle();
  EXPECT_EQ(map(), std::pair(true, false));
  The<Screen>().SetSize({1600, 800});
  Ui.Settle();
  // The window is now 1600 by 800, so the picture has to be twice as wide as it is high.
  EXPECT_EQ(image.MainTexture()->Size().x, 2 * image.MainTexture()->Size().y) << "taken anew for a wider window";
  EXPECT_EQ(map(), std::pair(true, false));
  Ui.Root->Undo();
  // Drawn again before the picture fades out, or there would be nothing behind it; the pause lasts
  // until it is gone.
  EXPECT_EQ(map(), std::pair(true, true));
  Ui.Settle();
  EXPECT_EQ(map(), std::pair(false, true));
  EXPECT_FALSE(image.MainTexture());

  Ui.Camera->NearClip = 200;
  Game.Frame();
  EXPECT_NEAR(Ui.Camera->DepthOf(Ui.Root->CameraWidgetMountPoint()->Position()), 200 + Ui.Config->CameraCanvasOffset,
              0.01f);
}

TEST_F(UserInterfaceTest, WidgetsAreStackedInTheirOrderWheneverTheyCome) {
  // The three with a place are added in the reverse of their stacking order, and Stranger has
  // none, so it belongs at the bottom.
  Ui.AddPlainWidgets({"Mining", "RewardObtain", "UserProfile", "Stranger"});
  std::vector<int> places;
  for (auto id : {"Stranger", "Missions", "UserProfile", "RewardObtain", "Mining", BackButton, ClickCatcher})
    places.push_back(ViewOf(id)->GetTransform().SiblingIndex());
  EXPECT_TRUE(std::ranges::is_sorted(places));
}

TEST_F(UserInterfaceTest, TheClickCatcherLetsOnlyTheChosenButtonThrough) {
  std::string heard;
  auto list = Ui.Root->ButtonsWhiteList();
  auto& button = RectOf(*ViewOf(BackButton)->GetTransform().Find("Button"));
  list->RegisterButton({"back", &button, [&] { heard += "own "; }});
  Open("Missions");
  Ui.Settle();
  Ui.EnableClickCatcher->Execute(true);
  // Nothing is on the white list yet, so this tap is lost.
  Ui.TapBackButton();

  list->AddToWhiteList("back");
  EXPECT_THROW(list->AddToWhiteList("back"), InvalidOperation);
  // Beside the sheet, where a tap would otherwise close it.
  Game.Tap({250, 760});
  Ui.TapBackButton();
  list->ClearWhiteList();
  // With an action given here, that one runs instead of the button's own. It also clears the list
  // from within its own call, which has to work.
  list->AddToWhiteList("back", [&] {
    heard += "other";
    list->ClearWhiteList();
  });
  // The tap after this does nothing, but the entry on the white list stays and works again once
  // the button is registered anew.
  list->UnregisterButton("back");
  Ui.TapBackButton();
  list->RegisterButton({"back", &button});
  Ui.TapBackButton();
  EXPECT_EQ(heard, "own other");
  // None of the taps has reached the real back button.
  EXPECT_TRUE(Sheet->IsEnabled());

  // An unknown name is reported and doesn't throw, unlike one that is listed twice.
  Game.ExpectError("Button shop is not registered");
  list->AddToWhiteList("shop");
}

TEST(WidgetIdsTest, AStateIsNamedAfterItsFirstScreenOrItsLastWidget) {
  EXPECT_EQ(GetScreenName({.Widgets = {Backplate, HudMain, "Missions"}}), HudMain);
  // Neither of these is a screen, so the last one counts.
  EXPECT_EQ(GetScreenName({.Widgets = {Resources, BackButton}}), BackButton);
  EXPECT_EQ(GetScreenName({}), "");
}

}  // namespace town::UiWidgetIds
