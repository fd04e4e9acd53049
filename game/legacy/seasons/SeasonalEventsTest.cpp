/*
 * Runs the controller and its monitor together against a scripted backend and a clock that the
 * tests move. A test usually turns the toggle on, announces a list and looks at which seasons are
 * shown. Season takes the begin and end in hours from now, and the second argument of Announce
 * puts the backend's clock ahead by that many seconds.
 */
#include "engine/files/Preferences.h"
#include "game/api/errors/ErrorHandler.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/seasons/UnseenRewards.h"
#include "game/legacy/seasons/test/SeasonsFixture.h"

namespace legacy {

using namespace std::chrono_literals;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

using SeasonalEventsTest = SeasonsFixture;

}  // namespace

TEST_F(SeasonalEventsTest, TheListIsAskedForWhenAllIsKnownAndTheTownComesBack) {
  // Counts the list requests that go out during the change itself, without a frame in between.
  auto asks = [this](auto change) {
    int before = Servers->Count("main");
    change();
    return Servers->Count("main") - before;
  };
  // One condition is met after the other. With the toggle on the player is still missing, then the
  // town; a failed load doesn't count, and the first good one sends the request.
  UserId->Set("");
  EXPECT_EQ(asks([&] { IsEnabled->Set(true); }), 0);
  EXPECT_EQ(asks([&] { UserId->Set("ann"); }), 0);
  Game.ExpectError("tovnik load failed");
  EXPECT_EQ(asks([&] { TovnikLoaded->Execute(false); }), 0);
  EXPECT_EQ(asks([&] { TovnikLoaded->Execute(true); }), 1);
  // The monitor takes the town as loaded once and for all, so a second report asks for nothing.
  EXPECT_EQ(asks([&] { TovnikLoaded->Execute(true); }), 0);
  // The first time the scene stands is skipped, as the town load has already asked; the second is
  // a return to the town.
  for (int times : {0, 1}) {
    EXPECT_EQ(asks([&] { IsSceneLoaded->Set(true); }), times);
    IsSceneLoaded->Set(false);
  }
  IsEnabled->Set(false);
  EXPECT_EQ(asks([&] { Update->Execute(); }), 0);
  EXPECT_EQ(asks([&] { IsEnabled->Set(true); }), 1);
}

TEST_F(SeasonalEventsTest, AFreshListLeavesWhatIsStillAnnounced) {
  IsEnabled->Set(true);
  // The landing of "x" is none that this town has something for, so it is left out. "trade" has no
  // targets and is added at once, while the others wait for their landings.
  Announce(
      {Season("b", -1, 5), Season("a", -2, 5), Season("trade", -1, 9, "trader", false), Season("x", -1, 5, "river")});
  EXPECT_THAT(Shown(), testing::UnorderedElementsAre("a", "b", "trade"));
  EXPECT_EQ(First().SeasonalBusinessId, "trade") << "There is nothing to wait for";
  EXPECT_FALSE(First().EventState);
  std::vector<std::string> changes;
  auto note = [&](int, const SeasonalEventCtx& season) { changes.push_back(season.SeasonalBusinessId); };
  AddTo(Game, Seasons->SeasonalCtxColl()->Added().Subscribe(note));
  AddTo(Game, Seasons->SeasonalCtxColl()->Removed().Subscribe(note));

  int landings = Servers->Count("a/landing");
  // Only "b" is missing, so it alone is removed. "a" is announced unchanged and keeps its place,
  // though its landing is asked for again.
  Announce({Season("a", -2, 5), Season("trade", -1, 9, "trader", false)});
  EXPECT_THAT(changes, ElementsAre("b"));
  EXPECT_EQ(Servers->Count("a/landing"), landings + 1) << "Its targets are renewed";
  EXPECT_TRUE(Seasons->Monitor()->LastDataProcessResult()->Value());

  // A refused list changes the result flag but none of the seasons.
  Servers->Answer("seasonal-events/main", "", 404);
  Update->Execute();
  Game.Run(0.1f);
  EXPECT_FALSE(Seasons->Monitor()->LastDataProcessResult()->Value());
  EXPECT_THAT(changes, ElementsAre("b"));

  // An empty id is no change of player, so both seasons stay. Another id clears them before a new
  // list has come.
  UserId->Set("");
  EXPECT_EQ(Shown().size(), 2);
  UserId->Set("ben");
  EXPECT_THAT(Shown(), IsEmpty());
}

