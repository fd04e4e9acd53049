/*
 * Checks how presents are spread over the people on the map, opened by taps and paid out, while
 * the fixture plays the pinata and the backend. `Start` sets the pinata, builds the entity on top
 * of `TestBubbles` and lets a frame pass. A claim stays open until the test calls `Answer`, so a
 * test can look at what happens in between. `FindReward` must come after the earlier claim has
 * been answered, as it stops at once while one is open.
 */
#include "game/legacy/bubbles/TovnikRewardEntity.h"

#include "engine/frame/Calendar.h"
#include "game/analytics/test/RecordedAnalytics.h"
#include "game/legacy/bubbles/test/TestBubbles.h"
#include "game/legacy/menus/test/TestWaitSign.h"

namespace legacy {

using namespace std::chrono_literals;
using testing::IsEmpty;
using testing::SizeIs;

namespace {

struct PresentsTest : testing::Test {
  using Pinata = data::PinataAvalibility;
  using Claim = std::optional<PinataClaimRewardNetworkData>;

  // The pinata is set before the entity is built, so that it finds one from the beginning. By
  // default 6 people are involved and 3 are activatable.
  void Start(int people, int rewards, int involved = 6, int activatable = 3) {
    Bubbles.emplace(Game, people);
    SetPinata(rewards, involved, activatable);
    Presents = AddTo(Game, New<TovnikRewardEntity>({
                               .ShowBubble = Bubbles->ShowBubble,
                               .HideBubble = Bubbles->HideBubble,
                               .BubbleTapPerform = Bubbles->Tapped,
                               .BubbleTargetProvider = Bubbles->Targets,
                               .BubbleViewKeys = {"Present"},
                               .FailBubbleViewKeys = {"Face"},
                               .AllPinatas = Pinatas,
                               .GetPinataTask =
                                   [this](std::string) {
                                     // Counts the question and answers at once with `Refilled`,
                                     // which is empty unless a test fills it, as after a failed
                                     // request.
                                     ++Questions;
                                     return Task<std::optional<Pinata>>::Done(Refilled);
                                   },
                               .ClaimPinataRewardTask = [this](std::string) { return Claims.emplace_back().GetTask(); },
                               .PlayRewardVfx = Flights,
                               .GetCounterRefreshAction = {},
                               .RewardClaimed = New<Command<api::RewardData>>(),
                               .HasTovnikRewardPinata = HasPresents,
                               .OnOnboardingClosed = New<Command<>>(),
                               .TallyxAnalytics = Analytics,
                           }));
    // Adds up what the flights show, so a reward that is claimed but never played counts for
    // nothing here.
    AddTo(Game, Flights->Subscribe([this](auto& flight) { Coins += flight.RewardCount; }));
    Game.Frame();
  }
  void SetPinata(int rewards, int involved = 6, int activatable = 3) {
    // The old entry goes first, so that the new one arrives as an addition. On the first call
    // there is nothing to remove.
    Pinatas->Remove(TovnikRewardEntity::PinataId);
    Pinatas->Set(TovnikRewardEntity::PinataId, {"", {}, rewards, {involved, activatable}});
  }

  int Shown(std::string_view viewKey) const {
    return int(std::ranges::count_if(Bubbles->Shown, [&](auto& entry) { return entry.second.ViewKey == viewKey; }));
  }
  // Taps everybody who has a present until one of them is asked about at the backend.
  void FindReward() {
    for (auto& person : Bubbles->People) {
      if (!Claims.empty()) return;
      Bubbles->Tapped->Execute(person);
    }
    // Reached only when the loop has run to its end, with a claim from the last tap or with none.
    // A failure here leaves this helper, but not the test that called it.
    ASSERT_THAT(Claims, SizeIs(1));
  }
  void Answer(Claim claim) {
    // The list is emptied before the claim completes, because the entity goes on from there and
    // may claim again. Clearing it afterwards would lose that claim.
    auto asked = Claims.front();
    Claims.clear();
    asked.Complete(std::move(claim));
  }
  static Claim Grant(int coins, int left, DateTime next = {}) {
    return PinataClaimRewardNetworkData{next, api::RewardData{.Resources = coins}, left};
  }

