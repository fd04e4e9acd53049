#include "engine/canvas/ListScroller.h"
#include "engine/device/Machine.h"
#include "engine/files/Preferences.h"
#include "engine/frame/Calendar.h"
#include "engine/scene/World.h"
#include "engine/sound/Sounds.h"
#include "engine/text/Text.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/config/game/GameConfig.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/core/graph/StateMachine.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/account/DeviceSettings.h"
#include "game/legacy/account/PromoCodesPopupUI.h"
#include "game/legacy/account/UserPopupUI.h"
#include "game/legacy/account/UserStates.h"
#include "game/legacy/levels/LevelProgressDelegate.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/test/TestWaitSign.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/legacy/rewards/capsules/RewardCapsule.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

using namespace std::chrono_literals;
using core::graph::StateMachine;
using host::GameTypes;

namespace {

constexpr auto Ways =
    "main_screen_idle - user_screen_show - user_screen_idle - user_to_claim, user_screen_idle - user_to_reward_hint, "
    "user_screen_idle - user_to_promocodes - promo_codes_show - promo_codes_idle - "
    "main_screen_show - main_screen_idle - main_to_claim, user_screen_idle - main_screen_show";

Json Reward(const char* status, int coins) {
  return {{"status", status}, {"reward", {{"actionPoints", {{"points", 0}}}, {"experience", 0}, {"resources", coins}}}};
}

struct AccountTest : api::ApiFixture {
  AccountTest() {
    config::GameConfig::Instance()->EnvironmentConfig.Version = "3.1";
    Servers->Answer("user/glintra-info", R"({"hasGlintra": true, "userGlintraPoints": {"pointsAmount": 1234567}})");
    The<api::ApiData>().Get<api::GlintraPointsParser>()->RequestData(true);
    Game.Frame();

    PromoCodes =
        AddTo(Game, New<PromoCodesLogic>({.UserId = UserId, .OnClaimReward = Claimed, .FeatureEnabled = true}));
    TheScreen<PromoCodesPopupUI>()->Init(PromoCodes);
    Menu = TheScreen<UserPopupUI>();
    Menu->Init({.AllUserRewardsClaimed = New<Command<>>(),
                .OnClaimReward = Claimed,
                .PromoCodesFeatureEnabled = New<Property<bool>>(true),
                .UserCollectionsFeatureEnabled = New<Property<bool>>(true),
                .LogOut = [this] { ++LogOuts; }});
    Menus.AddState<MainToUserState>("user_screen_show");
    Menus.AddState<UserToPromoCodesState>("user_to_promocodes");
    Menus.AddState<PromoCodesShowState>("promo_codes_show");
    AnswerMenu();
  }

  // Five levels: the first two are done, the third has a reward, and the player is on their way to the fourth.
  void AnswerMenu(const char* third = "AVAILABLE") {
    Json levels = Json::array({{{"level", 1}}, {{"level", 2}, {"commonReward", Reward("CLAIMED", 5)}}});
    levels.push_back({{"level", 3}, {"commonReward", Reward(third, 10)}, {"bonusGlintraReward", Reward(third, 7)}});
    levels.push_back({{"level", 4},
                      {"commonReward", Reward("BLOCKED", 20)},
                      {"progress", {{"counter", {{"current", 3}, {"target", 9}}}}}});
    levels.push_back({{"level", 5}, {"commonReward", Reward("BLOCKED", 30)}});
    Servers->Answer(
        "user/menu",
        ToText({{"hasGlintra", true},
                {"publicName", "Ann"},
                {"email", "ann@a.test"},
                {"services", Json::array()},
                {"productsAggregate", {{"mediumDecor", 12}, {"smallDecor", 3}, {"vehicles", 2}, {"people", 1}}},
                {"levelUpInfos", {{"currentLevel", 4}, {"levelUpInfos", levels}}}}));
  }

  void AnswerCodes(std::initializer_list<std::pair<const char*, TimeSpan>> codes) {
    auto seconds = [](DateTime time) {
      return std::chrono::floor<std::chrono::seconds>(time).time_since_epoch().count();
    };
    DateTime now = The<Calendar>().UtcNow();
    Json list = Json::array();
    for (auto& [code, rest] : codes) {
      list.push_back({{"service", "PANTRIX"},
                      {"header", code},
                      {"code", code},
                      {"link", "https://p.test"},
                      {"expirationTimestamp", seconds(now + rest)}});
    }
    Servers->Answer("v1/promocodes", ToText({{"serverTimestamp", seconds(now)}, {"promocodes", list}}));
    UserId->SetAndNotify("7");
    Game.Run(0.1f);
  }

