/*
 * Tests the countdown text and the tap game on their own, and the whole entity through the Pigeon
 * fixture. A fixture test first sets its level, config or pinata time, then calls Start, and after
 * that acts like a player with Open, Win and Close. What came of it is read from the recorded
 * claims, flights, bubbles, links and reports. Claims stay open until a test answers them, so it
 * can act while one is pending.
 */
#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"
#include "engine/files/Preferences.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "game/network/http/ServerTime.h"
#include "game/town/attractions/pigeon/PigeonEntity.h"
#include "game/town/attractions/pigeon/PigeonInScreenLogic.h"
#include "game/town/attractions/pigeon/PigeonTovnikConfig.h"
#include "game/town/attractions/pigeon/PigeonUIView.h"
#include "game/town/attractions/test/AttractionFixture.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::attractions {
namespace {

using namespace std::chrono_literals;
using testing::Contains;
using testing::ElementsAre;

TEST(PigeonCountdown, LeavesOutDaysAndHoursThatThereAreNoneOf) {
  // 25 hours read "01:00:00" because the whole day is dropped, and a wait that is over or negative
  // gives no text at all.
  for (auto [left, text] : std::initializer_list<std::pair<TimeSpan, std::string>>{
           {59min + 5s, "59:05"}, {1h + 2min + 3s, "01:02:03"}, {25h, "01:00:00"}, {0s, ""}, {-3s, ""}}) {
    EXPECT_EQ(FormatPigeonCountdown(left), text);
  }
}

TEST(PigeonGame, IsWonByFastTapsOnlyAndNotWhileItSleeps) {
  struct Case {
    bool IsAwake;
    int FramesPerTap, Wins;
  };
  for (auto [isAwake, framesPerTap, wins] : {Case{true, 7, 1}, {true, 15, 0}, {false, 1, 0}}) {
    SCOPED_TRACE(framesPerTap);
    TestGame game;
    auto progress = New<Property<float>>();
    auto tap = New<Command<>>();
    auto reports = New<analytics::RecordedAnalytics>();
    int won = 0;
    auto round = New<PigeonInScreenLogic>(
        {New<Property<PigeonState>>(PigeonState{isAwake}), progress, tap, [&] { ++won; }, {}, reports});
    // These are 5400 frames, or 90 seconds at 60 a second. A tap on every 7th makes 772 taps and
    // wins, while one on every 15th makes 360 and loses to the draining bar.
    for (int frame = 0; frame < 90 * 60; ++frame) {
      if (frame % framesPerTap == 0) tap->Execute();
      game.Frame();
    }
    EXPECT_EQ(won, wins);
    game.Run(600);
    EXPECT_EQ(progress->Value(), wins) << "a won bar stays full, any other drains to nothing";

    round->Dispose();
    Json report = ParseJson(reports->Last());
    EXPECT_EQ(report["tap_result"], wins == 1);
    // The sleeping case taps on all 5400 frames, so this also shows that taps during sleep aren't
    // counted in full.
    EXPECT_EQ(report["tap_count"] > 181, isAwake);
    // The 90 seconds of single frames and the 600 of the run above make 690.
    EXPECT_NEAR(report["tap_duration"].get<double>(), 690, 0.1);
  }
}

// Without a content server, so the spinner stays in the pigeon's place.
class Pigeon : public AttractionFixture {
 protected:
  // Perch bears the name in Config.PigeonRootName, by which the entity is to find its place.
  // Bubbles goes back to 0 with each hide, so it tells what is showing now and not how many there
  // have been.
  Pigeon() {
    Toggle("pigeon", true);
    PutIntoScene(Perch);
    The<Preferences>().Set(PigeonEntity::OnboardingPrefsKey, 1);
    AddTo(Game, ShowBubble->Subscribe([this] { ++Bubbles; }));
    AddTo(Game, HideBubble->Subscribe([this] { Bubbles = 0; }));
  }

  // Kept out of the constructor so that a test can change Level, Config or PinataTime before the
  // entity sees them. The config task is already done when it is handed over.
  void Start() {
    AddTo(Game, New<PigeonEntity>({
                    .GetConfig = [this] { return Task<std::optional<network::PigeonConfig>>::Done(Config); },
                    .Town = {Features, Analytics, SceneClick, ShowBubble, HideBubble, GetPinata, GetPinataReward, Loot,
                             Level, New<Property<int>>(42), IsMainScreenIdle},
                    .PigeonTovnikConfig = The<Assets>().Load<PigeonTovnikConfig>("config/town/PigeonTovnikConfig"),
                    .AssetLoader = AssetLoader,
                    .UiCommon = Ui.Root,
                    .SetInputLocked = Ui.SetInputLocked,
                    .OpenWebView = [this](const std::string& link) { Links.push_back(link); },
                    .OpenHudOnCloseWebView = OpenHudOnCloseWebView,
                }));
  }

  void Open() {
    Click(The<World>().Find<PigeonView>());
    Game.Run(1.5f);
  }

  void Close() {
    Ui.Tap(*Screen().CloseButton);
    Game.Run(1);
  }

  void Win() {
    PointerEvent click;
    // No frame passes between these taps, so the bar can't drain and 200 are enough to fill it.
    // While the pigeon sleeps they achieve nothing.
    for (int taps = 0; taps < 200; ++taps) Screen().TapButton->OnPointerClick(click);
  }

  PigeonUIView& Screen() { return *The<World>().Find<PigeonUIView>(); }

