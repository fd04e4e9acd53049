/*
 * Checks the host's error screen and the game's own through the interface that they share. Show
 * starts a task that stays open while the test runs frames and plays the part of the host or the
 * player. The result is then true after a press, and false after a refusal, a failure or a
 * disposal.
 */
#include "engine/assets/Assets.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/app/errors/ErrorUiView.h"
#include "game/app/errors/GameErrorScreenEntity.h"
#include "game/app/errors/GlobalErrorScreenEntity.h"
#include "game/app/errors/NativeErrorScreenEntity.h"
#include "game/core/localization/Localization.h"
#include "game/host/test/TestHost.h"
#include "game/ui/quor/common/UiButton.h"

namespace app {

namespace {

// Members are made in the order written, so Host and Analytics have to stand before Native, whose
// context is built from them.
struct ErrorScreensTest : testing::Test {
  ErrorScreensTest() { Localization::Init(); }

  Task<bool> Show(IGlobalErrorScreen& screen) {
    return screen.ShowScreenAndWaitButtonClick(Config->Localization, {AnalyticsCode::NETWORK_ERROR});
  }

  TestGame Game;
  host::TestHost Host;
  Ref<ErrorScreenConfig> Config = The<Assets>().Load<ErrorScreenConfig>("config/ErrorScreenConfig");
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<NativeErrorScreenEntity> Native =
      New<NativeErrorScreenEntity>({.NativeClient = Host.Client(), .Analytics = Analytics});
};

}  // namespace

TEST_F(ErrorScreensTest, TheHostShowsOneAtATimeAndRefusedOnesAreCounted) {
  // The second call comes while the first is still engaged, so it is refused, but it uses up a
  // number all the same.
  auto first = Show(*Native), refused = Show(*Native);
  Game.Run(0.1f);
  EXPECT_FALSE(refused.Result());
  EXPECT_FALSE(first.IsDone());
  EXPECT_EQ(Host.Requests("SHOW_ERROR").at(0).At("buttonText"), "Try again");

  Host.Send("ERROR_ACTION", {{"errorType", "COMMON"}});
  Game.Frame();
  EXPECT_TRUE(first.Result());

  auto next = Show(*Native);
  Game.Run(0.1f);
  // These two are the first and the third showing; the refused one never got as far as the host.
  EXPECT_EQ(Host.Count("SHOW_ERROR"), 2);
  // The first showing took number 0 and the refused one 1, which leaves 2 for this one.
  EXPECT_EQ(Analytics->Last(), R"({"errorType":"COMMON","action":"show_screen","code":"NETWORK_ERROR",)"
                               R"("message":null,"name":null,"no":2})");

  Native->Dispose();
  EXPECT_FALSE(next.Result());
}

TEST_F(ErrorScreensTest, NobodyWaitsForAScreenThatTheHostDoesNotShow) {
  Game.ExpectError("ShowErrorRequest: ");
  Host.AnswerWith("SHOW_ERROR", {}, host::NativeMessageError{"Busy"});
  auto refused = Show(*Native);
  Game.Run(0.1f);
  EXPECT_FALSE(refused.Result());

  // Here the host keeps silent instead of refusing, and the request gives up by itself within the
  // 10.1 seconds run below.
  Game.ExpectError("No answer came in time");
  Host.Hold("SHOW_ERROR");
  auto ignored = Show(*Native);
  Game.Run(10.1f);
  EXPECT_FALSE(ignored.Result());
}

TEST_F(ErrorScreensTest, TheGamesOwnScreenIsUpUntilItsButtonIsPressed) {
  auto screen = New<GameErrorScreenEntity>(
      {.ErrorUiViewTemplate = The<Assets>().Load<ErrorUiView>(Config->ErrorScreenTemplate.Key())});
  // The view already exists, but the entity switches it off on construction, and the search
  // doesn't find it in that state.
  EXPECT_FALSE(The<World>().Find<ErrorUiView>());

  auto first = Show(*screen), refused = Show(*screen);
  Game.Run(1);
  auto view = The<World>().Find<ErrorUiView>();
  EXPECT_FALSE(refused.Result());
  EXPECT_EQ(view->TitleText->GetText(), "Something went wrong");

  PointerEvent click;
  view->Button->OnPointerClick(click);
  // No frame is run in between: the click itself completes the showing.
  EXPECT_TRUE(first.Result());
  EXPECT_FALSE(view->Owner().IsActive());

  auto next = Show(*screen);
  // One frame takes the showing past its yield, so that the disposal meets a screen that is up.
  Game.Frame();
  screen->Dispose();
  EXPECT_FALSE(next.Result());
}

}  // namespace app
