/*
 * Runs the whole HUD on the fixture's game and checks what the player would see and reach. A
 * typical test calls OpenHud, changes properties or executes commands, lets frames or seconds
 * pass, and looks at the views, the list of opened screens or the calls to host and backend. What
 * has to be there from the start is set before OpenHud. The tests move the time themselves through
 * Game, which makes exact amounts possible.
 */
#include <fmt/chrono.h>

#include "engine/frame/Calendar.h"
#include "engine/test/FakeTransport.h"
#include "engine/text/StringTables.h"
#include "engine/text/Text.h"
#include "game/config/features/FeatureNames.h"
#include "game/core/view/RoundedFiller.h"
#include "game/network/http/ServerTime.h"
#include "game/town/hud/buttons/HudDailyUiView.h"
#include "game/town/hud/buttons/HudMissionsUiEntity.h"
#include "game/town/hud/buttons/HudUniversalUiEntity.h"
#include "game/town/hud/buttons/HudUserProfileUiView.h"
#include "game/town/hud/test/HudFixture.h"
#include "game/town/plaque/IGlintraPlaque.h"
#include "game/town/resources/currencies/CurrenciesWidgetUiView.h"
#include "game/town/resources/energy/EnergyWidgetUiView.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/text/DynamicTextView.h"

namespace town {

namespace {

using namespace std::chrono_literals;
using namespace UiWidgetIds;
using data::RewardType;
using testing::ElementsAre;

using TownHud = HudFixture;

bool IsThere(const Ref<Component>& part) { return part->Owner().IsActiveInScene(); }

TEST_F(TownHud, AButtonComesWithItsReasonAndLeadsToItsScreen) {
  OpenHud();
  std::vector<Ref<HudButtonUiView>> buttons{View->Shop,       View->Missions, View->MiniGames,
                                            View->Promocodes, View->Daily,    View->Moments};
  // Not enough for the moments button, whose feature is still off; so the last three, promo codes,
  // daily and moments, stay away.
  IsSubscriber->Set(true);
  for (auto& view : std::span(buttons).last(3)) EXPECT_FALSE(IsThere(view->Button)) << view->Owner().Name();

  HasActivePromocodes->Set(true);
  DailyStatus->Set({.DailyEnabled = true});
  SetToggle(config::FeatureNames::DailyMoments, true);
  Game.Frame();
  for (auto& view : buttons) Ui.Tap(*view->Button);
  Ui.Tap(*View->UserProfile->Button);
  Ui.Tap(*Find<CurrenciesWidgetUiView>()->ShowCurrenciesInfoButton);

  EXPECT_THAT(Opened,
              ElementsAre("shop", "missions", "minigames", "promocodes", "daily", "moments", "profile", "currencies"));
  // Eight taps, but seven reports: the currencies strip is not among the buttons that the HUD
  // reports.
  EXPECT_EQ(Reports("main_widget_show"), 7);
  EXPECT_EQ(Reports("main_widget_click"), 7);
}

TEST_F(TownHud, AsksForThePlayersPictureUntilItHasCome) {
  int asked = 0;
  Ctx.GetAvatarTextureAsync = [&] { return ++asked, Task<Ref<Texture>>::Done(nullptr); };
  OpenHud();
  int before = asked;
  Ui.Root->Route({{Background}});
  ShowHud->Execute();
  EXPECT_GT(asked, before);
}

TEST_F(TownHud, APlaceThatGoesWhileItsButtonSlidesDoesNotHoldUpTheRouter) {
  DailyStatus->Set({.DailyEnabled = true});
  OpenHud();
  Ui.Root->Route(RouteState{{HudMain}});
  Game.Frame();
  // Takes the slot away one frame after its button began to hide. The router must get its answer
  // all the same, or a lock would stay open.
  DailyStatus->Set({});
  Game.Run(1);
  EXPECT_THAT(Ui.Shown(), ElementsAre(HudMain));
  EXPECT_EQ(Ui.OpenLocks(), 0);
}

TEST_F(TownHud, ACustomStateIsForOneOpeningAndHighlightsEndWithTheirButtons) {
  OpenHud();
  auto isLifted = [&](const Ref<Component>& view) {
    return view->GetTransform().IsWithin(View->HighlightedLayout->GetTransform());
  };
  Vec3 place = View->Shop->GetTransform().Position();
  Highlight->Execute(HudShop, true);
  Highlight->Execute(HudMissions, true);
  Game.Frame();
  EXPECT_TRUE(isLifted(View->Missions));
  EXPECT_TRUE(View->Shop->Highlight->IsActive());
  EXPECT_EQ(View->Shop->GetTransform().Position(), place);

  SetCustomState->Execute({{HudMain, HudShop}});
  ShowHud->Execute();
  Ui.Settle();
  // This button is not in the current route, so it is not lifted. The highlight of the missions
  // ended when their button left, while the shop stayed and keeps its own.
  Highlight->Execute(HudMiniGames, true);
  EXPECT_THAT(Ui.Shown(), ElementsAre(HudMain, HudShop));
  EXPECT_TRUE(isLifted(View->Shop));
  EXPECT_FALSE(isLifted(View->Missions) || isLifted(View->MiniGames));

  ShowHud->Execute();
  Ui.Settle();
  EXPECT_EQ(Ui.Shown(), HudWidgets());
}

TEST_F(TownHud, MissionsToClaimWinOverNewOnes) {
  OpenHud();
  EXPECT_FALSE(View->Missions->Count->IsActive());
  MissionsCount->Set(3);
  HasNewMissions->Set(true);
  EXPECT_TRUE(View->Missions->Count->IsActive() && View->Missions->NewMarker->IsActive());
  // HasNewMissions is still true here: the star displaces the marker instead of joining it.
  HasCompletedMissions->Set(true);
  EXPECT_TRUE(View->Missions->Star->IsActive());
  EXPECT_FALSE(View->Missions->NewMarker->IsActive());
}

TEST_F(TownHud, TheRingFillsUpAndStartsAgainAndALevelIsCelebratedInSight) {
  OpenHud();
  auto ring = View->UserProfile->ProgressImage;
  // No frame passes between the three values. The drop from 1.0 to 0.2 means a new level, so the
  // ring must be seen nearly full before it settles at 0.2.
  for (float share : {0.9f, 1.0f, 0.2f}) Progress->Set(share);
  float fullest = 0;
  for (int frame = 0; frame < 120; ++frame, Game.Frame()) fullest = std::max(fullest, ring->FillAmount());
  EXPECT_GT(fullest, 0.98f);
  EXPECT_FLOAT_EQ(ring->FillAmount(), 0.2f);

  auto starScale = [&] { return View->UserProfile->Star->GetTransform().LocalScale().x; };
  Progress->Set(0.8f);
  Ui.Root->Route(RouteState{{HudMain}});
  Ui.Settle();
  // The portrait is out of sight, so the star keeps its scale of 1; the celebration waits until
  // the HUD is back.
  LevelUp->Execute();
  EXPECT_FLOAT_EQ(ring->FillAmount(), 0.8f);
  EXPECT_EQ(starScale(), 1);
  ShowHud->Execute();
  Ui.Settle();
  EXPECT_LT(starScale(), 1);
  Game.Run(2);
  EXPECT_FLOAT_EQ(starScale(), 1);
}

TEST_F(TownHud, EachCampaignEndsAtItsOwnTime) {
  auto servers = New<FakeTransport>();
  servers->Stall("icon");
  auto icon = "https://content.test/icon.png";
  // Four cases: a timer that soon runs out, an empty toggle list that hides the button, a timer
  // days ahead, and a date that does not exist, which counts as no end.
  Ctx.TovnikUrlsConfig.UniversalButtons = {
      {.Icon = icon, .Link = "short", .Timer = "11.06.2025 09:00:30"},
      {.Icon = icon, .Link = "never", .FeatureToggles = std::vector<std::string>()},
      {.Icon = icon, .Link = "long", .FeatureToggles = {{"off", "camera_blur"}}, .Timer = "14.06.2025 12:00"},
      {.Icon = icon, .Link = "endless", .Timer = "31.02.2025"},
  };
  OpenHud();
  auto tapAll = [&] {
    Opened.clear();
    for (auto& view : The<World>().FindAll<HudUniversalButtonUiView>()) Ui.Tap(*view->Button);
  };
  tapAll();
  EXPECT_THAT(Opened, ElementsAre("short", "long", "endless"));
  Game.Frame(60);
  Game.Frame();
  tapAll();
  EXPECT_THAT(Opened, ElementsAre("long", "endless"));

  // Seconds are dropped, and from one day on the hours are too.
  EXPECT_EQ(HudUniversalUiEntity::TimeLeftText(4h + 7min + 50s), "4h 7m");
  EXPECT_EQ(HudUniversalUiEntity::TimeLeftText(21 * 24h), "21 days");
  The<StringTables>().SelectLocale("ru");
  // Russian picks the form by the last digits: 1 and 21 take the first, 4 the second, 5 the third;
  // 11 and 112 take the third as well, in spite of their last digit.
  for (auto [days, word] : {std::pair{1, "день"}, {4, "дня"}, {5, "дней"}, {11, "дней"}, {21, "день"}, {112, "дней"}}) {
    EXPECT_EQ(HudUniversalUiEntity::TimeLeftText(days * 24h + 5h), fmt::format("{} {}", days, word));
  }
}

TEST_F(TownHud, OneDailyBubbleIsShownInARunAndLeadsToItsPage) {
  SetToggle(config::FeatureNames::DailyBanners, true);
  auto isIdle = New<Property<bool>>(true);
  Ctx.IsMainScreenIdle = isIdle;
  OpenHud();
  auto daily = View->Daily;
  // Two reasons for a bubble at once; the reward wins and the new mission gets none.
  DailyStatus->Set({.DailyEnabled = true, .HasNewMissions = true, .HasReachedReward = true});
  Game.Run(0.15f);
  isIdle->Set(false);
  Ui.Root->Route({{Background}});
  Game.Run(0.2f);
  ShowHud->Execute();
  Ui.Settle();
  isIdle->Set(true);
  Game.Run(1);
  EXPECT_TRUE(daily->Star->IsActive());
  EXPECT_FALSE(IsThere(daily->NewMissionBubble->Button));
  Ui.Tap(*daily->GiftBubble->Button);
  EXPECT_THAT(Opened, ElementsAre("daily gifts"));

  DailyStatus->Set({.DailyEnabled = true, .HasExpiringPromoCode = true});
  Game.Run(1);
  EXPECT_FALSE(IsThere(daily->GiftBubble->Button) || IsThere(daily->PromocodeBubble->Button));
  Game.Run(4);
  EXPECT_FALSE(IsThere(daily->GiftBubble->Button));
}

TEST_F(TownHud, ThePlaqueIsForThoseWhoCanPayAndIsRefreshedInOneSeries) {
  SetToggle(config::FeatureNames::EnableGlintraPointsBuyForNonGlintraUser, false);
  OpenHud();
  EXPECT_EQ(Host.Count("SHOW_PLAQUE"), 0);
  IsSubscriber->Set(true);
  Resources->Add(RewardType::GlintraPoints, 5);
  // No frame lies between the two additions, so they share one series of refreshes instead of
  // starting two.
  Resources->Add(RewardType::GlintraPoints, 5);
  Game.Run(4);
  EXPECT_EQ(Host.Count("SHOW_PLAQUE"), 1);
  EXPECT_EQ(Host.Count("REFRESH_PLAQUE"), 2 + 2);

  Ctx.GlintraPlaque.As<IDisposable>()->Dispose();
  Game.Frame();
  EXPECT_EQ(Host.Count("HIDE_PLAQUE"), 1);
}

TEST_F(TownHud, TheCurrenciesJoinThePortraitOnlyWhileItIsThere) {
  OpenHud();
  auto strip = Find<CurrenciesWidgetUiView>();
  Resources->Set(RewardType::Coins, 12'345);
  EXPECT_EQ(strip->CoinsDynamicText->GetText(), "12,3k");
  EXPECT_TRUE(strip->CoinsDynamicText->IsPlayingAnimation());
  EXPECT_TRUE(strip->SquareCorners->IsActive());
  Ui.Root->Route(RouteState{{UiWidgetIds::Resources}});
  EXPECT_FALSE(strip->SquareCorners->IsActive());
  ShowHud->Execute();
  // Checked before the HUD has settled: the portrait is not back yet, so the corners do not join
  // it.
  EXPECT_FALSE(strip->SquareCorners->IsActive());
}

TEST_F(TownHud, EnergyReturnsOnTimeAlsoAfterALateFrameAndRestsWhileThePlayerIsAway) {
  Energy = {.CurrentAmount = 3, .Capacity = 10, .NextPointRestoredInSec = 120, .RestorationPeriod = 300s};
  OpenHud();
  auto timer = Find<EnergyRestoreTimerUiView>();
  auto after = [&](float seconds) {
    Game.Frame(seconds);
    return AmountOf(RewardType::ActionPoints);
  };
  EXPECT_EQ(after(118), 3);
  EXPECT_EQ(after(2), 4);
  // One late frame makes up for 1000 seconds: 300, 600 and 900 give three points, 4 + 3 = 7. The
  // 100 seconds left over count on, so 200 more bring the eighth.
  EXPECT_EQ(after(300 + 700), 7);
  EXPECT_EQ(after(200), 8);

  FocusLost->Execute();
  EXPECT_FALSE(IsThere(timer));
  EXPECT_EQ(after(1000), 8);
  SetEnergy->Execute({.CurrentAmount = 8, .Capacity = 10, .NextPointRestoredInSec = 5, .RestorationPeriod = 300s});
  EXPECT_TRUE(IsThere(timer));
  // Points come after 5 and 305 seconds, which fills 8 up to 10; the capacity stops the rest and
  // the timer goes.
  EXPECT_EQ(after(5000), 10);
  EXPECT_FALSE(IsThere(timer));
}

// The answer told of 120 seconds, and was under way for 100 of them.
TEST_F(TownHud, EnergyReturnsByTheBackendsClock) {
  auto sent = floor<std::chrono::seconds>(The<Calendar>().UtcNow());
  The<network::ServerTime>().Hear({.Headers = {{"Date", fmt::format("{:%a, %d %b %Y %H:%M:%S} GMT", sent)}}});
  Energy = {.CurrentAmount = 3, .Capacity = 10, .NextPointRestoredInSec = 120, .RestorationPeriod = 300s};
  // The absolute moment counts, not the 120 seconds: after 100 seconds on the way 20 are left, and
  // a frame of 20 brings the fourth point.
  Energy.NextPointRestoredAt = sent + 120s;
  Game.Run(100);
  OpenHud();
  Game.Frame(20);
  EXPECT_EQ(AmountOf(RewardType::ActionPoints), 4);

  // The computer has slept for so long, which no timer notices.
  The<network::ServerTime>().Hear(
      {.Headers = {{"Date", fmt::format("{:%a, %d %b %Y %H:%M:%S} GMT", sent + 120s + 10min)}}});
  // The server's clock is now 600 seconds past the fourth point, which at 300 each makes two more.
  Game.Frame();
  EXPECT_EQ(AmountOf(RewardType::ActionPoints), 6);
}

TEST_F(TownHud, SpendingFullEnergyAsksUntilItIsToldWhenItReturnsAndAFailureKeepsWhatIsLeft) {
  OpenHud();
  Resources->Subtract(RewardType::ActionPoints, 1);
  Game.Run(0.2f);
  EXPECT_EQ(AmountOf(RewardType::ActionPoints), 9);

  Backend->Answer("action-points",
                  R"({"currentAmount": 9, "capacity": 10, "nextPointRestoredInSec": 60, "restorationPeriod": "PT1M"})");
  Game.Run(1);
  Game.Frame(60);
  // Once told when energy returns, the HUD stops asking; the tenth point comes from the 60 seconds
  // of the answer.
  EXPECT_EQ(Backend->CallsTo("action-points"), 2);
  EXPECT_EQ(AmountOf(RewardType::ActionPoints), 10);
}

}  // namespace

}  // namespace town
