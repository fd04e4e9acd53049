#include "game/town/ui/widgets/RoutedSheet.h"

#include "engine/assets/Assets.h"
#include "engine/input/Input.h"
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
  sheet->Popup().Show();
  game.Frame();
  float height = sheet->Popup().View()->ContainerRect->Size().y;
  Vec2 finger{187, height - 20};
  game.Press(finger);
  game.Move(finger += Vec2(8, 0));
  for (int i = 0; i < 20; ++i) game.Move(finger -= Vec2(0, height / 40));
  game.Run(0.2f);
  bool isClosed = false;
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

  static float OpenOf(const Ref<PulledSheet>& sheet) { return sheet->Popup().View()->NormalizedPosition(); }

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

// The lock comes a frame after a flick has closed a sheet.
TEST_F(SheetGestures, ATapRightAfterAFlickDoesntGoTwoStepsBack) {
  Ui.ShowHud();
  AddSheet(UiWidgetIds::Missions), AddSheet(UiWidgetIds::ShopDashboard);
  Ui.Root->Route({.Widgets = {UiWidgetIds::Background, UiWidgetIds::BackButton, UiWidgetIds::Missions}});
  Ui.Settle();
  Ui.Root->Route({.Widgets = {UiWidgetIds::Background, UiWidgetIds::BackButton, UiWidgetIds::ShopDashboard}});
  Ui.Settle();
  Game.Run(0.5f);

  auto& back = *Ui.Root->Widgets()->At(UiWidgetIds::BackButton)->ViewObject()->GetComponent<BackButtonUiView>()->Button;
  auto& rect = RectOf(back);
  Vec2 button(rect.ToWorld(Vec3(rect.GetRect().Center(), 0)));
  Vec2 finger{187, 600};
  Game.Press(finger, 0);
  for (int i = 0; i < 4; ++i) Game.Move(finger -= Vec2(0, 30), 0);
  The<Input>().Press(1, button);
  The<Input>().Release(0);
  Game.Frame();
  The<Input>().Release(1);
  Game.Frame();
  Ui.Settle();
  Game.Run(1);
  EXPECT_THAT(Ui.Shown(), testing::Contains(UiWidgetIds::Missions));
}

}  // namespace town
