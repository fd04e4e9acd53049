/*
 * Tests the logic of missions and daily rewards against a scripted backend, and then the rules
 * that derive buttons and looks from a mission's record. Requests make progress only while frames
 * run, so a test scripts the answers, starts a task, lets Finish run some frames and checks the
 * outcome afterwards. An answer stays in place until the test replaces it, which lets a later
 * update see the same data again. The tests at the end need neither backend nor game, as they work
 * on JSON alone.
 */
#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/test/TestGame.h"
#include "game/network/test/ScriptedBackend.h"
#include "game/town/missions/daily/DailyRewardsLogic.h"
#include "game/town/missions/logic/MissionSections.h"
#include "game/town/missions/logic/MissionsLogic.h"
#include "game/town/missions/records/MissionsAssetKeyInfo.h"
#include "game/town/ui/test/TestUi.h"

namespace town::missions {

namespace {

QuestLogMission MissionFrom(std::string_view json) { return FromJson<QuestLogMission>(ParseWireJson(json)); }

struct MissionsTest : testing::Test {
  MissionsTest() {
    // Adds the coins up instead of keeping the last amount, so that a reward given twice shows as
    // a doubled sum. A reward without coins would throw here.
    AddTo(Game, Obtain->Subscribe(
                    [this](const RewardObtainConfig& config) { Coins += config.Rewards.at(data::RewardType::Coins); }));
    // Missions 2 and 4 are in A, 1 and 3 in B, and 3 is finished and worth 5 coins. The tests
    // below count on this unless they script missions of their own.
    Backend->Answer("mission", R"({"missions": [
        {"id": 1, "missionSpec": {"section": "B"}}, {"id": 2, "missionSpec": {"section": "A"}},
        {"id": 3, "status": "PROGRESS_REACHED",
         "missionSpec": {"section": "B", "lootPackage": {"currencies": [{"type": "COINS", "value": 5}]}}},
        {"id": 4, "missionSpec": {"section": "A"}}]})");
  }

  // Makes a new logic on each call, with the same backend and the same HasNew. A second call in
  // one test thus shows what outlasts the first object.
  Ref<MissionsLogic> Start() {
    auto config = The<Assets>().Load<MissionsConfig>("config/town/MissionsConfig");
    auto logic = AddTo(Game, New<MissionsLogic>({config, Backend->Client(), HasNew}));
    Finish(logic->UpdateMissions());
    return logic;
  }

  // Runs ten frames whatever state the task is in. What takes longer, such as a request that is
  // repeated after a failure, is given time with Game.Run instead.
  template <class T>
  void Finish(const Task<T>&) {
    for (int frame = 0; frame < 10; ++frame) Game.Frame();
  }

  TestGame Game;
  TestUi Ui{Game};
  Ref<network::ScriptedBackend> Backend = New<network::ScriptedBackend>();
  Ref<Property<bool>> HasNew = New<Property<bool>>(false);
  Ref<Command<RewardObtainConfig>> Obtain = New<Command<RewardObtainConfig>>();
  int Coins = 0;
};

}  // namespace

TEST_F(MissionsTest, CompletedOnesComeFirstAndAFailedUpdateKeepsThemAllUntilThereIsAnAnswer) {
  auto logic = Start();
  Backend->Refuse("mission");
  Finish(logic->UpdateMissions());
  std::string sections;
  for (auto& section : SectionsOf(logic->GetAllMissionsSorted()))
    sections += fmt::format("{}{} ", section.Name, section.Size);
  // Mission 3 moves from B to Completed, which leaves two in A and one in B. That makes four, so
  // the refused update has removed nothing.
  EXPECT_EQ(sections, "Completed1 A2 B1 ");
  Backend->Answer("mission", R"({"missions": [{"id": 5}]})");
  // UpdateMissions isn't called again, so the new answer can only come from the logic's own
  // repeated request.
  Game.Run(2);
  EXPECT_EQ(logic->Missions().size(), 1u);
}

TEST_F(MissionsTest, OnlyAGrantedClaimRewardsAndItIsNeverOfferedAgain) {
  auto logic = Start();
  // No answer has been scripted for the claim yet, so it fails and the reward has to remain on
  // offer.
  auto refused = logic->ClaimReward(3);
  Finish(refused);
  EXPECT_FALSE(refused.Result());
  EXPECT_TRUE(logic->IsClaimable(3));

  Backend->Answer("missionId=3", "{}");
  Game.ExpectError("Mission 3 is already claimed");
  // The second claim is made before a frame has run, so the first is still unanswered. It causes
  // the expected error and has no result.
  auto granted = logic->ClaimReward(3), again = logic->ClaimReward(3);
  Finish(granted);
  // The backend still lists mission 3 as reached, so it is the logic that has to remember the
  // claim and keep it off the offers.
  Finish(logic->UpdateMissions());
  EXPECT_EQ(granted.Result()->at(data::RewardType::Coins), 5);
  EXPECT_FALSE(again.Result());
  EXPECT_EQ(logic->FirstToClaim(), nullptr);
}

