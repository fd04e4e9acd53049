/*
 * Plays the present lessons through a small graph of menu states. The fixture registers the
 * lessons' screens as states and gives the events a time condition that a test switches with
 * `IsNow`. The tests run an event, press the buttons on its screens, and compare the menus' state,
 * the event's state and the saved pref. The last two are checked apart, because an event can
 * complete without its lesson counting as seen.
 */
#include "engine/text/Text.h"
#include "game/api/player/UserParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/events/GameEventsPrefs.h"
#include "game/legacy/events/presents/TovnikRewardGlintraPointsOnboardEvent.h"
#include "game/legacy/events/presents/TovnikRewardOnboardEvent.h"
#include "game/legacy/events/presents/TovnikRewardOnboardingView.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/MainScreenStates.h"
#include "game/legacy/menus/test/TownMenus.h"

namespace legacy {

namespace {

struct PresentsLessonsTest : api::ApiFixture {
  PresentsLessonsTest() {
    Menus.AddState<MainScreenShowState>("main_screen_show");
    // An empty `next` means that the button ends the lesson, and the menus go back to the main
    // screen. Only the second of the two points screens isn't a first one.
    auto add = [&](const char* state, const char* screen, const char* next, bool isFirst) {
      Menus.AddState<TovnikRewardOnboardingState>(
          state, {{"ScreenTemplate", screen}, {"NextState", next}, {"IsFirst", isFirst}});
    };
    add("main_to_tovnik_reward_onboarding", "legacy/events/presents/Found", "", true);
    add("main_to_tovnik_reward_earn_points", "legacy/events/presents/EarnPoints", "tovnik_reward_earn_to_spend_points",
        true);
    add("tovnik_reward_earn_to_spend_points", "legacy/events/presents/SpendPoints", "", false);
  }

  // Settles the menus after the tap, so that a test can check their state right away.
  void Press(std::string_view screen) {
    auto view = TheScreen<TovnikRewardOnboardingView>(screen);
    Menus.Tap(*view->GetTransform().Find("Page/Content/Primary"));
    Menus.Settle();
  }
  // Captures the property and not its value, so that an event sees each later `Set`.
  OnboardEvent::Ctx Time() const {
    return {.IsWanted = [isNow = IsNow] { return isNow->Value(); }, .Changed = IsNow->Changes()};
  }