TEST_F(SeasonalEventsTest, WhatTheLastPlayerStillWaitsForDoesntHoldUpTheNext) {
  IsEnabled->Set(true);
  // With 1 the first target is reached but unpaid, so loading sends a finish request; with 2 it is
  // paid and the second is current.
  auto reach = [this](int target) {
    AnswerLanding("a",
                  Landing("cabbo", target,
                          {Target(1, target > 1 ? "REWARD_COLLECTED" : "PROGRESS_REACHED"), Target(2, "IN_PROGRESS")}));
    Announce({Season("a", -1, 5)});
  };
  // Leaves the payment for ann open, so that her season is still within its five seconds of
  // waiting when the player changes.
  Servers->Stall("levels/1/finish");
  reach(1);
  auto late = Servers->Requests.back();
  EXPECT_THAT(Shown(), IsEmpty());

  // Stored for ben alone: he has already seen the reward of the first target.
  The<Preferences>().Set("SeasonalEventObtainRewardsPref_a|ben", 1);
  UserId->Set("ben");
  reach(2);
  EXPECT_THAT(Shown(), ElementsAre("a"));
  // The answer belongs to ann's season, whose data is gone, and must not mark anything for ben.
  late->Answer({.Status = 500});
  Game.Run(0.1f);
  EXPECT_FALSE(UnseenRewards(*First().EventState, "ben").HasAny()) << "He has seen it";
}

TEST_F(SeasonalEventsTest, ItsButtonTellsOfARewardThatThePlayerHasntSeen) {
  IsEnabled->Set(true);
  // Announces the season of that game alone, so First() is the one that is asked about.
  auto isMarked = [this](const std::string& game, const std::string& status) {
    AnswerLanding(game, Landing(game, 1, {Target(1, status), Target(2, "IN_PROGRESS")}));
    Announce({Season(game, -1, 5, game)});
    return First().IsShowNotification->Value();
  };
  EXPECT_FALSE(isMarked("cabbo", "IN_PROGRESS"));
  EXPECT_TRUE(isMarked("cabbo", "REWARD_COLLECTED"));
  EXPECT_FALSE(isMarked("puzzle_story", "REWARD_COLLECTED")) << "There it is for pieces";
}

TEST_F(SeasonalEventsTest, WhatAnOutageHasRefusedComesAfterItAndNobodyIsTold) {
  int errors = 0;
  AddTo(Game, The<api::ErrorHandler>().ErrorReceived().Subscribe([&] { ++errors; }));
  IsEnabled->Set(true);
  // In the order in which they are needed: the list, then the landing, then the payment.
  const std::pair<const char*, Json> answers[] = {
      {"seasonal-events/main", {{"currentTimestamp", Now()}, {"events", {Season("a", -1, 5)}}}},
      {"a/landing", Landing("cabbo", 1, {Target(1, "PROGRESS_REACHED"), Target(2, "UNAVAILABLE")})},
      {"a/levels/1/finish", {{"statuses", {{"currentLevelStatus", "REWARD_COLLECTED"}}}}},
  };
  for (auto& [route, answer] : answers) Servers->Answer(route, "", 500);
  // Each update replaces the one before, whose request must then stop repeating; otherwise five
  // would go on side by side and pass the bound below.
  for (int update = 0; update < 5; ++update) Update->Execute();
  // Each round lets the season get one step further, to where the next route still refuses.
  for (auto& [route, answer] : answers) {
    Game.Run(5);
    EXPECT_THAT(Shown(), IsEmpty()) << route;
    Servers->Answer(route, ToText(answer));
  }
  EXPECT_LT(Servers->Count("main"), 20) << "Only the last update goes on";
  // Leaves time for the next repetition of the payment request to get its good answer.
  Game.Run(15);
  EXPECT_THAT(Shown(), ElementsAre("a"));
  EXPECT_EQ(errors, 0);
}

