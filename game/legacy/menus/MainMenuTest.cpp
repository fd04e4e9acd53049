/*
 * Leads the main menu through its states with prepared server answers and a host that records what
 * it is sent, then checks which elements are there, what clicks do and what the counters show.
 * Tests change state by `GoTo`, by taps or directly, and let the game run where motions, answers
 * or clocks need time.
 */
#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "engine/streams/MessageBroker.h"
#include "engine/text/Text.h"
#include "game/api/player/ActionPointsParser.h"
#include "game/api/player/ResourcesParser.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/config/version/AppVersionInfo.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/FeatureButtonView.h"
#include "game/legacy/menus/GlintraElement.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/MainScreenStates.h"
#include "game/legacy/menus/ResourcesField.h"
#include "game/legacy/menus/ShowHidePlaqueMessage.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/legacy/regions/PadlockEntity.h"
#include "game/legacy/root/ReloadMessage.h"
#include "game/ui/quor/text/DynamicTextView.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"
#include "game/ui/zorvik/screens/dialogue/NextButton.h"
#include "game/ui/zorvik/screens/widgets/IdleState.h"

namespace legacy {

using namespace std::chrono_literals;
using enum MSElementType;
using host::GameTypes;

namespace {

// The states are added under the names that the graph in `Menus` uses, so a name has to change in
// both places.
struct MainMenuTest : api::ApiFixture {
  MainMenuTest() {
    Menu = TheScreen<MainMenuUI>();
    Menus.AddState<AppExpiredState>("app_expires_soon_warning");
    Menus.AddState<MainToMapLocked>("main_to_map_locked");
    Menus.AddState<MainScreenShowState>("main_screen_show");
    Menus.AddState<MainScreenIdleState>("main_screen_idle");
    Menus.AddState<ui::zorvik::IdleState>("mini_games_screen_show");
  }

  bool IsThere(MSElementType type) { return Menu->GetElement(type)->IsEnabled(); }
  // Gives the text as the player reads it, such as "1,5k". The part must exist within the
  // resources element, as it is used without a check.
  std::string Shows(const char* part) {
    auto found = FindChildInHierarchy(Menu->GetElement(Resources)->GetTransform(), part);
    return FindChildInHierarchy(*found, "Count")->Owner().GetComponent<ui::quor::DynamicTextView>()->GetText();
  }

  // Two chains, parted by a comma. A name that comes again is the same state: `main_screen_show`
  // leads on to both `main_screen_idle` and the warning.
  TownMenus Menus{Game,
                  "Idle - main_screen_show - main_screen_idle - mini_games_screen_show - main_screen_show - "
                  "app_expires_soon_warning - Idle, main_screen_idle - main_to_map_locked - main_screen_show"};
  host::TestBridge Host;
  Ref<MainMenuUI> Menu;
};

}  // namespace

TEST_F(MainMenuTest, AVersionThatIsAboutToExpireIsToldOfOnceADay) {
  auto dialogue = TheScreen<ui::zorvik::InfoDialogueScreenUI>();
  // Goes to the warning, answers it if it is shown, and returns to `main_screen_show`, so that
  // each call begins at the same place. The result says whether the player was told.
  auto enter = [&] {
    Menus.GoTo("app_expires_soon_warning");
    bool isTold = dialogue->IsEnabled();
    if (isTold) Menus.Tap(*dialogue->NextButton()->Button());
    Game.Run(2);
    EXPECT_EQ(Menus.State(), "main_screen_idle");
    core::graph::StateMachine::ChangeState("main_screen_show");
    return isTold;
  };
  // A reference, so the assignment below changes what the state reads.
  auto& migration = The<AppVersionInfoStatic>().Info.MigrationInfo.MigrationType;
  EXPECT_FALSE(enter());
  migration = MigrationType::Warn;
  EXPECT_TRUE(enter());
  EXPECT_THAT(The<Preferences>().Text("APP_EXPIRES_SOON_WARNING_TIME"),
              testing::MatchesRegex("[0-9]{2}/[0-9]{2}/[0-9]{4} [0-9]{2}:[0-9]{2}:[0-9]{2}"));
  // After 23 hours the last warning still counts; one hour more makes a full day, and it is shown
  // again.
  The<Calendar>().Jump(23h);
  EXPECT_FALSE(enter());
  The<Calendar>().Jump(1h);
  EXPECT_TRUE(enter());
  // Now the stored time lies in the future. A clock that was set back must not pass for a day gone
  // by.
  The<Calendar>().Jump(-48h);
  EXPECT_FALSE(enter());
}

TEST_F(MainMenuTest, APadlockTellsWhenItsRegionOpensOrBringsAFreshTownWithIt) {
  int reloads = 0;
  AddTo(Game, The<MessageBroker>().Receive<ReloadMessage>().Subscribe([&] { ++reloads; }));
  auto dialogue = TheScreen<ui::zorvik::InfoDialogueScreenUI>();
  for (bool isOpen : {false, true}) {
    // The cast reaches the data within the module and replaces only that; members not named here
    // get their defaults.
    static_cast<PadlockDialogue&>(The<PadlockDialogueStatics>()) = {.Unlocked = isOpen, .Level = 8};
    Menus.GoTo("main_screen_show");
    Menus.GoTo("main_to_map_locked");
    Menus.Tap(*dialogue->NextButton()->Button());
    Game.Run(2);
    // The count runs through both rounds: 0 after the closed region, 1 after the open one.
    EXPECT_EQ(reloads, isOpen);
    EXPECT_EQ(Menus.State(), isOpen ? "main_to_map_locked" : "main_screen_idle");
  }
}

TEST_F(MainMenuTest, ComesWithTheMainScreenAndLeavesWithIt) {
  EXPECT_FALSE(IsThere(Games));
  Menus.GoTo("main_screen_show");
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  EXPECT_TRUE(IsThere(Games) && IsThere(Resources));
  EXPECT_FALSE(IsThere(Services)) << "nothing happens in the state behind it";
  EXPECT_EQ(Host.Sent(GameTypes::SHOW_PLAQUE).size(), 1);

  Menus.Tap(*Menu->GetElement(Games));
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "mini_games_screen_show");
  EXPECT_FALSE(IsThere(Games));
  EXPECT_TRUE(IsThere(Resources)) << "the games cost energy";

