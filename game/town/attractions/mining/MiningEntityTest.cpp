/*
 * Plays mining in a town with a scripted backend, and checks the star, the glow of the ground, the
 * screens, the reports and the requests. The fixture prepares the scene and the common answers;
 * Start() adds the mining record and builds the completions and the entity. Tests then change
 * answers, click and let time pass. Reward screens are only recorded in Obtained, so a claim that
 * shows loot lasts until the test calls OnComplete().
 */
#include "game/town/attractions/mining/MiningEntity.h"

#include "engine/assets/Assets.h"
#include "engine/collide/Collider.h"
#include "engine/draw/Material.h"
#include "engine/draw/Mesh.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/World.h"
#include "engine/text/Text.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/attractions/mining/MiningConfig.h"
#include "game/town/attractions/mining/MiningStarView.h"
#include "game/town/attractions/mining/screens/MiningRewardCapsuleView.h"
#include "game/town/attractions/test/AttractionFixture.h"
#include "game/town/map/districts/units/DistrictView.h"
#include "game/town/rewards/RewardsConfig.h"
#include "game/town/ui/UiWidgetIds.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::attractions {
namespace {

using namespace std::chrono_literals;

// A town of one district, with the id 7.
class MiningDistrict : public AttractionFixture {
 protected:
  MiningDistrict() {
    The<Assets>().AddFolder(MadeFolder() / "catalogs/districts");
    auto district = Game.Blank<map::DistrictView>();
    Ground = district->Owner().AddComponent<MeshRenderer>();
    Ground->SetMaterial(The<Assets>().Load<Material>("materials/ground"));
    auto gauge = Instantiate(The<Assets>().Load<SceneObject>("landscape/gauge"), &district->GetTransform());
    Gauge = gauge->AddComponent<MiningIndicatorView>();
    // A single tier, which opens with the first quarter: 2500 of 10000.
    Backend->Answer("possible-rewards",
                    R"([{"districtConstructionLevel": 2500, "possibleRewards": [{"experience": 5}]}])");
    Backend->Answer("timestamp", fmt::format(R"({{"timestamp": {}}})", ServerNow));
    AddTo(Game, Obtain->Subscribe([this](const RewardObtainConfig& config) { Obtained.push_back(config); }));
  }

  std::string Record(int level, std::string_view status) const {
    // The next reward is due three hours and half a minute after ServerNow. The half minute
    // absorbs the seconds that a test spends on its own runs, so the countdown doesn't slip below
    // a full minute.
    return fmt::format(R"({{"districtId": 7, "districtConstructionLevel": {}, "status": "{}", "expiredAt": {}}})",
                       level, status, ServerNow + 3 * 3600 + 30);
  }

  void Start(int percent, std::string_view status, bool isEnabled = true) {
    // Percent become ten-thousandths: 55 gives a level of 5500.
    Backend->Answer("district/mining", "[" + Record(percent * 100, status) + "]");
    Completions =
        AddTo(Game, New<map::DistrictCompletionsLogic>({Backend->Client(), {{7, {percent, 100}}}, New<Command<>>()}));
    auto district = New<data::DistrictMapItem>();
    district->Meta = New<data::DistrictMeta>();
    district->Meta->AssetKey = "districts/centre";
    // BeginClaim and WaitSign are left unset, so claims here run without either.
    Entity = AddTo(Game, New<MiningEntity>({
                             .Logic = {Backend->Client(), Completions, New<Command<std::optional<int64_t>>>(),
                                       New<Property<bool>>(isEnabled), [this](int64_t) { return Gauge; }},
                             .AssetLoader = AssetLoader,
                             .Analytics = Analytics,
                             .SceneClick = SceneClick,
                             .GetDistrictIdByIndicatorView = [](auto&) { return 7; },
                             .GetDistrictMetaById = [=](int64_t) { return district; },
                             .Config = The<Assets>().Load<MiningConfig>("config/town/MiningConfig"),
                             .UiCommon = Ui.Root,
                             .IsMainScreenIdle = IsMainScreenIdle,
                             .OpenRewardObtain = Obtain,
                             .RewardReceived = Loot.RewardReceived,
                             .RewardsConfig = The<Assets>().Load<RewardsConfig>("config/town/RewardsConfig"),
                         }));
    // Gives the first requests time to be answered.
    Game.Run(1);
  }

  // Nothing while a finger couldn't hit it.
  Ref<MiningStarView> Star() {
    auto star = The<World>().Find<MiningStarView>();
    return star && star->Owner().GetComponent<Collider>()->IsRunning() ? star : nullptr;
  }

  float GlowOf(const char* property) { return Ground->SharedMaterial()->GetFloat(property); }

