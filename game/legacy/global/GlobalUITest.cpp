/*
 * Runs the global overlays from their real prefab in a test game: the clouds, the error screens,
 * the welcome and the block. The fixture gives the error UI a fake native screen and a reload
 * command it can watch. Errors enter through Raise(), and what comes of them is read from Shown(),
 * from Native->Shown, from the messages sent to Host and from the two counters. Presses are taps
 * at fixed points, so whatever covers a button stops them. A press that counts starts that
 * screen's cooldown, so tests run 3 seconds before the same screen should take another.
 */
#include "engine/assets/Assets.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Image.h"
#include "engine/frame/Clock.h"
#include "engine/net/Network.h"
#include "engine/streams/MessageBroker.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/global/BlockUI.h"
#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/WelcomeScreen.h"
#include "game/legacy/global/errors/ErrorScreens.h"
#include "game/legacy/global/errors/ErrorUI.h"
#include "game/legacy/global/loading/LoadingScreen.h"
#include "game/legacy/global/loading/LoadingStates.h"
#include "game/legacy/global/loading/LoadingUI.h"
#include "game/legacy/root/ReloadMessage.h"
#include "game/ui/zorvik/screens/test/TestMenus.h"
#include "game/ui/zorvik/screens/widgets/IdleState.h"

namespace legacy {

using api::ErrorType;
using host::GameTypes;
using host::NativeErrorScreenType;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// Shows a screen until the test says what has become of it.
struct TestErrorScreen final : Object, host::INativeErrorScreen {
  // False before the first showing, true while its task waits, and false again once the test has
  // completed it.
  bool IsOnShow() const override { return Pressed && !Pressed->IsDone(); }
  Task<bool> ShowScreenAndWaitButtonClick(NativeErrorScreenType type, host::NativeErrorScreenTexts texts) override {
    Shown.push_back(fmt::format("{} {} {}", NameOf(type), texts.Header.value_or("-"), texts.Body.value_or("-")));
    // A new source replaces the old one, so each showing waits for its own answer and Pressed
    // belongs to the latest.
    return Pressed.emplace().GetTask();
  }

  std::vector<std::string> Shown;
  std::optional<CompletionSource<bool>> Pressed;
};

struct GlobalUITest : testing::Test {
  // The copy has to be in the scene before GlobalUI::Error() is called, since that goes through
  // the singleton's instance.
  GlobalUITest() {
    PutIntoScene(CopyObject(*The<Assets>().Load<SceneObject>("legacy/global/GlobalUI")));
    GlobalUI::Error()->Initialize({.Reload = Reload,
                                   .NativeErrorScreen = Native,
                                   .UseNative = UseNative,
                                   .NativeCallback = Host.NativeCallback()});
    AddTo(Game, Reload->Subscribe([this] { ++Reloads; }));
    // The command and a message without LogOut land in the same counter, so Reloads doesn't tell
    // which way a reload came.
    AddTo(Game, The<MessageBroker>().Receive<ReloadMessage>().Subscribe(
                    [this](auto& message) { ++(message.LogOut ? LogOuts : Reloads); }));
    Game.Frame();
  }

  void Raise(ErrorType error) {
    The<api::ErrorHandler>().RaiseError(error);
    Game.Frame();
  }

  // The screens that can be seen.
  std::vector<ErrorScreenType> Shown() const {
    std::vector<ErrorScreenType> shown;
    for (auto type : {ErrorScreenType::CommonError, ErrorScreenType::ForbiddenLocation, ErrorScreenType::UpdateRequired,
                      ErrorScreenType::AppMigrated, ErrorScreenType::RotationToken}) {
      // An error screen that is fading out already answers false, so nobody has to run the game
      // through the fade before asking.
      if (GlobalUI::Error()->GetScreen(type)->IsEnabled()) shown.push_back(type);
    }
    return shown;
  }

  static std::string TextOf(const Component& screen, std::string_view path) {
    return screen.GetTransform().Find(path)->Owner().GetComponent<Text>()->ShownText();
  }

  // Of the screen that is shown, with the finger.
  void PressButton() {
    Game.Tap({187, 262});
    Game.Frame();
  }

  // Members are made in this order, so Game is there before Host and the others, and is destroyed
  // after them.
  TestGame Game;
  host::TestBridge Host;
  Ref<Command<>> Reload = New<Command<>>();
  Ref<TestErrorScreen> Native = New<TestErrorScreen>();
  Ref<Property<bool>> UseNative = New<Property<bool>>(false);
  int Reloads = 0, LogOuts = 0;
};

}  // namespace