  // Who comes back at once finds everything there.
  Menus.GoTo("main_screen_show");
  Menus.GoTo("mini_games_screen_show");
  // This follows the leaving with no run between, so its motions may still be under way. The two
  // seconds give a late hiding time to show itself.
  core::graph::StateMachine::ChangeState("main_screen_show");
  Game.Run(2);
  EXPECT_TRUE(IsThere(Games) && IsThere(Resources));
  Menus.Tap(*Menu->GetElement(Games));
  EXPECT_EQ(Menus.State(), "mini_games_screen_show");
}

TEST_F(MainMenuTest, AClickDoesAsItIsToldUntilTheDefaultIsBack) {
  Menus.GoTo("main_screen_show");
  int steps = 0;
  Menu->SetActionOverride(Games, [&] { ++steps; });
  Menus.Tap(*Menu->GetElement(Games));
  EXPECT_EQ(steps, 1);
  // An empty action is not the default one: the click does nothing, and the state stays until
  // `SetDefaultAction`.
  Menu->SetActionOverride(Games, {});
  Menus.Tap(*Menu->GetElement(Games));
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  Menu->SetDefaultAction(All);
  Menus.Tap(*Menu->GetElement(Games));
  EXPECT_EQ(Menus.State(), "mini_games_screen_show");
}

TEST_F(MainMenuTest, TheButtonOfAFeatureIsThereWhileMenuAndFeatureAre) {
  auto isOn = New<Property<bool>>(true), hasNews = New<Property<bool>>(false);
  auto init = [&](const Ref<FeatureButtonView>& button) {
    button->Init(
        {.IsAvailable = [isOn] { return isOn->Value(); }, .AvailabilityChanged = isOn->Changes(), .HasNews = hasNews});
  };
  auto button = Menu->GetElement<FeatureButtonView>(Pigeon);
  init(button);
  // The feature is on, but the menu has not come yet.
  EXPECT_FALSE(IsThere(Pigeon));
  Menus.GoTo("main_screen_show");
  EXPECT_TRUE(IsThere(Pigeon));
  // This one got no `Init`, so the menu's wish alone doesn't bring it.
  EXPECT_FALSE(IsThere(Squirrel));
  // Going needs no motion, so the button is gone without a run.
  isOn->Set(false);
  EXPECT_FALSE(IsThere(Pigeon));

  isOn->Set(true);
  // Coming in takes half a second; after a whole one the button must still be there.
  Game.Run(1);
  EXPECT_TRUE(IsThere(Pigeon));
}