  // A day and a half ahead of the device.
  int64_t ServerNow =
      std::chrono::floor<std::chrono::seconds>(The<Calendar>().UtcNow() + 36h).time_since_epoch().count();
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<Command<RewardObtainConfig>> Obtain = New<Command<RewardObtainConfig>>();
  std::vector<RewardObtainConfig> Obtained;
  Ref<Renderer> Ground;
  Ref<MiningIndicatorView> Gauge;
  Ref<map::DistrictCompletionsLogic> Completions;
  Ref<MiningEntity> Entity;
};

TEST_F(MiningDistrict, AFailedClaimShowsNothingAndADoubleTapClaimsOnce) {
  Start(55, "AVAILABLE");
  ASSERT_TRUE(Star());
  EXPECT_TRUE(The<World>().FindNamed("star_04"));
  EXPECT_FALSE(The<World>().FindNamed("star_03"));
  EXPECT_EQ(GlowOf("_GlintraColor"), 1);
  // No answer to the claim has been set yet, so it fails and must leave no reward and no report.
  Click(Star());
  Game.Run(1);
  EXPECT_TRUE(Obtained.empty());
  EXPECT_EQ(Reported("mining_claimed_reward"), 0);

  // One answer for the claim and the refresh, which have one path.
  Backend->Answer("7/mining", R"({"experience": 5, "districtConstructionLevel": 5500, "status": "REWARD_COLLECTED"})");
  auto star = Star();
  Click(star);
  // Finds the district still in _claiming and does nothing.
  Click(star);
  Game.Run(2);
  // The reward screen hasn't been completed, so the claim still lasts and this tap on the old star
  // is ignored as well.
  Click(star);
  Game.Run(1);
  ASSERT_EQ(Obtained.size(), 1u);
  EXPECT_EQ(Obtained[0].Rewards.at(data::RewardType::Experience), 5);
  EXPECT_FALSE(The<World>().Find<MiningStarView>());
  EXPECT_EQ(GlowOf("_GlintraColor"), 0);
  // The glow rests at the built share, 55 / 100.
  EXPECT_FLOAT_EQ(GlowOf("_GlowIntensity"), 0.55f) << "the pulse has ended";

  // The completions are asked for only once the player is done with the reward.
  EXPECT_EQ(Backend->CallsTo("construction-completions"), 0);
  Obtained[0].OnComplete();
  Game.Run(0.1f);
  EXPECT_EQ(Backend->CallsTo("construction-completions"), 1);
}

TEST_F(MiningDistrict, TheScreenOfItsRewardLeadsBackToTheTownUnlessTheyHaveFollowedALink) {
  Start(55, "AVAILABLE");
  // Stays available after the claim, so that the second round of the loop finds a star again.
  Backend->Answer("7/mining", R"({"experience": 5, "districtConstructionLevel": 5500, "status": "AVAILABLE"})");
  Ui.ShowHud();
  auto town = Ui.Shown();
  RouteState link{{UiWidgetIds::Backplate, UiWidgetIds::Background}},
      reward{{UiWidgetIds::Backplate}, {.IsPassing = true}};
  for (bool followsLink : {false, true}) {
    SCOPED_TRACE(followsLink);
    Click(Gauge);
    Ui.Settle();
    ASSERT_THAT(Ui.Shown(), testing::Contains(UiWidgetIds::Mining));
    Click(Star());
    Game.Run(1);
    // Stands in for the reward screen, which Obtain only records here.
    Ui.Root->Route(reward);
    Ui.Settle();
    if (followsLink) Ui.Root->Route(link);
    Ui.Settle();
    // Leads past the mining screen to the town. When a link has taken over the screen in the
    // meantime, its route must stay as it is.
    Obtained.back().OnComplete();
    Ui.Settle();
    EXPECT_EQ(Ui.Shown(), followsLink ? link.Widgets : town);
  }
}

TEST_F(MiningDistrict, LootThatCannotBeShownDoesNotBarTheDistrict) {
  Start(55, "AVAILABLE");
  Backend->Answer("7/mining", R"({"experience": 5, "districtConstructionLevel": 5500, "status": "AVAILABLE"})");
  // Throws out of HandOver(), in the middle of a claim. ClaimReward() has to log that and still
  // release the district.
  auto fault = Obtain->Subscribe([] { throw Failure("No such look"); });
  Click(Star());
  Game.Run(2);
  Game.ExpectError("No such look");

  fault->Dispose();
  Click(Star());
  Game.Run(1);
  // Each claim is reported before its loot is handed over, so the one that failed to show counts
  // too.
  EXPECT_EQ(Reported("mining_claimed_reward"), 2);
}

TEST_F(MiningDistrict, TheStarComesWithTheFirstQuarterAndAsSoonAsTheBackendTellsOfIt) {
  // A level of 2400 is just short of the first tier: 2400 / 2500 gives 0.
  Start(24, "REWARD_COLLECTED");
  auto build = [&](int percent) {
    Backend->Answer(
        "construction-completions",
        fmt::format(R"([{{"districtMapItemId": 7, "progress": {{"current": {}, "target": 100}}}}])", percent));
    // Has the changed completions read, as happens after a building is finished.
    Completions->RefreshIndicators();
    Game.Run(1);
  };
  build(25);
  // At 2500 / 2500 the first tier is reached, but the star waits for the backend's record.
  EXPECT_FALSE(Star());
  Backend->Answer("7/mining", Record(2500, "AVAILABLE"));
  // Nothing but time passes here: the star comes without another refresh of the completions.
  Game.Run(2);
  EXPECT_TRUE(Star());
}

TEST_F(MiningDistrict, ARewardThatAnotherDeviceHasTakenIsReadAndNoLongerOffered) {
  std::vector<RewardReceivedEvent> read;
  AddTo(Game, Loot.RewardReceived->Subscribe([&](const RewardReceivedEvent& event) { read.push_back(event); }));
  Start(55, "AVAILABLE");
  Click(Gauge);
  Ui.Settle();
  // For the claim and the refresh.
  Backend->Answer("7/mining", fmt::format(R"({{"experience": 0, {})", Record(5500, "REWARD_COLLECTED").substr(1)));
  // Claims from the card, not from the star; both take the same path.
  Ui.Tap(*The<World>().FindNamed("Claim")->GetComponent<ui::quor::UiButton>());
  Game.Run(1);
  // An amount of 0 means there is nothing to show, so the event below asks for a synchronization
  // of the kinds that the tiers name.
  EXPECT_TRUE(Obtained.empty());
  EXPECT_FALSE(The<World>().FindNamed("Claim"));
  // The refreshed record says the reward is collected, so the countdown takes the button's place.
  EXPECT_TRUE(The<World>().FindNamed("Time"));
  ASSERT_EQ(read.size(), 1u);
  EXPECT_TRUE(read[0].NeedSync && read[0].Rewards.contains("Experience"));
}

TEST_F(MiningDistrict, ACardIsThereBeforeItsRewardsAreKnownAndGetsThemAsSoonAsTheyAre) {
  auto rewards = R"([{"districtConstructionLevel": 2500, "possibleRewards": [{"experience": 5}]}])";
  // Makes the first round fail, which has to be repeated without any prompting.
  Backend->Refuse("possible-rewards");
  Start(55, "AVAILABLE");
  Click(Gauge);
  Game.Run(1);
  Game.ExpectError("Error fetching rewards");
  // The card gets an empty list of tiers and must cope with it.
  EXPECT_TRUE(The<World>().FindNamed("Card"));
  EXPECT_FALSE(The<World>().Find<MiningRewardCapsuleView>());
  Backend->Answer("possible-rewards", rewards);
  // Long enough for the next round, which refreshes the open card.
  Game.Run(4);
  EXPECT_TRUE(The<World>().Find<MiningRewardCapsuleView>());
}

TEST_F(MiningDistrict, TheCountdownGoesByTheServersClockAsItIsNowAndEndsInTheButton) {
  Start(30, "REWARD_COLLECTED");
  // An hour in one frame, which moves the device's clock along.
  Game.Frame(3600);
  Click(Gauge);
  Ui.Settle();
  // From 3 h 30 s an hour and a few seconds have gone, which leaves 2 h and some seconds. Without
  // the offset, a day and a half would be added.
  EXPECT_EQ(The<World>().FindNamed("Time")->GetComponent<Text>()->GetText(), "2h 0m");
  EXPECT_FALSE(The<World>().FindNamed("Claim"));
  // More than what is left, so the open card must change by itself.
  Game.Frame(2 * 3600 + 30);
  EXPECT_TRUE(The<World>().FindNamed("Claim"));
  EXPECT_FALSE(The<World>().FindNamed("Time"));
}

TEST_F(MiningDistrict, AsksNothingAndShowsNothingWhileItIsSwitchedOff) {
  Start(55, "AVAILABLE", false);
  // Nobody has subscribed to clicks on the scene, so the HUD stays.
  Click(Gauge);
  Game.Run(1);
  EXPECT_EQ(Backend->CallsTo(""), 0);
  // The ground still shows the built share, as MiningLogic is made even when mining is off.
  EXPECT_FLOAT_EQ(GlowOf("_GlowIntensity"), 0.55f);
  EXPECT_FALSE(Star());
  EXPECT_EQ(Ui.Shown(), UiWidgetIds::HudWidgets());
}

}  // namespace
}  // namespace town::attractions