  network::PigeonConfig Config{.RequiredPlayerLevel = 3, .PigeonRootName = "Perch", .ToggleName = "pigeon"};
  Ref<SceneObject> Perch = New<SceneObject>("Perch");
  Ref<Property<int>> Level = New<Property<int>>(3);
  Ref<Command<Ref<Transform>, std::string, std::string, bool>> ShowBubble =
      New<Command<Ref<Transform>, std::string, std::string, bool>>();
  Ref<Command<std::string, bool>> HideBubble = New<Command<std::string, bool>>();
  int Bubbles = 0;
};

TEST_F(Pigeon, ComesWithItsLevelAndWakesInTimeAlsoBeforeThePlayersEyes) {
  // One below the RequiredPlayerLevel of 3, so the perch stays hidden and the pinata isn't even
  // asked about.
  Level->Set(2);
  PinataTime = The<Calendar>().UtcNow() + 5s;
  Start();
  EXPECT_FALSE(Perch->IsActive());
  EXPECT_FALSE(The<World>().Find<PigeonView>());
  EXPECT_EQ(PinataQuestions, 0);

  Level->Set(3);
  EXPECT_TRUE(Perch->IsActive());
  Open();
  Win();
  // With the 1.5 seconds of Open this makes 28.5: long past the pinata's 5, but still short of the
  // half minute between questions. The 2 seconds below bring it to 30.5, and the pigeon wakes.
  Game.Run(27);
  EXPECT_TRUE(The<World>().FindNamed("Asleep"));
  EXPECT_EQ(PinataQuestions, 1) << "not within half a minute";
  EXPECT_TRUE(Claims.empty());

  Game.Run(2);
  EXPECT_TRUE(The<World>().FindNamed("Awake"));
  Level->Set(4);
  EXPECT_EQ(Bubbles, 1);
  EXPECT_EQ(Reported("pigeon_bubble_shown"), 1);
  Win();
  EXPECT_EQ(Claims.size(), 1u);
}

TEST_F(Pigeon, IsFedInVainByNobodyWhoseClockIsAhead) {
  The<network::ServerTime>().Hear({.Headers = {{"Date", "Wed, 11 Jun 2025 09:00:00 GMT"}}});
  PinataTime = The<Calendar>().UtcNow() + 1h;
  // The server's time is heard before the jump. The device clock then stands 4 hours past
  // PinataTime, and still the pigeon has to sleep, since only the server's time counts.
  The<Calendar>().Jump(5h);
  Start();
  Open();
  EXPECT_TRUE(The<World>().FindNamed("Asleep"));
  Win();
  EXPECT_TRUE(Claims.empty());
}

TEST_F(Pigeon, PaysAlsoWhenItsScreenIsClosedDuringTheClaim) {
  Start();
  Open();
  Win();
  // The claim is still unanswered here. Its reward has to fly to the player all the same, but
  // without a success screen, its report or an input lock left behind.
  Close();
  GrantClaim({.ActionPoints = {10}});
  Game.Run(0.1f);
  ASSERT_EQ(Flights.size(), 1u);
  EXPECT_EQ(Flights[0].Amount, 10);
  EXPECT_EQ(Bubbles, 0);
  EXPECT_EQ(Reported("pigeon_success_screen_shown"), 0);
  EXPECT_EQ(Ui.OpenLocks(), 0);
}

TEST_F(Pigeon, ShowsNothingForAFailedClaimAndCanBeFedAgain) {
  Start();
  Open();
  Win();
  Game.ExpectError("could not be claimed");
  Claims.at(0).Complete(std::nullopt);
  // Filling the bar again in the same visit makes no second claim, so the count stays at 1. Only
  // closing and opening the screen allows the next one.
  Win();
  Game.Run(1);
  EXPECT_FALSE(Screen().RewardState());
  EXPECT_EQ(Claims.size(), 1u);

  Close();
  EXPECT_TRUE(Flights.empty());
  Open();
  Win();
  EXPECT_EQ(Claims.size(), 2u);
}

TEST_F(Pigeon, AMissingBannerGivesTheScreenBack) {
  // Nothing can be loaded under this key. The pigeon's screen must then stay usable, with no lock
  // held and no link opened.
  Config.BannerViewKey = "banners/Nothing";
  Config.BannerViewDeeplink = "link";
  Game.ExpectError("banners/Nothing");
  Start();
  Open();
  EXPECT_THAT(Ui.Shown(), ElementsAre(UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::Pigeon));
  EXPECT_EQ(Ui.OpenLocks(), 0);
  EXPECT_TRUE(Links.empty());
  Close();
  EXPECT_THAT(Ui.Shown(), Contains(UiWidgetIds::HudMain));
}

TEST_F(Pigeon, ABannerWhoseLinkBringsNoPageIsLeft) {
  The<Assets>().AddFolder(GameFolder() / "content/catalogs/uiContent");
  Config.BannerViewKey = "banners/PigeonPost";
  Config.BannerViewDeeplink = "link";
  Start();
  Open();
  // OpenWebView only records the link here, so no page ever appears, and the banner has to give
  // way to the pigeon's screen by itself.
  Ui.Tap(*The<World>().Find<KeyedSheetView>()->Button);
  Game.Run(1);
  EXPECT_THAT(Links, ElementsAre("link"));
  EXPECT_THAT(Ui.Shown(), ElementsAre(UiWidgetIds::Backplate, UiWidgetIds::Background, UiWidgetIds::Pigeon));
  Close();
  EXPECT_THAT(Ui.Shown(), Contains(UiWidgetIds::HudMain));
}

}  // namespace
}  // namespace town::attractions