TEST_F(MainMenuTest, ASeasonThatBecomesKnownLateHasItsButtonAllTheSame) {
  Menus.GoTo("main_screen_show");
  int clicks = 0;
  // Set before any season has a button, so each one added later has to take it over.
  Menu->SetDefaultClick(Seasonal, [&] { ++clicks; });
  auto original = The<Assets>().Load<FeatureButtonView>("legacy/menus/SeasonalButton");
  auto isOn = New<Property<bool>>(true);
  for (bool isInLesson : {false, true}) {
    // Takes the bit 64 out of `All`, which leaves 4294967231. `Seasonal` is still in that, so a
    // button added during the lesson must stay hidden.
    if (isInLesson) Menu->DisableElements(Without(All, Games));
    auto season = Menu->AddSeasonalButton(original, "a|b|1");
    season->Init({.IsAvailable = [] { return true; }, .AvailabilityChanged = isOn->Changes()});
    Game.Run(1);
    EXPECT_EQ(season->IsEnabled(), !isInLesson);
    if (isInLesson) Menu->EnableElements(All);
    Game.Run(1);
    Menus.Tap(*season);
    // The count is not reset: one click after the first round, two after the second.
    EXPECT_EQ(clicks, isInLesson ? 2 : 1);
    Menu->RemoveSeasonalButton("a|b|1");
    Game.Frame();
    // By the next frame the button is destroyed, and the reference to it is empty.
    EXPECT_FALSE(season);
  }
}

TEST_F(MainMenuTest, TheHostIsAskedForThePlaqueOnceForEachChange) {
  Menus.GoTo("main_screen_show");
  auto plaque = Menu->GetElement<GlintraElement>(Glintra);
  // The menu has already slid the plaque in, so this sends nothing and the last message is still
  // the slide.
  plaque->ShowImmediately();
  EXPECT_EQ(Host.Sent().back()["animation"], "VERTICAL_SLIDE");
  The<MessageBroker>().Publish(ShowHidePlaqueMessage::Hide);
  plaque->HideImmediately();
  // The whole message is compared, which also shows that hiding sends no canvas scale.
  EXPECT_EQ(Host.Sent().back(), (Json{{"type", "HIDE_PLAQUE"}, {"animation", "FADE"}}));
  EXPECT_EQ(Host.Sent(GameTypes::SHOW_PLAQUE).size(), 1);
  plaque->ShowImmediately();
  Menu->Owner().Destroy();
  Game.Frame();
  // One came from the message, the other from `OnDisable` when the menu was destroyed with the
  // plaque shown. The call right after the message added none.
  EXPECT_EQ(Host.Sent(GameTypes::HIDE_PLAQUE).size(), 2);
}

TEST_F(MainMenuTest, TheCountersBeginWithWhatTheTownHasWaitedFor) {
  // With both requests stalled, the numbers can only come from the data of the main screen set
  // below.
  Servers->Stall("user/action-points");
  Servers->Stall("user/resources");
  api::MainScreenData screen;
  screen.ActionPoints = 12;
  screen.Resources = 340;
  The<api::ApiData>().Get<api::MainScreenParser>()->SetData(screen, true);
  Menus.GoTo("main_screen_show");
  EXPECT_EQ(Shows("Energy"), "12");
  EXPECT_EQ(Shows("Coins"), "340");
}

TEST_F(MainMenuTest, EnergyComesBackUnderTheEyesOfThePlayerAndEndlessEnergyEnds) {
  // Doubled braces are plain ones to `fmt`. "PT1M" is a period of one minute.
  auto energy = [&](int amount, const char* rest) {
    Servers->Answer("user/action-points", fmt::format(R"({{"userId": "1", "currentAmount": {}, "capacity": 9999,
        "restorationPeriod": "PT1M", {}}})",
                                                      amount, rest));
  };
  energy(1500, R"("nextPointRestoredInSec": 40, "isInfinite": false, "infiniteInSec": null)");
  Servers->Answer("user/resources", R"({"userId": "1", "resourcesAmount": 99999})");
  Menus.GoTo("main_screen_show");
  // The counters shorten at different sizes: energy of 1500 is already "1,5k", while 99999 coins
  // are written out and 150000 become "150k".
  EXPECT_EQ(Shows("Energy"), "1,5k");
  EXPECT_EQ(Shows("Coins"), "99999");
  Menu->GetElement<ResourcesField>(Resources)->SetCoins(150000, true);
  EXPECT_EQ(Shows("Coins"), "150k");

  energy(7, R"("nextPointRestoredInSec": 40, "isInfinite": true, "infiniteInSec": 30)");
  The<api::ApiData>().Get<api::ActionPointsParser>()->RequestData(true);
  Game.Run(1);
  auto* sign = FindChildInHierarchy(Menu->GetTransform(), "Infinite");
  EXPECT_TRUE(sign->Owner().IsActive());
  // Has to be ready before the 30 endless seconds are over, because the field asks the backend at
  // that moment. The 32 seconds below take the clock past it.
  energy(7, R"("nextPointRestoredInSec": 10, "isInfinite": false, "infiniteInSec": null)");
  Game.Run(32);
  EXPECT_FALSE(sign->Owner().IsActive());
  EXPECT_EQ(Shows("Energy"), "7");
  // Passes the 10 seconds to the next point. The server would still answer 7, so the 8 comes from
  // `RecalculateLocalData`.
  Game.Run(12);
  EXPECT_EQ(Shows("Energy"), "8");
}

}  // namespace legacy