TEST_F(SeasonalEventsTest, ASeasonIsThereThoughTheBackendDoesntPayForIt) {
  IsEnabled->Set(true);
  AnswerLanding("a", Landing("cabbo", 1, {Target(1, "PROGRESS_REACHED"), Target(2, "UNAVAILABLE")}));
  Servers->Answer("a/levels/1/finish", "", 500);
  Announce({Season("a", -1, 5)});
  // Longer than the five seconds that Load waits for a payment, so the season appears without it.
  Game.Run(10);
  ASSERT_THAT(Shown(), ElementsAre("a"));
  EXPECT_FALSE(First().IsShowNotification->Value());
  // The payment is still being tried. Once it succeeds, Load marks the rewards a second time, and
  // that sets the notification.
  Servers->Answer("a/levels/1/finish", R"({"statuses": {"currentLevelStatus": "REWARD_COLLECTED"}})");
  Game.Run(15);
  EXPECT_TRUE(First().IsShowNotification->Value());
}

TEST_F(SeasonalEventsTest, ASeasonWithoutItsTargetsWaitsForThem) {
  IsEnabled->Set(true);
  AnswerLanding("a", {}, 500);
  Announce({Season("a", -1, 5)});
  EXPECT_THAT(Shown(), IsEmpty());
  // The monitor knows the season from the list; only the controller holds it back until its
  // landing comes.
  EXPECT_TRUE(Seasons->HasSeasonalEvent("a"));

  // The landing comes only when the season has gone.
  Servers->Stall("a/landing");
  Announce({Season("a", -1, 5)});
  auto late = Servers->Requests.back();
  // Removes the season while its Load still waits for the landing, so the late answer must not add
  // it.
  Announce({});
  late->Answer({.Body = ToText(Landing("cabbo", 1, {Target(1, "IN_PROGRESS")}))});
  Game.Run(0.1f);
  EXPECT_THAT(Shown(), IsEmpty());

  AnswerLanding("a", Landing("cabbo", 1, {Target(1, "IN_PROGRESS")}));
  Announce({Season("a", -1, 5)});
  EXPECT_THAT(Shown(), ElementsAre("a"));
}

TEST_F(SeasonalEventsTest, ASeasonOpensAndClosesByTheBackendsClock) {
  IsEnabled->Set(true);
  // It begins in 2 hours, but the backend is 1 hour ahead, which leaves 1 hour.
  Announce({Season("a", 2, 75)}, 3600);
  EXPECT_FALSE(First().IsEventAvailable->Value());
  EXPECT_FALSE(First().EventState->IsDataReady()->Value());
  auto hours = core::Localize("{@ui_hours_short}").ToString(), days = core::Localize("{@ui_days_short}").ToString();
  EXPECT_EQ(First().TimeText->Value(), "1" + hours);

  Game.Frame(3600);
  Game.Run(1);
  EXPECT_TRUE(First().IsEventAvailable->Value());
  EXPECT_TRUE(First().EventState->IsDataReady()->Value());
  // The season lasts from hour 2 to hour 75, so 73 hours. About a second has passed since its
  // start, which leaves 72 whole hours, or 3 days with no hours part.
  EXPECT_EQ(First().TimeText->Value(), "3" + days);
  // The time is counted from the backend's timestamp and the running clock, so jumps of the
  // device's calendar in either direction must not close the season.
  for (auto wrong : {72h, -144h, 72h}) {
    The<Calendar>().Jump(wrong);
    Game.Run(1);
    EXPECT_TRUE(First().IsEventAvailable->Value()) << "The player has set their clock";
  }
  // About 1.5 of the 73 hours are left, rounded down to 1; the next 1.5 hours pass the end.
  Game.Frame(71.5f * 3600);
  EXPECT_EQ(First().TimeText->Value(), "1" + hours);
  Game.Frame(1.5f * 3600);
  Game.Run(1);
  EXPECT_FALSE(First().IsEventAvailable->Value());
}