  static void GrantLevel(HttpLine& claim) {
    claim.Answer(
        {.Status = 200,
         .Body = ToText({{"commonPart", Reward("", 10)["reward"]}, {"bonusGlintraPart", Reward("", 7)["reward"]}})});
  }

  void Tap(const Ref<Component>& screen, std::string_view name) {
    auto& part = RectOf(FindChildInHierarchy(screen->GetTransform(), name)->Owner());
    Game.Tap(Vec2(part.ToWorld(Vec3(part.GetRect().Center(), 0))));
    Game.Frame();
  }
  RectTransform& PartOfMenu(std::string_view name) {
    auto* part = FindChildInHierarchy(Menu->GetTransform(), name);
    if (!part) throw NullReference(fmt::format("There is no {}", name));
    return RectOf(part->Owner());
  }
  // On the user menu, which it scrolls there.
  void Tap(std::string_view name) {
    auto &part = PartOfMenu(name), &page = PartOfMenu("Page");
    float place = page.ToLocal(part.ToWorld(Vec3(part.GetRect().Center(), 0))).y;
    page.SetAnchoredPosition(AxisY, std::max(-place - 250, 0.0f));
    // A tap on a list that is still moving only stops it.
    Game.Run(1);
    Tap(Menu, name);
  }
  std::string Shows(std::string_view name) {
    auto* text = PartOfMenu(name).Owner().GetComponent<Text>().Get();
    return text ? text->GetText() : PartOfMenu(name).Find("Count")->Owner().GetComponent<Text>()->GetText();
  }

  TownMenus Menus{Game, Ways};
  host::TestBridge Host;
  Ref<Property<std::string>> UserId = New<Property<std::string>>();
  Ref<Command<api::RewardData>> Claimed = New<Command<api::RewardData>>();
  Ref<PromoCodesLogic> PromoCodes;
  Ref<UserPopupUI> Menu;
  int LogOuts = 0;
};

}  // namespace

TEST_F(AccountTest, TheUserMenuShowsThePlayerAndLeadsOut) {
  Menus.GoTo("user_screen_show");
  EXPECT_EQ(Menus.State(), "user_screen_idle");
  EXPECT_EQ(Shows("Points"), "1 234 567");
  EXPECT_EQ(Shows("Large"), "12");
  EXPECT_EQ(Shows("Chosen"), "Русский");
  EXPECT_THAT(Shows("Version"), testing::HasSubstr("3.1"));
  Tap("Terms");
  EXPECT_EQ(Host.Sent(GameTypes::OPEN_BROWSER).size(), 1);
  Tap("Leave");
  EXPECT_EQ(LogOuts, 1);

  // A menu that can't be had is the last one.
  Servers->Answer("user/menu", "{}");
  Menu->Load({});
  Game.Run(0.1f);
  EXPECT_EQ(Shows("Large"), "12");
  Game.TakeErrors();
}

TEST_F(AccountTest, SoundAndVibrationAreSwitchedForGood) {
  Menus.GoTo("user_screen_show");
  Tap("Sound");
  Tap(Menu, "Sound");
  EXPECT_TRUE(The<Sounds>().IsMuted()) << "the second tap came while the switch was on its way";
  EXPECT_EQ(The<Preferences>().Int(SoundStatePref, 1), 0);
  Tap("Vibration");
  EXPECT_EQ(The<Preferences>().Int(VibrationStatePref, 1), 0);
}

TEST_F(AccountTest, ALevelIsClaimedOnceAndTheTrackGoesOnFromThere) {
  Menus.GoTo("user_screen_show");
  Tap("Claim");
  Tap("Claim");
  EXPECT_EQ(Servers->Count("level-up/3/reward"), 1);
  GrantLevel(*Servers->Requests.back());
  Game.Run(0.2f);
  EXPECT_EQ(Menus.State(), "user_to_claim");
  EXPECT_EQ(The<RewardScreenStatics>().CommonReward->Resources, 10);
  EXPECT_EQ(The<RewardScreenStatics>().GlintraReward->Resources, 7);

  AnswerMenu("CLAIMED");
  Menu->Load({});
  Game.Run(0.1f);
  auto track = The<World>().Find<LevelProgressDelegate>();
  auto list = track->Owner().GetComponent<ListScroller>();
  EXPECT_EQ(list->IndexAt(list->ScrollPosition() + list->ViewportSize() / 2), 4) << "first the level that was claimed";
  Game.Run(2);
  EXPECT_EQ(list->IndexAt(list->ScrollPosition() + list->ViewportSize() / 2), 6);
}