TEST_F(GlobalUITest, TheCloudsAreThereFromTheStartAndLeaveEvenWhileTheGameIsPaused) {
  auto loading = GlobalUI::Loading();
  auto screen = loading->LoadingScreen();
  auto sky = screen->GetTransform().Find("Sky")->Owner().GetComponent<Image>();
  auto isCovered = [&] { return The<Canvases>().FindTouched({187, 406}) != nullptr; };
  EXPECT_EQ(sky->Alpha(), 1);
  EXPECT_TRUE(loading->Show().IsDone()) << "they needn't come";

  // At a time scale of 0 the clouds can leave only if their fade keeps to real time.
  The<Clock>().SetTimeScale(0);
  auto leaving = loading->Hide();
  Game.Run(0.4f);
  // Passes from 0.2 to 0.8: it matters that the fade is under way, not which curve it follows.
  EXPECT_NEAR(sky->Alpha(), 0.5f, 0.3f);
  EXPECT_FALSE(leaving.IsDone());
  Game.Run(0.6f);
  EXPECT_TRUE(leaving.IsDone());
  EXPECT_FALSE(isCovered());
  EXPECT_TRUE(loading->Hide().IsDone());

  auto coming = loading->Show();
  // No frame has run since Show(), so the clouds are still see-through here, yet they catch
  // touches already.
  EXPECT_EQ(sky->Alpha(), 0);
  EXPECT_TRUE(isCovered()) << "from the first moment on";
  Game.Run(1);
  EXPECT_TRUE(coming.IsDone());
  EXPECT_EQ(sky->Alpha(), 1);
}

TEST_F(GlobalUITest, WhoeverWaitsForTheCloudsGoesOnThoughOthersHaveSentThemBack) {
  auto loading = GlobalUI::Loading();
  auto screen = loading->LoadingScreen();
  auto leaving = loading->Hide();
  Game.Run(0.4f);
  auto coming = loading->Show();
  Game.Run(1);
  // Hide() was overtaken after 0.4 seconds, and its task ends all the same. A finished Hide()
  // therefore doesn't prove that the clouds are gone, as the screen is still enabled two lines
  // below.
  EXPECT_TRUE(leaving.IsDone());
  EXPECT_TRUE(coming.IsDone());
  EXPECT_TRUE(screen->IsEnabled());

  leaving = loading->Hide();
  Game.Run(0.4f);
  // Unlike Show(), which takes its time here, LoadingAction() is done at once, even in the middle
  // of a fade, and the Hide() it overtakes still ends.
  EXPECT_TRUE(loading->LoadingAction(LoadingActionType::Show).IsDone());
  Game.Run(1);
  EXPECT_TRUE(leaving.IsDone());
  EXPECT_TRUE(screen->IsEnabled());
  EXPECT_TRUE(loading->LoadingAction(LoadingActionType::Hide).IsDone());
  EXPECT_FALSE(screen->IsEnabled());
}

TEST_F(GlobalUITest, TheMenusCanGoThroughTheClouds) {
  GlobalUI::Loading()->LoadingAction(LoadingActionType::Hide);
  ui::zorvik::TestMenus menus(Game,
                              "main_screen_show - loading_show - loading_idle - main_screen_show - main_screen_idle");
  menus.AddState<LoadingShowState>("loading_show");
  menus.AddState<LoadingIdleState>("loading_idle");
  menus.AddState<ui::zorvik::IdleState>("main_screen_idle");
  using core::graph::StateMachine;
  auto isCloudy = [] { return GlobalUI::Loading()->LoadingScreen()->IsEnabled(); };
  auto goTo = [&](const std::string& state) {
    StateMachine::ChangeState(state);
    Game.Run(1.5f);
    return StateMachine::GetActiveNode()->StateId;
  };
  // The state loading_show goes on to loading_idle by itself within the 1.5 seconds, whereas
  // main_screen_show below stays until it is told to go on.
  EXPECT_EQ(goTo("loading_show"), "loading_idle");
  EXPECT_TRUE(isCloudy());
  // Paused on purpose: the clouds must still leave, and time must be playing again once
  // main_screen_idle is reached.
  The<core::TimeScaler>().Pause();
  EXPECT_EQ(goTo("main_screen_show"), "main_screen_show");
  EXPECT_FALSE(isCloudy());
  EXPECT_EQ(goTo("main_screen_idle"), "main_screen_idle");
  EXPECT_EQ(The<core::TimeScaler>().Status(), core::TimeScaler::TimeStatus::Playing);
}