  // Declared before `Bubbles`, which keeps a reference to it, and so destroyed after them.
  TestGame Game;
  std::optional<TestBubbles> Bubbles;
  Ref<Dictionary<std::string, Pinata>> Pinatas = New<Dictionary<std::string, Pinata>>();
  std::vector<CompletionSource<Claim>> Claims;
  std::optional<Pinata> Refilled;
  int Questions = 0, Coins = 0;
  Ref<Command<RewardVfxSpawnParams>> Flights = New<Command<RewardVfxSpawnParams>>();
  Ref<Property<bool>> HasPresents = New<Property<bool>>();
  Ref<analytics::RecordedAnalytics> Analytics = New<analytics::RecordedAnalytics>();
  Ref<TovnikRewardEntity> Presents;
};

}  // namespace

TEST_F(PresentsTest, AsManyCarryOneAsTheRewardsThatAreLeftAllow) {
  Start(10, 5);
  EXPECT_EQ(Shown("Present"), 6);
  EXPECT_TRUE(HasPresents->Value());
  SetPinata(2, 0);
  Game.Frame();
  EXPECT_EQ(Shown("Present"), 0);
  EXPECT_FALSE(HasPresents->Value());
  SetPinata(2);
  Game.Frame();
  // The counts fit 6 * min(rewards, 3) / 3: with 5 rewards all 6 carry a present, with 2 it is 6 *
  // 2 / 3 = 4.
  EXPECT_EQ(Shown("Present"), 4);
}

TEST_F(PresentsTest, StayWithWhoeverCarriesOneWhenAskingAnewHasFailed) {
  Start(10, 5);
  Pinatas->Clear();
  Game.Frame();
  EXPECT_EQ(Shown("Present"), 6);
  // A claim can still be reached, so the presents have kept their rewards and not just their
  // bubbles.
  FindReward();
}

TEST_F(PresentsTest, WhoeverComesLaterGetsTheOnesThatNobodyCouldCarry) {
  Start(2, 5);
  EXPECT_EQ(Shown("Present"), 2);
  for (int i = 0; i < 6; ++i) Bubbles->Spawn();
  EXPECT_EQ(Shown("Present"), 6);
}

TEST_F(PresentsTest, OneThatIsTappedBringsWhatItHoldsAndOnlyThenAnotherCanBeOpened) {
  Start(6, 8, 6, 6);
  FindReward();
  // While the claim is open, these taps change nothing: all 6 presents stay, even the one that is
  // being opened.
  for (auto& person : Bubbles->People) Bubbles->Tapped->Execute(person);
  EXPECT_EQ(Shown("Present"), 6);

  Answer(Grant(15, 7));
  EXPECT_EQ(Shown("Present"), 5);
  EXPECT_EQ(Coins, 15);
  EXPECT_THAT(Analytics->Last(), testing::HasSubstr(R"("has_reward":true,"reward":{"Resources":15})"));
  EXPECT_EQ(Shown("Face"), 0);
  // The same person may carry the next, after a while.
  Game.Run(3);
  EXPECT_EQ(Shown("Present"), 6);
  FindReward();
}

TEST_F(PresentsTest, OneThatHasGoneBeforeTheAnswerStillBringsWhatItHeldAndTakesNobodyFromOthers) {
  Start(6, 8, 6, 6);
  FindReward();
  SetPinata(0, 0);
  EXPECT_EQ(Shown("Present"), 0);
  // All six are free again, the one who was tapped among them, and from here on the test holds
  // them.
  EXPECT_THAT(Bubbles->Targets->TryReserveTargets(6), SizeIs(6));
  Answer(Grant(15, 0));
  Game.Run(3);
  EXPECT_EQ(Coins, 15);
  // If the entity released its target only now, after the answer, that person would turn up here,
  // although the test still holds all six.
  EXPECT_THAT(Bubbles->Targets->TryReserveTargets(6), IsEmpty());
}

TEST_F(PresentsTest, WhoeverWaitsForWhatIsInOneSeesItAsLongAsTheyAreInTheTown) {
  TestWaitSign sign(Game);
  Start(6, 8, 6, 6);
  FindReward();
  Game.Run(1);
  EXPECT_TRUE(sign.IsSeen());
  Answer(Grant(15, 7));
  Game.Run(3);
  EXPECT_FALSE(sign.IsSeen());

  FindReward();
  Game.Run(1);
  EXPECT_TRUE(sign.IsSeen());
  // The second claim is still unanswered, so it is this change alone that takes the sign away.
  sign.IsTownBare->Set(false);
  Game.Run(1);
  EXPECT_FALSE(sign.IsSeen());
}

TEST_F(PresentsTest, AnEmptyOneOrAFailureIsLaughedOffWhileOthersCanBeTapped) {
  Start(6, 5, 6, 1);
  FindReward();
  Answer(std::nullopt);
  Game.ExpectError("reward data is null");
  EXPECT_EQ(Coins, 0);
  int faces = Shown("Face");
  EXPECT_GT(faces, 0);
  for (auto& person : Bubbles->People) Bubbles->Tapped->Execute(person);
  // More faces can only come from presents opened after the failure, so the failed claim no longer
  // blocks the taps.
  EXPECT_GT(Shown("Face"), faces);
  Game.Run(2);
  EXPECT_EQ(Shown("Face"), 0);
}

TEST_F(PresentsTest, ThereAreMoreWhenThePinataIsFullAgain) {
  Start(6, 1, 6, 6);
  EXPECT_EQ(Shown("Present"), 1);
  FindReward();
  // Nothing is left, and the next rewards are due in 60 seconds: after 50 nobody has asked, after
  // 70 there has been one question.
  Answer(Grant(15, 0, The<Calendar>().UtcNow() + 60s));
  Game.Run(50);
  EXPECT_EQ(Shown("Present"), 0);
  EXPECT_EQ(Questions, 0);
  Refilled = Pinata{"", {}, 6, {6, 6}};
  Game.Run(20);
  EXPECT_EQ(Questions, 1);
  EXPECT_EQ(Shown("Present"), 6);
}

}  // namespace legacy
