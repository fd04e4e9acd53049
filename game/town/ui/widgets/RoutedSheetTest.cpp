/*
 * Checks that sheets and router still agree after awkward gestures. The first test opens its sheet
 * directly, while the others add sheets to the router's widgets, mix touches with routings, let
 * everything settle and compare what the router shows with how far each sheet is open. Since y
 * grows upwards, a finger pulls a sheet down by lowering y. A pause before the release makes it a
 * hold, and no pause makes it a flick.
 */
#include "game/town/ui/widgets/RoutedSheet.h"

#include "engine/assets/Assets.h"
#include "engine/canvas/Image.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/random/Random.h"
#include "engine/test/TestGame.h"
#include "game/town/missions/MissionsEntity.h"
#include "game/town/rewards/info/RewardInfoEntity.h"
#include "game/town/shop/ShopWidgets.h"
#include "game/town/ui/buttons/BackButtonUiView.h"
#include "game/town/ui/test/TestUi.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace town {

namespace {

struct PulledSheet final : RoutedSheet {
  explicit PulledSheet(Sheet sheet) : RoutedSheet(std::move(sheet)) {}
  using RoutedSheet::Popup;
};

}  // namespace

// Its way is measured from where the template would have been closed.
TEST(LowSheet, ALowSheetClosesWhenHalfOfItIsPulledDown) {
  struct Low final : RoutedSheet {
    explicit Low(Sheet sheet) : RoutedSheet(std::move(sheet)) {
      auto content = New<SceneObject>("Content", New<RectTransform>());
      RectOf(*content).SetSize({343, 300});
      FitTo(RectOf(*content));
    }
    using RoutedSheet::Popup;
  };
  TestGame game;
  TestUi ui(game);
  ui.ShowHud();
  auto look = The<Assets>().Load<SceneObject>("ui/Sheet")->GetComponent<ui::quor::UiPopupView>();
  auto sheet = AddTo(game, New<Low>(RoutedSheet::Sheet::In(ui.Root, look)));
  sheet->Enable();
  // Opened without the router, as this sheet isn't among its widgets.
  sheet->Popup().Show();
  game.Frame();
  float height = sheet->Popup().View()->ContainerRect->Size().y;
  Vec2 finger{187, height - 20};
  game.Press(finger);
  game.Move(finger += Vec2(8, 0));
  // Twenty steps of a fortieth make half the height: for a sheet of 400 that is 10 points a step
  // and 200 in all.
  for (int i = 0; i < 20; ++i) game.Move(finger -= Vec2(0, height / 40));
  // The finger rests before it lifts, so the distance alone decides and not the speed.
  game.Run(0.2f);
  bool isClosed = false;
  // Subscribed just before the release, so a close during the pull would not count.
  AddTo(game, sheet->Popup().Closed().Subscribe([&] { isClosed = true; }));
  game.Release();
  game.Run(0.1f);
  EXPECT_TRUE(isClosed) << "pulled by half of its " << height << " points";
}

struct SheetGestures : testing::Test {
  Ref<PulledSheet> AddSheet(const std::string& id) {
    auto look = The<Assets>().Load<SceneObject>("ui/Sheet")->GetComponent<ui::quor::UiPopupView>();
    auto sheet = AddTo(Game, New<PulledSheet>(RoutedSheet::Sheet::In(Ui.Root, look)));
    Ui.Root->Widgets()->Add(id, sheet);
    return sheet;
  }

  // An open sheet at rest is expected to give 1.
  static float OpenOf(const Ref<PulledSheet>& sheet) { return sheet->Popup().View()->NormalizedPosition(); }

  // Declared before `Ui`, which is built from it and has to be destroyed first.
  TestGame Game;
  TestUi Ui{Game};
};

// The lock of the input ends the drag, and the sheet takes that for a flick: it closes, and the step back that comes of
// it takes away the popup instead.
TEST_F(SheetGestures, APopupThatComesWhileASheetIsPulledIsSeen) {
  Ui.ShowHud();
  auto sheet = AddSheet(UiWidgetIds::Missions), popup = AddSheet(UiWidgetIds::RewardInfo);
  Ui.Root->Route({.Widgets = {UiWidgetIds::Background, UiWidgetIds::BackButton, UiWidgetIds::Missions}});
  Ui.Settle();
  Game.Run(0.5f);

  Vec2 finger{187, 600};
  Game.Press(finger);
  for (int i = 0; i < 4; ++i) Game.Move(finger -= Vec2(0, 30));
  // Routed while the finger is still down and has just moved from 600 to 480, so the lock cuts off
  // a drag that has speed.
  Ui.Root->Route({.Widgets = {UiWidgetIds::RewardInfo}, .Options = {WidgetMergeMode::Append}});
  Game.Frame();
  Game.Release();
  Ui.Settle();
  Game.Run(1);
  EXPECT_THAT(Ui.Shown(), testing::Contains(UiWidgetIds::RewardInfo));
  EXPECT_NEAR(OpenOf(popup), 1, 0.01f);
  EXPECT_THAT(Ui.Shown(), testing::Contains(UiWidgetIds::Missions));
  EXPECT_NEAR(OpenOf(sheet), 1, 0.01f) << "it is still among what is shown";
}

