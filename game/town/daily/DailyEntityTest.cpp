/*
 * Runs the daily programme against a faked server, with plain commands and properties in place of
 * the town. The tests switch the HUD, the subscription and the server's answer, let time pass with
 * Game.Run, and then look at how many requests were sent, what the status says and which sources
 * had the web page opened. The order of these steps is the scenario.
 */
#include "engine/test/FakeTransport.h"
#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/town/daily/DailyConfig.h"
#include "game/town/daily/DailyEntity.h"
#include "game/town/gameevents/GameEventsEntity.h"
#include "game/town/map/views/DailyMapView.h"

namespace town {

namespace {

using testing::ElementsAre;
using Source = DailyEntity::Source;

struct DailyProgramme : testing::Test {
  DailyProgramme() {
    AnswerStatus(true);
    auto config = New<DailyConfig>();
    config->TestingHost = "https://test.example";
    // One command stands for both of these inputs, since no test executes either.
    auto never = New<Command<Source>>();
    AddTo(Game, Web->Subscribe([this](Source source, const std::string&) { Opened.push_back(source); }));
    AddTo(Game, New<DailyEntity>({{config, host::ApiEnvironment::test, "token"},
                                  New<analytics::RecordedAnalytics>(),
                                  {},
                                  Click,
                                  OpenDaily,
                                  OpenGifts,
                                  never,
                                  never,
                                  Web,
                                  Status,
                                  IsHudIdle,
                                  IsSubscriber,
                                  Queue}));
    Queue->Run();
  }

  void AnswerStatus(bool isEnabled, int httpStatus = 200) {
    // The doubled braces come out as single ones and a bool is written as true or false, so the
    // body is valid JSON such as {"dailyEnabled": true}.
    Servers->Answer("https://test.example/glintraometer/v2/user/status",
                    fmt::format(R"({{"dailyEnabled": {}}})", isEnabled), httpStatus);
  }
  bool IsEnabled() const { return Status->Value().DailyEnabled; }

  std::vector<Source> Opened;
  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Ref<Command<ClickInteraction>> Click = New<Command<ClickInteraction>>();
  Ref<Command<Source>> OpenDaily = New<Command<Source>>(), OpenGifts = New<Command<Source>>();
  Ref<Command<Source, std::string>> Web = New<Command<Source, std::string>>();
  Ref<Property<data::GlintraDailyInfo>> Status = New<Property<data::GlintraDailyInfo>>();
  Ref<Property<bool>> IsHudIdle = New<Property<bool>>(false), IsSubscriber = New<Property<bool>>(false);
  Ref<GameEventsEntity> Queue = AddTo(Game, New<GameEventsEntity>());
};

}  // namespace

TEST_F(DailyProgramme, IsAskedWhileTheHudIsThereAndIsOffWhileItFails) {
  // Asked for before the HUD is there, this opens nothing, then or later: the list below holds
  // just the two later requests.
  OpenGifts->Execute(Source::HudDailyButton);
  Game.Run(1);
  EXPECT_EQ(Servers->Count(), 0);
  IsHudIdle->Set(true);
  Game.Run(12);
  EXPECT_EQ(Servers->Count(), 5);

  // The body still says enabled, so it is the HTTP status alone that has to count as a failure.
  AnswerStatus(true, 500);
  // A click that carries no data opens nothing, whereas the next one, on the daily view, does.
  Click->Execute({});
  Click->Execute({.Data = Game.Blank<map::DailyMapView>()});
  OpenGifts->Execute(Source::HudDailyButton);
  // The host takes a moment to cover the HUD.
  Game.Run(0.5f);
  IsHudIdle->Set(false);
  Game.Run(9);
  EXPECT_THAT(Opened, ElementsAre(Source::MapDailyBuilding, Source::HudDailyButton));
  EXPECT_EQ(Servers->Count(), 5) << "The player is still on the page";
  IsHudIdle->Set(true);
  Game.Run(30);
  EXPECT_FALSE(IsEnabled());
  // The programme is off here, so this request is dropped, not kept: the size is still two after
  // the service has recovered.
  OpenGifts->Execute(Source::HudDailyButton);
  AnswerStatus(true);
  Game.Run(60);
  EXPECT_TRUE(IsEnabled());
  EXPECT_EQ(Opened.size(), 2u);
}

TEST_F(DailyProgramme, ComesWithTheSubscription) {
  AnswerStatus(false);
  IsHudIdle->Set(true);
  Game.Run(20);
  EXPECT_FALSE(IsEnabled());
  AnswerStatus(true);
  IsSubscriber->Set(true);
  Game.Run(1);
  EXPECT_TRUE(IsEnabled());
}

// Links are followed as soon as the HUD is there, and the service is asked from then on.
TEST_F(DailyProgramme, IsOpenedByALinkThatStartsTheGame) {
  IsHudIdle->Set(true);
  OpenDaily->Execute(Source::Deeplink);
  Game.Run(5);
  EXPECT_THAT(Opened, ElementsAre(Source::Deeplink));
}

TEST_F(DailyProgramme, ForgetsALinkWhoseFirstAnswerFails) {
  AnswerStatus(true, 500);
  IsHudIdle->Set(true);
  OpenDaily->Execute(Source::Deeplink);
  Game.Run(1);
  AnswerStatus(true);
  // A minute is enough to be asked again, yet the good answer doesn't revive the link.
  Game.Run(60);
  EXPECT_TRUE(IsEnabled());
  EXPECT_THAT(Opened, testing::IsEmpty());
}

TEST_F(DailyProgramme, CallsNobodyAwayWhoHasGoneOnSinceTheirLink) {
  // The request is held back until it is answered by hand below, which leaves time for the HUD to
  // go away in between.
  Servers->Stall("status");
  IsHudIdle->Set(true);
  OpenDaily->Execute(Source::Deeplink);
  Game.Run(1);
  IsHudIdle->Set(false);
  Servers->Requests.at(0)->Answer({.Body = R"({"dailyEnabled": true})"});
  Game.Run(1);
  EXPECT_TRUE(IsEnabled());
  IsHudIdle->Set(true);
  Game.Run(5);
  EXPECT_THAT(Opened, testing::IsEmpty());
}

}  // namespace town
