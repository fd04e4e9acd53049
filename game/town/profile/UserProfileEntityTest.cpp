/*
 * Drives the profile sheet inside a whole HUD with a faked backend, and checks level-ups, claims,
 * late answers, the avatar and the menu. The fixture builds the entity over shared properties and
 * resources. Each case scripts the backend's answers, opens the sheet or adds experience, lets
 * game time run, and then looks at the properties, the backend calls, the views or the recorded
 * actions. An answer for the menu has to be set before the opening that is meant to show it.
 */
#include "game/config/features/FeatureNames.h"
#include "game/town/hud/test/HudFixture.h"
#include "game/town/profile/UserProfileEntity.h"
#include "game/town/rewards/CapsuleView.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/ui/quor/common/UiButton.h"

namespace town {

namespace {

using data::RewardType;
using testing::ElementsAre;

// Starts at level 4 with 10 of 50 experience and a level 5 whose rewards are still blocked. Web
// pages, level-ups, logouts and custom endings all end up in Opened, so one list shows what ran
// and in which order.
class UserProfile : public HudFixture {
 protected:
  UserProfile() {
    OpenHud();
    AnswerMenu("BLOCKED", "BLOCKED");
    auto mainScreen = New<data::MainScreen>();
    mainScreen->CurrentLevel = {4, {{10, 50}}};
    auto obtain = New<Command<RewardObtainConfig>>();
    AddTo(Game, obtain->Subscribe([this](const RewardObtainConfig& config) { Granted.push_back(config); }));
    AddTo(Game, LevelUp->Subscribe(Opens("level up")));
    AddTo(Game, New<UserProfileEntity>({
                    .Level = {Backend->Client(), Resources, mainScreen, Level, Progress, HasLevelUp, LevelUp, SetLevel,
                              New<Command<>>()},
                    .ViewTemplate = Templates->UserProfileUiTemplate,
                    .RewardsConfig = The<Assets>().Load<RewardsConfig>("config/town/RewardsConfig"),
                    .UiCommon = Ui.Root,
                    .Analytics = Analytics,
                    .Features = Features,
                    .SetInputLocked = Ui.SetInputLocked,
                    .OpenUserUi = OpenProfile,
                    .HighlightWidget = Highlight,
                    .GetAvatarTextureAsync = [this] { return ++AvatarsAsked, Task<Ref<Texture>>::Done(nullptr); },
                    .OpenRewardObtain = obtain,
                    .SetCustomRewardObtainCloseHandler = SetCloseHandler,
                    .IsSoundEnabled = IsSoundOn,
                    .IsHapticsEnabled = New<Property<bool>>(true),
                    .UrlsConfig = {.FeedbackUrl = "feedback", .MessengerAndroidUrl = "messenger"},
                    .OpenWebView = [this](const std::string& url) { Opened.push_back(url); },
                    .WipeShowStatus = Wipe,
                    .UserLogout = Opens("logout"),
                }));
  }

  // Level 5 brings 5 energy, and as its bonus 7 points.
  void AnswerMenu(std::string common, std::string bonus, bool isSubscriber = false) {
    // Each part has its own status, since the common reward can be available while the bonus is
    // blocked.
    Json level = {
        {"level", 5},
        {"commonReward", {{"status", common}, {"reward", {{"actionPoints", {{"points", 5}}}}}}},
        {"bonusGlintraReward", {{"status", bonus}, {"reward", {{"glintraPoints", {{"amount", 7}}}}}}},
    };
    Backend->Answer("user/menu",
                    ToText({{"hasGlintra", isSubscriber}, {"levelUpInfos", {{"levelUpInfos", Json::array({level})}}}}));
  }

  Ref<UserProfileUiView> Open() {
    // Going to the HUD first closes a sheet that an earlier call left open, so the command below
    // is a real opening each time.
    ShowHud->Execute();
    Ui.Settle();
    OpenProfile->Execute();
    Ui.Settle();
    return Find<UserProfileUiView>();
  }

  std::vector<int> CountsShown() {
    std::vector<int> counts;
    // Capsules kept for reuse are inactive and not found here, so the counts are those on the
    // screen.
    for (auto& capsule : The<World>().FindAll<CapsuleView>()) counts.push_back(capsule->Count());
    return counts;
  }

