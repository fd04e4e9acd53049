/*
 * Walks through the sample from its buttons to the scroll sheet and the card and back again,
 * comparing the widgets in the history's current state after each step. The helpers look up views
 * in the world by type and skip inactive ones where sheets are concerned. Each step starts from
 * the screen that the one before has left, so their order matters.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvas.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/tools/routes/SampleUiEntity.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace tools {

TEST(SampleUi, EachStepLeadsBackToTheOneBefore) {
  TestGame game;
  auto sample = New<SampleUiEntity>({.Config = The<Assets>().Load<SampleUiConfig>("config/tools/SampleUiConfig")});
  auto shown = [&] { return fmt::format("{}", fmt::join(sample->History()->GetCurrentState().Widgets, " ")); };
  auto press = [&](const Ref<ui::quor::UiButton>& button) {
    PointerEvent click;
    button->OnPointerClick(click);
    // Gives the transition time to end before the state is compared or the next button is pressed.
    game.Run(1.5f);
  };
  auto openSheets = [&] {
    std::vector<Ref<ui::quor::UiPopupView>> open;
    for (auto& view : The<World>().FindAll<ui::quor::UiPopupView>()) {
      if (view->Owner().IsActiveInScene()) open.push_back(view);
    }
    return open;
  };
  auto contentButton = [&] {
    for (auto& view : The<World>().FindAll<SheetContentView>()) {
      if (view->Owner().IsActiveInScene() && view->Button) return view->Button;
    }
    return Ref<ui::quor::UiButton>();
  };

  // The first screen waits for a timer of 1, which leaves 1.5 for its transition.
  game.Run(2.5f);
  EXPECT_EQ(shown(), "button1 button2");
  // The last button view found has to be button2, whose command opens the scroll sheet.
  press(The<World>().FindAll<ButtonWidgetView>().back()->Button);
  EXPECT_EQ(shown(), "tint1 scroll");
  press(contentButton());
  EXPECT_EQ(shown(), "tint1 scroll tint2 card");
  press(openSheets().back()->BackgroundButton);
  EXPECT_EQ(shown(), "tint1 scroll");
  press(openSheets().back()->BackgroundButton);
  EXPECT_EQ(shown(), "button1 button2");
  sample->Dispose();
}

}  // namespace tools