  Ref<Property<bool>> IsNow = New<Property<bool>>(false);
  TownMenus Menus{Game,
                  "main_screen_idle - main_to_tovnik_reward_onboarding - main_screen_show - main_screen_idle - "
                  "main_to_tovnik_reward_earn_points - tovnik_reward_earn_to_spend_points - main_screen_show"};
};

}  // namespace

TEST_F(PresentsLessonsTest, ThePlayerIsShownAPresentAndThenLeftAlone) {
  int shown = 0;
  auto closed = AddTo(Game, New<Command<>>());
  AddTo(Game, closed->Subscribe([&] { ++shown; }));
  auto event = AddTo(Game, New<TovnikRewardOnboardEvent>(Time(), closed));
  IsNow->Set(true);
  ASSERT_EQ(event->State()->Value(), EventState::Ready);
  event->Run();
  Menus.Settle();
  EXPECT_EQ(Menus.State(), "main_to_tovnik_reward_onboarding");
  // The command belongs to the closing of the present, not to its appearance.
  EXPECT_EQ(shown, 0);

  Press("legacy/events/presents/Found");
  EXPECT_EQ(Menus.State(), "main_screen_idle");
  // Game time must run at its normal speed again once the screen is closed.
  EXPECT_EQ(The<core::TimeScaler>().TimeScale(), 1);
  EXPECT_EQ(shown, 1);
  EXPECT_EQ(event->State()->Value(), EventState::Running) << "nothing else comes in between";
  EXPECT_EQ(GetEventPref(EventPrefKeys::RewardOnboard), EventState::Idle) << "who leaves now sees it again";
  // The event completes some time after the press, and these 2.2 seconds are enough for it. The
  // pref is saved by then, not at the press.
  Game.Run(2.2f);
  EXPECT_EQ(event->State()->Value(), EventState::Completed);
  EXPECT_EQ(GetEventPref(EventPrefKeys::RewardOnboard), EventState::Completed);
}

TEST_F(PresentsLessonsTest, OneThatCannotBeShownComesAnotherTime) {
  auto event = AddTo(Game, New<TovnikRewardOnboardEvent>(Time(), AddTo(Game, New<Command<>>())));
  // From this state the graph has no direct step to the present's screen. The event must complete
  // all the same, but leave the pref at `Idle`.
  Menus.GoTo("main_to_tovnik_reward_earn_points");
  event->Run();
  EXPECT_EQ(event->State()->Value(), EventState::Completed);
  EXPECT_EQ(GetEventPref(EventPrefKeys::RewardOnboard), EventState::Idle);
}

// On 11 June 2025, in the morning.
TEST_F(PresentsLessonsTest, OfPointsOnlyThoseHearWhoAreMeant) {
  // `Level` is the lowest level that the config admits. `Says` is the text expected beside the
  // offer, and is empty where the player must not get one.
  struct Case {
    const char *Begin, *End;
    const char* Country;
    int Level;
    std::string Says;
  };
  // The player is from KZ and at level 3. In the first three cases the dates share month and year,
  // then only the year, then neither. Each of the others fails for one reason: not yet begun,
  // already over, another country, level 4 wanted, and 13 as an hour, which the parser refuses.
  const Case cases[] = {
      {"06/01/2025 12:00:00", "06/30/2025 11:59:59", "KZ", 3, "From 1 to 30 June 2025"},
      {"05/20/2025 12:00:00", "07/05/2025 11:59:59", "kz", 0, "From 20 May to 5 July 2025"},
      {"12/20/2024 12:00:00", "01/05/2026 11:59:59", "KZ", 3, "From 20 December 2024 to 5 January 2026"},
      {"06/12/2025 12:00:00", "06/30/2025 11:59:59", "KZ", 3, ""},
      {"06/01/2025 12:00:00", "06/11/2025 09:00:00", "KZ", 3, ""},
      {"06/01/2025 12:00:00", "06/30/2025 11:59:59", "FR", 3, ""},
      {"06/01/2025 12:00:00", "06/30/2025 11:59:59", "KZ", 4, ""},
      {"06/01/2025 13:00:00", "06/30/2025 11:59:59", "KZ", 3, ""},
  };
  The<api::ApiData>().Get<api::UserParser>()->SetData({.UserId = "7", .Country = "KZ"}, true);
  auto level = New<Property<int>>(3);
  for (auto& [begin, end, country, lowest, says] : cases) {
    Servers->Answer("Production/tovnikRewardGlintraPointsOnboardingConfig.json",
                    ToText({{"lowerTimeBoundUtc", begin},
                            {"upperTimeBoundUtc", end},
                            {"countries", Json::array({country})},
                            {"userLevel", lowest}}));
    // Set back first, so that `true` below is a change, which is what makes the new event load its
    // config.
    IsNow->Set(false);
    auto event = AddTo(Game, New<TovnikRewardGlintraPointsOnboardEvent>(
                                 TovnikRewardGlintraPointsOnboardEvent::Ctx{.Time = Time(), .UserLevel = level}));
    IsNow->Set(true);
    // The config arrives asynchronously, so the event needs some frames before it can be ready.
    Game.Run(0.5f);
    bool isMeant = event->State()->Value() == EventState::Ready;
    EXPECT_EQ(isMeant, !says.empty()) << begin << " " << end << " " << country << " " << lowest;
    if (isMeant) {
      event->Run();
      Menus.Settle();
      auto& screen = TheScreen<TovnikRewardOnboardingView>("legacy/events/presents/EarnPoints")->GetTransform();
      EXPECT_EQ(screen.Find("Page/Content/Plate/Dates")->Owner().GetComponent<Text>()->GetText(), says);
      Press("legacy/events/presents/EarnPoints");
      EXPECT_EQ(Menus.State(), "tovnik_reward_earn_to_spend_points");
      // Seeing the first screen alone doesn't count; the pref is saved after the second.
      EXPECT_EQ(GetEventPref(EventPrefKeys::RewardGlintraPointsOnboard), EventState::Idle);
      Press("legacy/events/presents/SpendPoints");
      EXPECT_EQ(Menus.State(), "main_screen_idle");
      EXPECT_EQ(event->State()->Value(), EventState::Completed);
      EXPECT_EQ(GetEventPref(EventPrefKeys::RewardGlintraPointsOnboard), EventState::Completed);
      // The next case that is meant expects `Idle` again after its first screen.
      SetEventPref(EventPrefKeys::RewardGlintraPointsOnboard, EventState::Idle);
    }
    // Otherwise this event would go on hearing `IsNow` and take part in the next case.
    event->Dispose();
  }
  // Comes from the last case, whose begin has the hour 13.
  Game.ExpectError("failed to parse dates: [06/01/2025 13:00:00] [06/30/2025 11:59:59]");
}

}  // namespace legacy