  Ref<Command<>> OpenProfile = New<Command<>>();
  Ref<Command<std::function<void()>>> SetCloseHandler = New<Command<std::function<void()>>>();
  Ref<Property<bool>> IsSoundOn = New<Property<bool>>(true);
  Ref<Property<minigames::WipeShowStatus>> Wipe = New<Property<minigames::WipeShowStatus>>();
  Ref<Command<data::LevelWithProgress>> SetLevel = New<Command<data::LevelWithProgress>>();
  std::vector<RewardObtainConfig> Granted;
  int AvatarsAsked = 0;
};

TEST_F(UserProfile, HasACrossWhereOtherSheetsHaveTheirs) {
  Open();
  // Taps a place on the screen instead of a button of the view, so a cross that sits elsewhere
  // would be noticed.
  Game.Tap({40, 776});
  Ui.Settle();
  EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
}

TEST_F(UserProfile, EnoughExperienceAsksForTheNewLevelAndAFailureKeepsTheOldUntilItIsTold) {
  Backend->Refuse("user/menu");
  // 10 and 39 make 49 of 50, one short of the new level. The next point reaches 50 and sends the
  // question.
  Resources->Add(RewardType::Experience, 39);
  EXPECT_EQ(Backend->CallsTo("level-up/info"), 0);
  Resources->Add(RewardType::Experience, 1);
  Game.Run(0.3f);
  EXPECT_EQ(Backend->CallsTo("level-up/info"), 1);
  EXPECT_EQ(Level->Value(), 4);

  // No experience is added after this, so the new level has to arrive by waiting alone. 20 of 80
  // gives the 0.25 below.
  Backend->Answer("level-up/info", R"({"currentLevel": 5, "progress": {"counter": {"current": 20, "target": 80}}})");
  Game.Run(1);
  AnswerMenu("AVAILABLE", "BLOCKED");
  Game.Run(1);
  EXPECT_EQ(Level->Value(), 5);
  EXPECT_EQ(Progress->Value(), 0.25f);
  EXPECT_TRUE(HasLevelUp->Value());

  // 20 and 100 pass the 80 of level 5, yet the level-up must not open a second time.
  Resources->Add(RewardType::Experience, 100);
  Game.Run(0.3f);
  EXPECT_THAT(Opened, ElementsAre("level up")) << "The top is reached only once";
}

TEST_F(UserProfile, ALevelThatWasReachedElsewhereFillsTheRingAnew) {
  // The given progress replaces the old 10 of 50: 5 and 45 make 50 of 100, which is half. On top
  // of the old count, 45 would make 55 of 50 and send a question to the backend.
  SetLevel->Execute({6, {{5, 100}}});
  Resources->Add(RewardType::Experience, 45);
  Game.Run(0.3f);
  EXPECT_EQ(Level->Value(), 6);
  EXPECT_THAT(Opened, ElementsAre("level up"));
  EXPECT_EQ(Progress->Value(), 0.5f);
  EXPECT_EQ(Backend->CallsTo("level-up/info"), 0);
}

TEST_F(UserProfile, ARewardThatFliesWhileALevelIsReadCountsOnce) {
  // Stays open until it is set to null below, so both gains fall within one claim.
  auto claim = Resources->BeginClaim();
  Backend->Answer("level-up/info", R"({"currentLevel": 5, "progress": {"counter": {"current": 20, "target": 80}}})");
  Resources->Add(RewardType::Experience, 40);
  Game.Run(0.3f);
  // The backend's 20 of 80 has to stand as it is. Adding this gain to it would show 40 of 80, or
  // 0.5.
  Resources->Add(RewardType::Experience, 20);
  claim = nullptr;
  Game.Run(0.3f);
  EXPECT_EQ(Progress->Value(), 0.25f);
}

TEST_F(UserProfile, ShowsTheBonusToThoseWhoGetItAndKeepsWhatItKnowsWhenTheMenuFails) {
  // A subscriber sees the blocked bonus too, so 5 and 7 both appear although neither can be
  // claimed.
  AnswerMenu("BLOCKED", "BLOCKED", true);
  EXPECT_FALSE(Open()->ClaimRewardButton->IsRunning());
  EXPECT_THAT(CountsShown(), ElementsAre(5, 7));

  AnswerMenu("AVAILABLE", "BLOCKED", true);
  // This opening takes in the available reward, so that the refused one after it has something to
  // keep. Only the 5 can be claimed, and the blocked 7 is left out.
  Open();
  Backend->Refuse("user/menu");
  EXPECT_TRUE(Open()->ClaimRewardButton->IsRunning());
  EXPECT_THAT(CountsShown(), ElementsAre(5));

  Level->Set(5);
  AnswerMenu("CLAIMED", "CLAIMED");
  Open();
  EXPECT_THAT(CountsShown(), testing::IsEmpty());
}

TEST_F(UserProfile, ClaimsOneAtATimeAndRewardsOnlySuccess) {
  AnswerMenu("AVAILABLE", "AVAILABLE");
  auto claim = Open()->ClaimRewardButton;
  Ui.Tap(*claim);
  // No answer is set for the claim yet, so this attempt must neither grant nor report anything.
  Game.Run(0.3f);
  EXPECT_TRUE(Granted.empty());
  EXPECT_EQ(Reports("level_up_reward_claimed"), 0);

  Backend->Answer("level-up/5/reward",
                  R"({"commonPart": {"glintraPoints": 1}, "bonusGlintraPart": {"glintraPoints": 7}})");
  SetCloseHandler->Execute(Opens("next step"));
  PointerEvent tap;
  // Both clicks go straight to the handler with no frame between them. Only one may reach the
  // backend, which together with the failed attempt makes 2 calls.
  claim->OnPointerClick(tap);
  claim->OnPointerClick(tap);
  Game.Run(0.3f);
  EXPECT_EQ(Ui.OpenLocks(), 0);
  EXPECT_EQ(Backend->CallsTo("level-up/5/reward"), 2);
  ASSERT_EQ(Granted.size(), 1u);
  // Both parts bring the same type and are summed: 1 + 7 = 8.
  EXPECT_EQ(Granted[0].Rewards.at(RewardType::GlintraPoints), 8);

  // The custom ending is used up here, so the completions below take the usual way back.
  Granted[0].OnComplete();
  EXPECT_THAT(Opened, ElementsAre("next step"));

  // The screen of rewards leads back here, unless a link has led elsewhere.
  auto profile = Ui.Shown();
  Ui.Root->Route({{UiWidgetIds::Backplate}, {.IsPassing = true}});
  // The second round starts on the profile itself, where one more ending must change nothing.
  for (int ends = 0; ends < 2; ++ends) {
    Granted[0].OnComplete();
    Ui.Settle();
    EXPECT_EQ(Ui.Shown(), profile);
  }
}

// The backend has acted, but its answer is late.
TEST_F(UserProfile, ARewardThatIsBeingClaimedStaysWithItsButtonWhateverTheMenuSays) {
  AnswerMenu("AVAILABLE", "AVAILABLE");
  auto view = Open();
  Backend->Stall("level-up/5/reward");
  Ui.Tap(*view->ClaimRewardButton);
  // Taken alone, this answer would hide the button and its loader while the claim still waits.
  AnswerMenu("CLAIMED", "CLAIMED");
  OpenProfile->Execute();
  Game.Run(1);
  EXPECT_TRUE(view->ClaimRewardLoader->IsActiveInScene());

  // With the menu stalled, the success of the claim is not enough to end the loader. The button
  // goes only when CLAIMED has arrived.
  Backend->Stall("user/menu");
  Backend->Answer("level-up/5/reward", R"({"commonPart": {"glintraPoints": 1}})");
  Game.Run(1);
  EXPECT_EQ(Granted.size(), 1u);
  EXPECT_TRUE(view->ClaimRewardLoader->IsActiveInScene()) << "The menu hasn't told yet what can be claimed now";
  AnswerMenu("CLAIMED", "CLAIMED");
  Game.Run(1);
  EXPECT_FALSE(view->ClaimRewardButton->IsRunning());
}

TEST_F(UserProfile, NoAmountIsReadDuringAClaimThatThePlayerHasLeft) {
  AnswerMenu("AVAILABLE", "AVAILABLE");
  auto view = Open();
  Backend->Stall("level-up/5/reward");
  Ui.Tap(*view->ClaimRewardButton);
  // Leaving for the HUD must free the input although the claim is still waiting.
  Ui.ShowHud();
  // Asked for during the claim, the amounts are held back until it ends, as the 0 calls and then
  // the 1 show.
  Resources->Update(std::vector{RewardType::Coins});
  Game.Run(1);
  EXPECT_EQ(Ui.OpenLocks(), 0);
  EXPECT_EQ(Backend->CallsTo("user/resources"), 0);
  Backend->Answer("level-up/5/reward", R"({"commonPart": {"glintraPoints": 1}})");
  Game.Run(1);
  EXPECT_EQ(Backend->CallsTo("user/resources"), 1);
}

TEST_F(UserProfile, AClaimedRewardIsNotOfferedAgainToWhoOpensTheProfileAnew) {
  AnswerMenu("AVAILABLE", "AVAILABLE");
  auto view = Open();
  // The claim will succeed while the menu stays silent, so the last known state still says
  // AVAILABLE.
  Backend->Stall("user/menu");
  Backend->Answer("level-up/5/reward", R"({"commonPart": {"glintraPoints": 1}})");
  Ui.Tap(*view->ClaimRewardButton);
  Game.Run(1);
  // The next question, which stays without an answer.
  Backend->Stall("menu");
  OpenProfile->Execute();
  AnswerMenu("CLAIMED", "CLAIMED");
  Game.Run(1);
  EXPECT_FALSE(view->ClaimRewardButton->IsRunning());
}

// The button that claims it comes late, to where the switch for the sound was.
TEST_F(UserProfile, ATapThatWasMeantForWhatALateRewardHasMovedHitsNothingElse) {
  auto view = Open();
  auto& sound = RectOf(*view->SoundButton);
  // Worked out anew at each call, because the layout moves the button.
  auto place = [&] { return Vec2(sound.ToWorld(Vec3(sound.GetRect().Center(), 0))); };
  Vec2 before = place();
  AnswerMenu("AVAILABLE", "AVAILABLE");
  OpenProfile->Execute();
  Game.Run(0.1f);
  // The reward has pushed the switch down, so the tap at its old place meets the new layout only
  // 0.1 seconds after the change.
  ASSERT_LT(place().y, before.y);
  Game.Tap(before);
  Game.Run(0.3f);
  EXPECT_EQ(Backend->CallsTo("level-up/5/reward"), 0);
  EXPECT_TRUE(IsSoundOn->Value());

  // A finger that is down already gets what it was put on.
  Game.Run(1);
  // The press comes before the page moves back, so the release still counts although the button
  // has left the finger.
  Game.Press(place());
  AnswerMenu("BLOCKED", "BLOCKED");
  OpenProfile->Execute();
  Game.Run(0.1f);
  Game.Release();
  EXPECT_FALSE(IsSoundOn->Value());
}

TEST_F(UserProfile, AsksForThePlayersPictureAtEachOpeningAsItMayHaveFailedBefore) {
  // The faked picture is null, so there is never one in hand that would make a second question
  // needless.
  Open();
  int before = AvatarsAsked;
  Open();
  EXPECT_GT(AvatarsAsked, before);
}

TEST_F(UserProfile, TheMenuOffersWhatThereIsAndReportsBeforeItActs) {
  using enum UserMenuButton;
  auto view = Open();
  EXPECT_FALSE(view->ButtonOf(LegacyTovnik)->IsRunning() || view->ButtonOf(MiniGamesReset)->IsRunning() ||
               view->TovnikmorphistButton->IsRunning());
  Ui.Tap(*view->SoundButton);
  EXPECT_FALSE(IsSoundOn->Value());

  // The fixture gives no address for the terms, so that click logs this error and adds nothing to
  // Opened.
  Game.ExpectError("User Profile: tried to open empty url");
  PointerEvent tap;
  view->ButtonOf(Terms)->OnPointerClick(tap);
  view->ButtonOf(Feedback)->OnPointerClick(tap);
  // The toggle is changed while the sheet is open, so the address has to be chosen at the click.
  SetToggle(config::FeatureNames::ChangeFeedbackToMessenger, true);
  view->ButtonOf(Feedback)->OnPointerClick(tap);
  Ui.Tap(*view->ButtonOf(LogOut));
  EXPECT_THAT(Opened, ElementsAre("feedback", "messenger", "logout"));
  EXPECT_EQ(Analytics->Last(), R"({"button_name":"LogOut"})");

  // The sheet is not opened again, so the button has to follow the status by itself.
  Wipe->Set(minigames::WipeShowStatus::UserProfile);
  EXPECT_TRUE(view->ButtonOf(MiniGamesReset)->IsRunning());
}

}  // namespace

}  // namespace town