TEST_F(SheetGestures, ASheetThatWasOpenedAnewFromAPopupOverItIsThereAgainOnTheWayBack) {
  using namespace UiWidgetIds;
  Ui.ShowHud();
  auto sheet = AddSheet(Missions), popup = AddSheet(RewardInfo);
  Ui.Root->Route({.Widgets = {Background, Missions}});
  Ui.Settle();
  Ui.Root->Route({.Widgets = {RewardInfo}, .Options = {WidgetMergeMode::Append}});
  Ui.Settle();
  Ui.Root->Route({.Widgets = {Background, Missions}});
  Ui.Settle();
  Game.Run(0.5f);

  // Stands for the player's swipe: the reason isn't `MethodCall`, so the sheet asks for a step
  // back. The states so far are the sheet, the sheet with the popup, and the sheet alone, so that
  // step leads to the second. The sheet is in both, the router has no cause to show it again, and
  // it must slide back in by itself.
  sheet->Popup().PlayHide(ui::quor::PopupEntity::CloseReason::Swipe);
  Ui.Settle();
  Game.Run(1);
  EXPECT_THAT(Ui.Shown(), testing::IsSupersetOf({Missions, RewardInfo}));
  EXPECT_NEAR(OpenOf(popup), 1, 0.01f);
  EXPECT_NEAR(OpenOf(sheet), 1, 0.01f) << "nothing lies behind the popup";
}

// The lock comes a frame after a flick has closed a sheet.
TEST_F(SheetGestures, ATapRightAfterAFlickDoesntGoTwoStepsBack) {
  Ui.ShowHud();
  AddSheet(UiWidgetIds::Missions), AddSheet(UiWidgetIds::ShopDashboard);
  Ui.Root->Route({.Widgets = {UiWidgetIds::Background, UiWidgetIds::BackButton, UiWidgetIds::Missions}});
  Ui.Settle();
  // Now the missions are one step back and the HUD is two, so the state at the end tells how many
  // steps were taken.
  Ui.Root->Route({.Widgets = {UiWidgetIds::Background, UiWidgetIds::BackButton, UiWidgetIds::ShopDashboard}});
  Ui.Settle();
  Game.Run(0.5f);

  auto& back = *Ui.Root->Widgets()->At(UiWidgetIds::BackButton)->ViewObject()->GetComponent<BackButtonUiView>()->Button;
  auto& rect = RectOf(back);
  Vec2 button(rect.ToWorld(Vec3(rect.GetRect().Center(), 0)));
  Vec2 finger{187, 600};
  Game.Press(finger, 0);
  for (int i = 0; i < 4; ++i) Game.Move(finger -= Vec2(0, 30), 0);
  // These go to `Input` directly, with no frame between them, so the button is already pressed
  // when the lift of the first finger closes the sheet. The second finger lifts a frame later, and
  // its tap must not count as another step.
  The<Input>().Press(1, button);
  The<Input>().Release(0);
  Game.Frame();
  The<Input>().Release(1);
  Game.Frame();
  Ui.Settle();
  Game.Run(1);
  EXPECT_THAT(Ui.Shown(), testing::Contains(UiWidgetIds::Missions));
}

TEST_F(SheetGestures, TwoFingersThatAreLiftedTogetherDoNotCloseItBehindWhatOneOfThemHasTapped) {
  using namespace UiWidgetIds;
  Ui.ShowHud();
  auto sheet = AddSheet(Missions);
  AddSheet(RewardInfo);
  auto hint = New<SceneObject>("Hint", New<RectTransform>());
  hint->AddComponent<Image>();
  PutIntoScene(hint, sheet->Popup().View()->ContentRect.Get());
  RectOf(*hint).SetSize({300, 300});
  bool opensPopup = false;
  AddTo(Game, hint->AddComponent<ui::quor::UiButton>()->Clicked().Subscribe([&] {
    // Without the popup the tap only takes the input lock and routes nowhere, so the sheet has no
    // reason to go.
    if (!opensPopup) return Ui.SetInputLocked->Execute(true);
    Ui.Root->Route({.Widgets = {RewardInfo}, .Options = {WidgetMergeMode::Append}});
  }));
  Ui.Root->Route({.Widgets = {Background, BackButton, Missions}});
  Ui.Settle();

  // The thumb may be the first finger or the second, and flick the sheet or hold it far down.
  for (int thumb : {0, 1}) {
    for (float rest : {0.0f, 0.2f}) {
      for (bool isPopup : {false, true}) {
        SCOPED_TRACE(fmt::format("thumb {}, rest {}, popup {}", thumb, rest, isPopup));
        opensPopup = isPopup;
        Game.Run(0.5f);
        Vec2 finger{187, 660};
        Game.Press(finger, thumb);
        // Thirteen moves of 30 take the finger from 660 down to 270, far enough that the sheet
        // would close if the release counted.
        for (int i = 0; i < 13; ++i) Game.Move(finger -= Vec2(0, 30), thumb);
        Game.Run(rest);
        // Worked out only now, as the hint has come down with the sheet.
        Game.Press(Vec2(RectOf(*hint).ToWorld(Vec3(0, 100, 0))), 1 - thumb);
        // No frame runs between the two lifts, so the end of the drag and the tap arrive together.
        The<Input>().Release(thumb);
        Game.Release(1 - thumb);
        Ui.Settle();
        Game.Run(1);
        // The lock that the hint took is still held, while those of a routing must all have been
        // given back.
        ASSERT_EQ(Ui.OpenLocks(), isPopup ? 0 : 1);
        ASSERT_THAT(Ui.Shown(), testing::Contains(isPopup ? RewardInfo : Missions));
        ASSERT_NEAR(OpenOf(sheet), 1, 0.01f);
        // Undoes what the tap did, so that the next of the eight cases starts from the open sheet
        // with the input free.
        isPopup ? Ui.Root->Undo() : Ui.SetInputLocked->Execute(false);
        Ui.Settle();
      }
    }
  }
}