TEST_F(SeasonalEventsTest, AFreshListTellsTheTimeAnew) {
  IsEnabled->Set(true);
  // Built once, so both lists carry an equal season and its data is kept. Only the lead changes: 3
  // hours ahead is past a begin that is 2 hours away.
  auto season = Season("a", 2, 75);
  Announce({season});
  EXPECT_FALSE(First().IsEventAvailable->Value());
  // The device has slept, and its clock with it.
  Announce({season}, 3 * 3600);
  EXPECT_TRUE(First().IsEventAvailable->Value());
}

TEST_F(SeasonalEventsTest, OneSpecialSeasonIsJoinedBeforeAnyIsShown) {
  IsEnabled->Set(true);
  std::vector<Json> special = {Season("sale", -1, 5, "blackfriday"), Season("a", -1, 5)};
  // Joining fails, and the list is taken over only after it, so even "a" stays unknown.
  AnswerLanding("sale", {}, 500);
  Announce(special);
  EXPECT_FALSE(Seasons->HasSeasonalEvent("a"));
  AnswerLanding("sale", Landing("blackfriday", 1, {Target(1, "IN_PROGRESS")}));
  Announce(special);
  // One for each of the two lists: the refused attempt and the one that succeeded.
  EXPECT_EQ(std::ranges::count(Servers->Requests, HttpMethod::Post, [](auto& line) { return line->Request().Method; }),
            2);
  EXPECT_EQ(Shown().size(), 2);

  Game.ExpectError("announced twice");
  // The first "a" is in place before the second is refused, so it stays shown. The result flag was
  // cleared when the update began and isn't set again after the throw.
  Announce({Season("a", -1, 5), Season("a", -1, 5)});
  EXPECT_THAT(Shown(), ElementsAre("a"));
  EXPECT_FALSE(Seasons->Monitor()->LastDataProcessResult()->Value());
}

TEST_F(SeasonalEventsTest, WhoseGameWasLeftOrWonIsRemembered) {
  auto& actions = *Seasons->MiniGamesActions;
  actions.EventPassed->Execute({"a", {.Resources = 70}});
  EXPECT_EQ(Seasons->LastGamePassedEventId, "a");
  EXPECT_EQ(Seasons->LastGamePassedRewardData.Resources, 70);
  actions.QuitGame->Execute("b");
  EXPECT_EQ(Seasons->LastGameQuitedEventId, "b");
  // A game that belongs to no season must come through as nullopt and not as the empty id, which
  // stands for a game begun since.
  actions.QuitGame->Execute(std::nullopt);
  EXPECT_EQ(Seasons->LastGameQuitedEventId, std::nullopt);
}

TEST_F(SeasonalEventsTest, OfSpecialSeasonsTheOneThatIsNamedFirstIsJoined) {
  IsEnabled->Set(true);
  AnswerLanding("spring", Landing("springevent-tradory", 1, {Target(1, "IN_PROGRESS")}));
  // "sale" begins an hour earlier but is named second. The choice follows the backend's order and
  // not the sorted one, and just one season is joined for a list.
  Announce({Season("spring", -1, 5, "springevent-tradory"), Season("sale", -2, 5, "blackfriday")});
  std::vector<std::string> joined;
  for (auto& line : Servers->Requests) {
    if (line->Request().Method == HttpMethod::Post) joined.push_back(line->Request().Url);
  }
  EXPECT_THAT(joined, ElementsAre(testing::EndsWith("spring/landing")));
}

}  // namespace legacy