TEST_F(AccountTest, WhoeverClosesTheMenuWaitsNoLongerAndLeavesNothingForTheNextClaim) {
  TestWaitSign sign(Game);
  Menus.GoTo("user_screen_show");
  Tap("Claim");
  auto claim = Servers->Requests.back();
  Game.Run(1);
  EXPECT_TRUE(sign.IsSeen());
  Tap(Menu, "Close");
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "main_screen_show");
  EXPECT_FALSE(sign.IsSeen());
  GrantLevel(*claim);
  Game.Run(0.2f);
  EXPECT_FALSE(The<RewardScreenStatics>().CommonReward);
  EXPECT_FALSE(The<RewardScreenStatics>().GlintraReward);
}

TEST_F(AccountTest, ARewardThatComesDuringAnotherClaimLeavesNothingForTheNext) {
  Menus.GoTo("user_screen_show");
  Tap("Claim");
  auto claim = Servers->Requests.back();
  Tap(Menu, "Close");
  Game.Run(1);
  StateMachine::ChangeState("main_screen_idle");
  StateMachine::ChangeState("main_to_claim");
  GrantLevel(*claim);
  Game.Run(0.2f);
  EXPECT_FALSE(The<RewardScreenStatics>().CommonReward);
  EXPECT_FALSE(The<RewardScreenStatics>().GlintraReward);
}

TEST_F(AccountTest, ARewardThatComesWhileAnotherIsExplainedIsSeenAfterwards) {
  Menus.GoTo("user_screen_show");
  Tap("Claim");
  auto claim = Servers->Requests.back();
  StateMachine::ChangeState("user_to_reward_hint");
  GrantLevel(*claim);
  Game.Run(0.2f);
  EXPECT_EQ(Menus.State(), "user_to_reward_hint");
  StateMachine::ChangeState("user_screen_idle");
  Game.Run(0.1f);
  EXPECT_EQ(Menus.State(), "user_to_claim");
  EXPECT_EQ(The<RewardScreenStatics>().CommonReward->Resources, 10);
}

TEST_F(AccountTest, AfterALostAnswerTheMenuShowsWhatThePlayerHas) {
  Menus.GoTo("user_screen_show");
  Tap("Claim");
  AnswerMenu("CLAIMED");
  Servers->Requests.back()->Answer({.Status = 500});
  Game.Run(0.5f);
  auto* claim = FindChildInHierarchy(Menu->GetTransform(), "Claim");
  EXPECT_FALSE(claim && claim->Owner().IsActiveInScene());
  Game.TakeErrors();
}

TEST_F(AccountTest, ARewardThatIsStillAheadIsExplained) {
  AnswerMenu("CLAIMED");
  Menus.GoTo("user_screen_show");
  auto capsules = The<World>().FindAll<RewardCapsule>();
  auto ahead = std::ranges::find(capsules, 20, [](auto& capsule) { return capsule->Count(); });
  ASSERT_NE(ahead, capsules.end());
  Menus.Tap(**ahead);
  EXPECT_EQ(Menus.State(), "user_to_reward_hint");
  EXPECT_EQ(The<RewardHintStatics>().Count, 20);
}

TEST_F(AccountTest, PromoCodesAreNewUntilThePlayerHasLookedAtThem) {
  AnswerCodes({{"GOOD", 240h}, {"OLD", -24h}, {"LONG", 480h}});
  EXPECT_EQ(PromoCodes->ActivePromoCodes()->Value(), 2);
  EXPECT_TRUE(PromoCodes->HasNewPromoCodes()->Value());
  EXPECT_EQ(PromoCodes->PromoCodes()[1].Code, "OLD");
  EXPECT_EQ(PromoCodes->PromoCodes()[0].ExpirationTime, "Until 20 June");

  Menus.GoTo("user_screen_show");
  Tap("Promocodes");
  Menus.Settle();
  Game.Run(2);
  EXPECT_EQ(Menus.State(), "promo_codes_idle");
  EXPECT_FALSE(PromoCodes->HasNewPromoCodes()->Value());
  EXPECT_EQ(The<Preferences>().Text(PromoCodesLogic::PromoCodePrefsKey), "PANTRIXGOOD,PANTRIXLONG,PANTRIXOLD,");
  Tap(TheScreen<PromoCodesPopupUI>(), "Copy");
  EXPECT_EQ(The<Machine>().Clipboard(), "GOOD");

  AnswerCodes({{"GOOD", 240h}});
  EXPECT_FALSE(PromoCodes->HasNewPromoCodes()->Value());
  AnswerCodes({{"GOOD", 240h}, {"FRESH", 240h}});
  EXPECT_TRUE(PromoCodes->HasNewPromoCodes()->Value());
  Servers->Answer("v1/promocodes", "{}");
  UserId->SetAndNotify("7");
  Game.Run(0.1f);
  EXPECT_EQ(PromoCodes->PromoCodes().size(), 2u) << "what can't be read changes nothing";
  Game.TakeErrors();
}

}  // namespace legacy