// Two fingers at once, anywhere and at any frame rate, while screens come by themselves and the window is resized.
TEST_F(SheetGestures, HoweverClumsyTheFingersEachSheetIsOpenOrGoneInTheEnd) {
  using namespace UiWidgetIds;
  Ui.ShowHud();
  std::map<std::string, Ref<PulledSheet>> sheets;
  for (auto id : {Missions, ShopDashboard, RewardInfo}) sheets[id] = AddSheet(id);
  bool isInShop = false;
  AddTo(Game, Ui.Root->StateEvent().Subscribe([&](const RouteStateEvent& event) {
    // Taken at `Started`, so a shop that is still on its way counts already and isn't routed to a
    // second time.
    if (event.IsStarted()) isInShop = event.Contains(ShopDashboard);
  }));
  for (uint32_t seed = 1; seed <= 20; ++seed) {
    // A fixed seed makes a failing run repeatable, and the messages below name it.
    Random random(seed);
    Ui.Root->Undo(9);
    Ui.Root->Route({.Widgets = {Background, BackButton, Missions}});
    Ui.Settle();

    std::array<std::optional<Vec2>, 2> fingers;
    for (int step = 0; step < 120; ++step) {
      // The upper ends are exclusive, as `id` picks one of two fingers. Acts 0 to 3 are the rare
      // events. Otherwise a finger that is up goes down, and one that is down lifts on 4 to 9 and
      // moves on 10 to 29. In the shop, act 2 falls through to the fingers as well.
      int id = random.Int(0, 2), act = random.Int(0, 30);
      auto& finger = fingers[size_t(id)];
      Vec2 size = The<Screen>().Size();
      if (act == 0) {
        Ui.Root->Undo();
      } else if (act == 1) {
        Ui.Root->Route({.Widgets = {RewardInfo}, .Options = {WidgetMergeMode::Append}});
      } else if (act == 2 && !isInShop) {
        Ui.Root->Route({.Widgets = {Background, BackButton, ShopDashboard}});
      } else if (act == 3) {
        // Turns the screen between portrait and landscape, with whatever fingers are down staying
        // down.
        The<Screen>().SetSize(size.x < size.y ? IntVec2(812, 375) : IntVec2(375, 812));
      } else if (!finger) {
        bool isOnBackButton = random.Int(0, 4) == 0;
        finger = isOnBackButton ? Vec2(36, size.y - 40) : Vec2(random.Float(0, 1), random.Float(0, 1)) * size;
        The<Input>().Press(id, *finger);
      } else if (act < 10) {
        finger.reset();
        The<Input>().Release(id);
      } else {
        *finger += Vec2(random.Float(-10, 10), random.Float(-60, 30));
        // The vertical steps average -15, so fingers tend to drag downwards, the way that closes a
        // sheet.
        The<Input>().Move(id, *finger);
      }
      // About one frame in four is a long one of 0.1 seconds.
      Game.Frame(random.Int(0, 4) == 0 ? 0.1f : 1.0f / 60);
    }
    // Both are lifted, whether down or not, since a finger left on a sheet could hold it half open
    // during the checks.
    for (int id : {0, 1}) The<Input>().Release(id);
    Game.Frame();
    Ui.Settle();
    Game.Run(1);
    for (auto& [id, sheet] : sheets) {
      bool isShown = std::ranges::count(Ui.Shown(), id) > 0;
      // Catches a sheet that is enabled though the router doesn't show it, and the reverse. The
      // next check catches one that is shown but stuck partly open or slid out.
      ASSERT_EQ(sheet->IsEnabled(), isShown) << id << ", seed " << seed;
      if (isShown) ASSERT_NEAR(OpenOf(sheet), 1, 0.01f) << id << ", seed " << seed;
    }
  }
}

}  // namespace town