TEST_F(MissionsTest, AViewedMissionIsNewUntilThatIsSaved) {
  auto logic = Start();
  // Viewing alone changes nothing visible yet: mission 1 stays new until SaveViewedMissions.
  for (int id : {1, 2, 3, 4}) logic->Viewed(id);
  EXPECT_TRUE(logic->IsNew(1) && HasNew->Value());
  logic->SaveViewedMissions();
  EXPECT_FALSE(HasNew->Value());
  // A logic made afterwards must know of the saved view too.
  EXPECT_FALSE(Start()->IsNew(1));
}

TEST_F(MissionsTest, TheDaysRewardComesOnceAndOnlyWhenItIsGranted) {
  Backend->Answer("everyday-reward", R"({"rewardAvailability": "AVAILABLE", "claimedThisWeek": 1, "rewards": [
      {"day": 1, "lootBundle": {}}, {"day": 2, "lootBundle": {"currencies": [{"type": "COINS", "value": 7}]}}]})");
  auto daily =
      AddTo(Game, New<DailyRewardsLogic>({Backend->Client(), Obtain, Ui.Root->WaitSign(), [] { return true; }}));
  Finish(daily->UpdateDays());
  Finish(daily->ClaimReward());
  EXPECT_EQ(Coins, 0);

  Backend->Refuse("everyday-reward");
  Backend->Answer("everyday-reward/claim", "{}");
  // Two claims are made with no frame between them, and a third after the grant. Day 2 is worth 7,
  // so a sum of 7 and not 14 or 21 shows that only one was paid.
  daily->ClaimReward();
  Finish(daily->ClaimReward());
  Finish(daily->ClaimReward());
  EXPECT_EQ(Coins, 7);
  // The list of days is refused at this point, so the step from 1 to 2 comes from the granted
  // claim itself.
  EXPECT_EQ(daily->Week().ClaimedThisWeek, 2);

  Backend->Answer("everyday-reward", R"({"rewardAvailability": "AVAILABLE", "claimedThisWeek": 2})");
  Game.Run(2);
  EXPECT_TRUE(daily->Week().IsAvailable()) << "What failed after the claim has been made up for";
}

TEST_F(MissionsTest, EveryLookThatCanBeAskedForIsThere) {
  auto config = The<Assets>().Load<MissionsConfig>("config/town/MissionsConfig");
  config->Validate();
  EXPECT_TRUE(config->GetLook("CABBO_Completed").IsFaded);
  EXPECT_EQ(config->GetLook("CABBO_Completed").Picture, The<Assets>().Load<Sprite>("taxi"));

  // The first Validate has to pass without an error. With this partner removed, the second one
  // must report the look that is now lacking.
  std::erase_if(config->Partners->Partners, [](auto& partner) { return partner.Name == "Cabbo"; });
  Game.ExpectError("MissionsConfig required CABBO");
  config->Validate();
}

TEST_F(MissionsTest, AMissionThatRewardsAnItemShowsItAndOneWhoseItemIsUnknownStaysWithout) {
  Backend->Answer("mission", R"({"missions": [{"id": 1, "missionSpec": {"lootPackage": {"shopItemIds": [7]}}},
                                              {"id": 2, "missionSpec": {"lootPackage": {"shopItemIds": [8]}}}]})");
  Backend->Answer("shopItemIds=7", R"([{"id": 7, "meta": {"type": "VEHICLE", "assetKey": "vehicles/bus"}}])");
  // Item 7 is answered and item 8 isn't. The failure is reported but must not keep mission 2 from
  // being listed, only leave it without a picture.
  Game.ExpectError("can't get item data for shop item 8");
  auto logic = Start();
  auto face = logic->GetFace(logic->Missions().at(0), LookSize::Small);
  // The key vehicles/bus from the item's data is looked up under previews/.
  EXPECT_EQ(face.PictureKey, "previews/vehicles/bus");
  EXPECT_EQ(face.Icon.Id, "Vehicle");
  EXPECT_EQ(logic->GetFace(logic->Missions().at(1), LookSize::Small).PictureKey, "");
}

TEST_F(MissionsTest, AButtonInTheMissionsOwnWordsShowsItsPicture) {
  Backend->Answer("mission", R"({"missions": [{"id": 1, "missionSpec": {"category": "GLINTRA", "clientParameters":
      {"buttonKey": "Go", "viewElements": ["Small_Image_Type_FISH"]}}}]})");
  auto logic = Start();
  EXPECT_EQ(logic->GetFace(logic->Missions().at(0), LookSize::Small).ButtonLook.Picture,
            The<Assets>().Load<Sprite>("fish"));
}

