#include "engine/test/FakeTransport.h"
#include "engine/test/TestGame.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/town/daily/DailyConfig.h"
#include "game/town/daily/DailyEntity.h"
#include "game/town/map/views/DailyMapView.h"

namespace town {

TEST(DailyProgramme, IsAskedWhileTheHudIsThereAndIsOffWhenItFails) {
  using Source = DailyEntity::Source;
  std::vector<Source> opened;
  TestGame game;
  auto servers = New<FakeTransport>();
  servers->Answer("https://test.example/glintraometer/v2/user/status", R"({"dailyEnabled": true})");
  auto config = New<DailyConfig>();
  config->TestingHost = "https://test.example";
  auto click = New<Command<ClickInteraction>>();
  auto openGifts = New<Command<Source>>(), never = New<Command<Source>>();
  auto web = New<Command<Source, std::string>>();
  auto status = New<Property<data::GlintraDailyInfo>>();
  auto isHudActive = New<Property<bool>>(false);
  AddTo(game, web->Subscribe([&](Source source, const std::string&) { opened.push_back(source); }));
  AddTo(game, New<DailyEntity>({{config, host::ApiEnvironment::test, "token"},
                                New<analytics::RecordedAnalytics>(),
                                {},
                                click,
                                never,
                                openGifts,
                                never,
                                never,
                                web,
                                status,
                                isHudActive}));

  game.Run(1);
  openGifts->Execute(Source::Deeplink);
  EXPECT_EQ(servers->Count(), 0);
  isHudActive->Set(true);
  game.Run(12);
  EXPECT_EQ(servers->Count(), 5);

  servers->Answer("status", R"({"dailyEnabled": true})", 500);
  click->Execute({});
  click->Execute({.Data = game.Blank<map::DailyMapView>()});
  openGifts->Execute(Source::HudDailyButton);
  // The host takes a moment to cover the HUD.
  game.Run(0.5f);
  isHudActive->Set(false);
  game.Run(9);
  EXPECT_THAT(opened, testing::ElementsAre(Source::MapDailyBuilding, Source::HudDailyButton));
  EXPECT_EQ(servers->Count(), 5) << "The player is still on the page";
  isHudActive->Set(true);
  game.Run(0.5f);
  EXPECT_FALSE(status->Value().DailyEnabled);
}

TEST(DailyPage, DISABLED_IsOpenedByALinkThatStartsTheGame) {
  using Source = DailyEntity::Source;
  std::vector<Source> opened;
  TestGame game;
  auto servers = New<FakeTransport>();
  servers->Answer("https://test.example/glintraometer/v2/user/status", R"({"dailyEnabled": true})");
  auto config = New<DailyConfig>();
  config->TestingHost = "https://test.example";
  auto openDaily = New<Command<Source>>(), never = New<Command<Source>>();
  auto web = New<Command<Source, std::string>>();
  auto isHudActive = New<Property<bool>>(false);
  AddTo(game, web->Subscribe([&](Source source, const std::string&) { opened.push_back(source); }));
  AddTo(game, New<DailyEntity>({{config, host::ApiEnvironment::test, "token"},
                                New<analytics::RecordedAnalytics>(),
                                {},
                                New<Command<ClickInteraction>>(),
                                openDaily,
                                never,
                                never,
                                never,
                                web,
                                New<Property<data::GlintraDailyInfo>>(),
                                isHudActive}));
  game.Run(1);
  // Links are followed as soon as the HUD is there, and the service is asked from then on.
  isHudActive->Set(true);
  openDaily->Execute(Source::Deeplink);
  game.Run(5);
  EXPECT_THAT(opened, testing::ElementsAre(Source::Deeplink));
}

}  // namespace town