TEST_F(GlobalUITest, EachErrorShowsItsScreenOnce) {
  // These three types bring up no screen at all.
  for (auto error : {ErrorType::LocationError, ErrorType::AuthError, ErrorType::NotFound}) Raise(error);
  EXPECT_THAT(Shown(), IsEmpty()) << "whoever has asked deals with them";

  for (auto [error, screen] : {std::pair(ErrorType::Outdated, ErrorScreenType::UpdateRequired),
                               {ErrorType::Migrated, ErrorScreenType::AppMigrated},
                               {ErrorType::TokenError, ErrorScreenType::RotationToken},
                               {ErrorType::ServerError, ErrorScreenType::CommonError}}) {
    Raise(error);
    EXPECT_THAT(Shown(), ElementsAre(screen)) << NameOf(error);
    // Without this the screen of one round could still be enabled in the next, where ElementsAre
    // allows just one.
    GlobalUI::Error()->HideAll();
  }

  auto common = GlobalUI::Error()->GetScreen<CommonErrorScreen>();
  for (int i = 0; i < 3; ++i) Raise(ErrorType::InternetError);
  EXPECT_EQ(TextOf(*common, "Card/Header"), "Oh dear");
  EXPECT_EQ(TextOf(*common, "Card/Body"), "No connection");
  // The common screen is still up from the InternetErrors, and a different error changes its
  // texts: the header goes from "Oh dear" to "Oops!".
  Raise(ErrorType::Timeout);
  EXPECT_EQ(TextOf(*common, "Card/Header"), "Oops!");
  auto reports = [&](std::string_view event) {
    // Messages without a "message" field count as empty text, so they match neither event.
    return std::ranges::count_if(Host.Sent(), [&](auto& message) { return message.value("message", "") == event; });
  };
  // Three InternetErrors in a row make one report, not three.
  EXPECT_EQ(reports("internet_error_screen_shown"), 1);
  EXPECT_EQ(reports("common_error_screen_show"), 2);
  EXPECT_THAT(Native->Shown, IsEmpty());
}

TEST_F(GlobalUITest, TheHostShowsEachErrorOnceAndTheGameWhatItCannot) {
  UseNative->Set(true);
  for (int i = 0; i < 3; ++i) Raise(ErrorType::InternetError);
  // Announced before the error is raised. Outdated comes while the native screen still waits, so
  // it is logged and not shown, and Native->Shown keeps its single entry.
  Game.ExpectError("native error screen is already on show");
  Raise(ErrorType::Outdated);
  EXPECT_THAT(Native->Shown, ElementsAre("COMMON Oh dear No connection"));
  // True means that the button was pressed, which reloads once.
  Native->Pressed->Complete(true);
  Game.Frame();
  EXPECT_EQ(Reloads, 1);

  Raise(ErrorType::Outdated);
  // Neither a header nor a body is handed over for this type, hence the two dashes.
  EXPECT_EQ(Native->Shown.back(), "VERSION - -");
  EXPECT_THAT(Shown(), IsEmpty());
  Game.ExpectError("show error screen fail");
  // False means that the host couldn't show it: nothing reloads, so the count stays at 1, and the
  // game brings up its own screen for the same error.
  Native->Pressed->Complete(false);
  Game.Frame();
  EXPECT_EQ(Reloads, 1);
  EXPECT_THAT(Shown(), ElementsAre(ErrorScreenType::UpdateRequired));
}