TEST(MissionButtons, FollowFromKindCategoryAndStatus) {
  using enum ClickType;
  // Each case has the mission, then the look, the click and the text expected for its button. The
  // two MOVARO cases differ only in openingMetaView, which turns the way to the app into one to
  // the shop. The Onboarding case keeps the shop's look and text but has no click.
  std::tuple<const char*, const char*, ClickType, const char*> cases[] = {
      {R"({"missionType": "MINI_GAME"})", "Games", Games, "{@ui_quests_open_minigames}"},
      {R"({"missionSpec": {"category": "MOVARO"}})", "MOVARO", ServiceApp, "{@ui_serv_goto_mz_app}"},
      {R"({"missionSpec": {"category": "MOVARO"}, "openingMetaView": {}})", "Shop", Shop, "{@ui_quests_open_shop}"},
      {R"({"missionSpec": {"category": "GLINTRA", "clientParameters": {"buttonKey": "Go"}}})", "AboutGlintra", Shop,
       "Go"},
      {R"({"missionSpec": {"clientParameters": {"buttonState": "INACTIVE"}}})", "", None, ""},
      {R"({"missionSpec": {"clientParameters": {"viewElements": ["Onboarding"]}}})", "Shop", None,
       "{@ui_quests_open_shop}"},
      {R"({"status": "PROGRESS_REACHED"})", "ClaimReward", ClaimReward, "{@ui_quests_claim_reward}"},
      {R"({"status": "REWARD_COLLECTED"})", "", None, ""},
      {R"({"status": "SKIPPED"})", "", None, ""},
  };
  for (auto [json, look, type, text] : cases) {
    auto button = GetMissionsDetailsButton(MissionFrom(json), {});
    EXPECT_EQ(std::tuple(button.LookId, button.Click.ClickType, button.TextKey), std::tuple(look, type, text)) << json;
  }
}

TEST(MissionLooks, FollowFromTheMissionUnlessItNamesItsOwn) {
  auto looks = [](std::string_view json, std::string_view iconKey = "") {
    auto ids = MissionLookIds::Of(MissionFrom(json), iconKey, LookSize::Small);
    return fmt::format("{} {} {}", ids.Icon, ids.Fill, ids.Padlock);
  };
  // An opening level gives the fill Locked here, while the icon and the padlock still follow the
  // category.
  EXPECT_EQ(looks(R"({"missionSpec": {"category": "CABBO"}, "openingMetaView": {"openingLevel": 3}})"),
            "CABBO_Completed Locked CABBO");
  // The same opening level doesn't lock an onboarding mission, whose id also supplies the 2 in its
  // icon.
  EXPECT_EQ(
      looks(R"({"missionSpec": {"specBusinessId": "tovnik-2-onboard-5"}, "openingMetaView": {"openingLevel": 3}})"),
      "ONBOARDING2 ONBOARDING ONBOARDING");
  // Two pictures are named, and the second one is used.
  EXPECT_EQ(looks(R"({"missionSpec": {"clientParameters":
                       {"viewElements": ["Small_Image_Type_COINS", "Small_Image_Type_CHOMVEL"]}}})"),
            "CHOMVEL Tovnik Tovnik");
  EXPECT_EQ(looks("{}", "previews/buildings/cafe_04_b"), "BuildingMedium Tovnik Tovnik");

  auto guided = MissionLookIds::Of(MissionFrom(R"({"missionSpec": {"clientParameters": {"viewElements":
      ["Onboarding", "Progress_Type_FISH", "Detailed_Fill_Type_BIRDS"]}}})"),
                                   "", LookSize::Detailed);
  // For the detailed size the mission's own fill, BIRDS, replaces the onboarding one, but the FISH
  // named for the progress does not.
  EXPECT_EQ(std::tie(guided.Icon, guided.Fill, guided.Progress), std::tuple("ONBOARDING", "BIRDS", "ONBOARDING"));

  // The number in a building's key gives its size, such as 01 for small and 09 for large. A number
  // without a size, like 06, or a key without a number or a folder gives an empty id.
  for (auto [key, id] : {std::pair{"previews/buildings/x_09_", "BuildingLarge"},
                         {"buildings/x_06_", ""},
                         {"buildings/x_01_", "BuildingSmall"},
                         {"buildings/house", ""},
                         {"vehicles/bus", "Vehicle"},
                         {"bus", ""}}) {
    EXPECT_EQ(MissionsAssetKeyInfo(key).GetAssetImageId(), id) << key;
  }
}

}  // namespace town::missions
