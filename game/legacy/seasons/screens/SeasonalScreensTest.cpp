#include "game/api/test/ApiFixture.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/menus/MainScreenStates.h"
#include "game/legacy/seasons/screens/SeasonalEventScreens.h"
#include "game/legacy/seasons/screens/SeasonalPopupUI.h"
#include "game/legacy/seasons/screens/SeasonalStates.h"
#include "game/minigames/frame/levels/MinigameNames.h"
#include "game/ui/screens/test/TestMenus.h"

namespace legacy {

namespace {

struct SeasonalScreensTest : api::ApiFixture {
  SeasonalScreensTest() {
    The<UiStaticTemp>().Content = AddTo(Game, New<UserInterfaceContent>(&Menus.Canvases->UiCanvas()->GetTransform()));
    Menus.AddState<MainScreenShowState>("main_screen_show");
    Menus.AddState<MainToSeasonalOpenEventState>("to_seasonal_open_event");
    Menus.AddState<MainToSeasonalCloseEventState>("to_seasonal_close_event");
    Menus.AddState<MainToSeasonalElapsedEventState>("to_seasonal_elapsed_event");
    Menus.AddState<MainToSeasonalReachTargetEventState>("to_seasonal_reach_target_event");
    Menus.AddState<SeasonalShowState>("seasonal_show");
  }

  // The button of the news, or the cross of the popup.
  template <class T>
  void Press(std::string_view button) {
    Menus.Tap(*TheSeasonalScreen<T>("cabbo", "s")->GetTransform().Find(button));
    Menus.Settle();
  }

  ui::screens::TestMenus Menus{
      Game,
      "main_screen_idle - to_seasonal_open_event - seasonal_show - seasonal_idle - main_screen_show - main_screen_idle "
      "- to_seasonal_close_event - main_screen_show, main_screen_idle - to_seasonal_elapsed_event - main_screen_show, "
      "main_screen_idle - to_seasonal_reach_target_event - seasonal_show"};
};

constexpr std::string_view Button = "Page/Content/Card/Primary", Cross = "Window/Header/Close";

}  // namespace

TEST(SeasonalEventsTemplates, OneForTheSeasonGoesBeforeTheNextInTheList) {
  SeasonalEventsTemplates seasons;
  seasons.Templates.resize(3);
  for (auto& season : seasons.Templates) season.GameBusinessId = "stack";
  seasons.Templates[0].SeasonalBusinessIds = {"a", "b"};
  seasons.Templates[2].GameBusinessId = "cakes";
  auto find = [&](auto game, auto season) {
    auto* found = seasons.GetTemplate(game, season);
    return found ? found->ContentName() : "none";
  };
  EXPECT_EQ(find("stack", "b"), "stack|a,b");
  EXPECT_EQ(find("stack", "c"), "stack");
  EXPECT_EQ(find("stack", ""), "stack|a,b");
  EXPECT_EQ(find("trader", "a"), "none");
}

TEST_F(SeasonalScreensTest, ABeginningLeadsToThePopupAndThatToTheTown) {
  EXPECT_TRUE(MainToSeasonalOpenEventState::EnterToState("cabbo", "s"));
  Menus.Settle();
  EXPECT_EQ(MainToSeasonalOpenEventState::CurrInstance()->Value()->GameBusinessId(), "cabbo");
  Press<SeasonalOpenEventUI>(Button);
  EXPECT_EQ(Menus.State(), "seasonal_idle");
  EXPECT_FALSE(MainToSeasonalOpenEventState::CurrInstance()->Value());
  EXPECT_FALSE(TheSeasonalScreen<SeasonalOpenEventUI>("cabbo", "s")->IsEnabled());
  EXPECT_EQ(The<core::legacy::TimeScaler>().TimeScale(), 0);

  Press<BaseSeasonalPopupUI>(Cross);
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  EXPECT_EQ(The<core::legacy::TimeScaler>().TimeScale(), 1);
}

TEST_F(SeasonalScreensTest, AnEndLeadsToTheTownAndATargetToThePopup) {
  MainToSeasonalCloseEventState::EnterToState("cabbo", "s");
  Menus.Settle();
  Press<SeasonalCloseEventUI>(Button);
  EXPECT_EQ(Menus.State(), "main_screen_idle");

  MainToSeasonalElapsedEventState::EnterToState("cabbo", "s");
  Menus.Settle();
  Press<SeasonalElapsedEventUI>(Button);
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  EXPECT_EQ(The<core::legacy::TimeScaler>().TimeScale(), 1);

  MainToSeasonalReachTargetEventState::EnterToState("cabbo", "s");
  Menus.Settle();
  Press<SeasonalCloseEventUI>(Button);
  EXPECT_EQ(Menus.State(), "seasonal_idle");
}

}  // namespace legacy