TEST_F(GlobalUITest, TheCommonScreenIsPressedOnceAndOnlyWithANetwork) {
  The<Network>().SetOffline(true);
  Raise(ErrorType::ServerError);
  // A ServerError raised while offline is told as a missing connection.
  EXPECT_EQ(TextOf(*GlobalUI::Error()->GetScreen<CommonErrorScreen>(), "Card/Body"), "No connection");
  PressButton();
  EXPECT_THAT(Shown(), ElementsAre(ErrorScreenType::CommonError));
  The<Network>().SetOffline(false);
  PressButton();
  // The press made while offline did nothing visible but has started the cooldown, so this one is
  // dropped although the network is back.
  EXPECT_EQ(Reloads, 0) << "too soon";
  Game.Run(3);
  PressButton();
  EXPECT_EQ(Reloads, 1);
  EXPECT_THAT(Shown(), IsEmpty());

  // What goes wrong again at once is seen again.
  Game.Run(3);
  // The callback takes the place of the reload, so Reloads stays at 1 below. It raises the error
  // while the press is still being handled, and the screen must not end up hidden by that same
  // press.
  GlobalUI::Error()->SetButtonCallback(ErrorScreenType::CommonError,
                                       [] { The<api::ErrorHandler>().RaiseError(ErrorType::ServerError); });
  Raise(ErrorType::ServerError);
  PressButton();
  EXPECT_EQ(Reloads, 1);
  EXPECT_THAT(Shown(), ElementsAre(ErrorScreenType::CommonError));
}

TEST_F(GlobalUITest, AnOutdatedTokenIsRenewedByTheHostOrThePlayerSignsInAgain) {
  // The numbers are running totals, as LogOuts isn't reset between rounds: success adds none,
  // cancel makes it 1 and fail makes it 2.
  for (auto [result, logOuts] : {std::pair("success", 0), {"cancel", 1}, {"fail", 2}}) {
    Raise(ErrorType::TokenError);
    PressButton();
    Game.Run(3);
    PressButton();
    // An answer of another type must leave the screen up.
    Host.Tell({{"type", "USER_RESPONSE"}});
    Game.Frame();
    EXPECT_THAT(Shown(), ElementsAre(ErrorScreenType::RotationToken)) << "until the host has answered";
    Host.Tell({{"type", "USER_UPDATE_RESPONSE"}, {"result", result}});
    Game.Frame();
    EXPECT_THAT(Shown(), IsEmpty());
    EXPECT_EQ(LogOuts, logOuts) << result;
    // Lets the cooldown from the second press run out, or the next round's first press would be
    // lost.
    Game.Run(3);
  }
  // Three rounds with two presses each, and each press sends a request of its own.
  EXPECT_EQ(Host.Sent(GameTypes::USER_UPDATE_REQUEST).size(), 6);
}

TEST_F(GlobalUITest, TheOtherScreensLeadToWhereTheyAreTold) {
  auto moved = GlobalUI::Error()->GetScreen<AppMigratedScreen>();
  moved->Enable();
  // An empty text keeps what was designed, so the button still says "Go there". With an empty
  // address the press below opens nothing.
  moved->SetTexts("Off we go", "", "", "");
  EXPECT_EQ(TextOf(*moved, "Card/Header"), "<line-height=44>Off we go</line-height>");
  EXPECT_EQ(TextOf(*moved, "Card/Button/Label"), "Go there");
  PressButton();
  Game.Run(3);
  EXPECT_THAT(Host.Sent(GameTypes::OPEN_BROWSER), IsEmpty());
  moved->SetTexts("", "", "", "https://new.example");
  PressButton();
  GlobalUI::Error()->HideAll();
  // The cooldown is kept per screen, so this one can be pressed right after the other without a
  // wait.
  GlobalUI::Error()->ShowScreen(ErrorScreenType::UpdateRequired);
  PressButton();
  std::vector<std::string> opened;
  for (auto& message : Host.Sent(GameTypes::OPEN_BROWSER)) opened.push_back(message.at("url"));
  EXPECT_THAT(opened, ElementsAre("https://new.example", UpdateRequiredScreen::StoreAppUrl));
}

TEST_F(GlobalUITest, TheWelcomeLeadsInAndABlockLetsNothingThrough) {
  // The clouds are there from the start and would catch the taps meant for the welcome.
  GlobalUI::Loading()->LoadingAction(LoadingActionType::Hide);
  int entered = 0;
  auto welcome = GlobalUI::WelcomeScreen();
  welcome->Enable();
  auto press = [&] {
    Game.Tap({187, 72});
    return entered;
  };
  // With no action set, the press returns before input is locked, so the later presses aren't
  // spoiled by it.
  EXPECT_EQ(press(), 0);
  welcome->SetEnterAction([&] { ++entered; });
  GlobalUI::Block()->Enable();
  EXPECT_EQ(press(), 0);
  GlobalUI::Block()->Disable();
  EXPECT_EQ(press(), 1);
}

}  // namespace legacy
