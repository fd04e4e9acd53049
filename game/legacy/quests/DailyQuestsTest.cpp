/*
 * Tests daily quests from the backend's answer to the player's taps. The first fixture joins
 * DailyInfo and DailyQuests to prepared server answers and counts changes, errors and rewards; the
 * second puts the screen and a graph of menu states around them. A test sets the answer first,
 * then triggers the request and runs the game for a moment so that the answer arrives. Since
 * quests stay fresh for a minute, tests call SetDirty where they need a second request sooner.
 */
#include "game/legacy/quests/DailyQuests.h"

#include "engine/assets/Assets.h"
#include "engine/files/GameFolder.h"
#include "engine/scene/SceneObject.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/test/ApiFixture.h"
#include "game/content/KeyedAssetLoader.h"
#include "game/host/test/TestBridge.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/test/TestWaitSign.h"
#include "game/legacy/menus/test/TownMenus.h"
#include "game/legacy/products/BuildingView.h"
#include "game/legacy/quests/DailyInfo.h"
#include "game/legacy/quests/DailyPopupUI.h"
#include "game/legacy/quests/DailyStates.h"
#include "game/legacy/quests/TovnikDailyEvents.h"
#include "game/legacy/rewards/claim/RewardScreenStatics.h"
#include "game/legacy/rewards/hints/RewardHintStatics.h"
#include "game/ui/zorvik/screens/popup/ZorvikPopupScreen.h"

namespace legacy {

using namespace std::chrono_literals;
using api::ErrorType;
using host::GameTypes;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

constexpr auto StatusUrl = "glintra-daily/status", QuestsUrl = "mission/glintra-daily";

// The target is fixed at 2, so 2 uses fill the progress. The name holds an entity that reading has
// to replace.
Json Quest(const char* id, const char* category, const char* status, int uses, std::vector<Json> rewards) {
  return {{"id", id},
          {"name", "Front seat,&nbsp;please"},
          {"status", status},
          {"category", category},
          {"progress", {{"current", uses}, {"target", 2}}},
          {"serviceLink", "https://cabbo.test"},
          {"reward", std::move(rewards)}};
}

// These two write their kind in different cases, and both have to be understood.
Json Stars(int amount) { return {{"type", "stars"}, {"amount", amount}}; }
Json Points(int amount) { return {{"type", "GLINTRA_POINTS"}, {"amount", amount}}; }
// The kind is given as a number in text. Without a date the field is still sent, but as null,
// which must be read as no expiry.
Json PromoCode(const char* expires = nullptr) {
  return {{"type", "2"},
          {"service", "PANTRIX"},
          {"hint", "Free delivery"},
          {"rewardLink", "https://<domain>/codes"},
          {"expiredAt", expires ? Json(expires) : Json()}};
}

struct DailyQuestsTest : api::ApiFixture {
  DailyQuestsTest() {
    AddTo(Game,
          The<api::ErrorHandler>().ErrorReceived().Subscribe([this](ErrorType type, bool) { Errors.push_back(type); }));
    AddTo(Game, Claimed->Subscribe([this](const api::RewardData& reward) { Rewards.push_back(reward.GlintraPoints); }));
    // The id that DailyInfo looks for; without it, the purchase of this house would be ignored.
    House->MetaData.BusinessId = "daily_04_01";
    Info = AddTo(Game, New<DailyInfo>({
                           .UserId = UserId,
                           .AreBuildingsShown = AreBuildingsShown,
                           .GetBuildings = [this] { return Buildings; },
                           .BuildingPurchased = Purchased,
                       }));
    Quests = AddTo(Game, New<DailyQuests>({.Info = Info, .UserId = UserId, .RewardClaimed = Claimed}));
    AddTo(Game, Quests->QuestsChanged().Subscribe([this] { ++Changes; }));
  }

  void TellStatus(bool hasDaily) {
    // The answer has to be in place first, as the next line already sends the request.
    Servers->Answer(StatusUrl, ToText({{"status", {{"hasDaily", hasDaily}, {"hasNewMissions", true}}}}));
    // Notifies even if the id was "7" before, so that calling this twice asks for the status
    // twice.
    UserId->SetAndNotify("7");
    Game.Run(0.1f);
  }
  void Open() {
    // Filled before the buildings are shown, because DailyInfo reads the list at that moment and
    // not again.
    Buildings = {House};
    AreBuildingsShown->Set(true);
    TellStatus(true);
  }
  void Answer(std::initializer_list<Json> quests) { Servers->Answer(QuestsUrl, ToText({{"missions", quests}})); }
  // How many requests and changes that has brought.
  std::pair<int, int> Request() {
    // Differences are returned, so what a test did earlier doesn't matter. A result of 1 and 1
    // means that the backend was asked once and one change was announced.
    int requests = Servers->Count(QuestsUrl), changes = Changes;
    Quests->RequestQuests();
    Game.Run(0.1f);
    return {Servers->Count(QuestsUrl) - requests, Changes - changes};
  }

  Ref<Property<std::string>> UserId = New<Property<std::string>>();
  Ref<Property<bool>> AreBuildingsShown = New<Property<bool>>(false);
  Ref<SceneObject> Plot = New<SceneObject>("House");
  Ref<BuildingView> House = Plot->AddComponent<BuildingView>();
  std::vector<Ref<BuildingView>> Buildings;
  Ref<Command<Ref<BuildingView>>> Purchased = New<Command<Ref<BuildingView>>>();
  Ref<Command<api::RewardData>> Claimed = New<Command<api::RewardData>>();
  Ref<DailyInfo> Info;
  Ref<DailyQuests> Quests;
  std::vector<ErrorType> Errors;
  std::vector<int> Rewards;
  int Changes = 0;
};

// With the menus around them.
struct DailyMenusTest : DailyQuestsTest {
  // The screen gets the same Info and Quests that the base fixture made, so a test can act on them
  // directly and look at the result on the screen. The state that shows rewards is added by the
  // one test that needs it.
  DailyMenusTest() {
    The<Assets>().AddFolder(MadeFolder() / "catalogs/main");
    Popup = TheScreen<DailyPopupUI>();
    Popup->Init({.Info = Info, .Quests = Quests, .WebViewClosed = WebViewClosed});
    Menus.AddState<DailyShowState>("daily_show");
    Menus.AddState<DailyToPlaceState>("daily_to_place");
    Menus.AddState<MainToDailyOpenEventState>("main_to_daily_open_event");
  }

  Transform& Part(const std::string& path) {
    auto* part = Popup->GetTransform().Find("Window/Content/Scroll/Page/" + path);
    // A misspelt path fails the test instead of passing for a part that is hidden.
    if (!part) throw NullReference("There is no " + path);
    return *part;
  }
  bool Shows(const std::string& path) { return Part(path).Owner().IsActive(); }
  void Tap(const std::string& path) {
    Menus.Tap(Part(path));
    // A second is enough for the menus to reach the state that the tap leads to.
    Game.Run(1);
  }
  std::vector<std::string> Opened(GameTypes type) {
    std::vector<std::string> links;
    // Messages name their address in one of two fields; one with neither gives an empty entry, so
    // the number of messages still shows.
    for (auto& message : Host.Sent(type)) links.push_back(message.value("url", message.value("deeplink", "")));
    return links;
  }

  // Commas separate the chains, and dashes lead from one state to the next. Several chains start
  // at daily_idle, which is how one screen leads to the place, the hints and the way back.
  TownMenus Menus{
      Game,
      "main_screen_idle - daily_show - daily_idle - main_screen_show - main_screen_idle, daily_idle - daily_to_place - "
      "main_screen_show, daily_idle - daily_to_reward_hint, daily_idle - daily_to_special_reward_hint, daily_idle - "
      "daily_idle_to_promo_code_hint, main_screen_idle - main_to_daily_open_event - daily_show, main_screen_idle - "
      "daily_reward_screen_show - daily_reward_to_claim - main_screen_show"};
  // The picture of their building.
  Ref<ResourcesEntity> Resources =
      AddTo(Game, New<ResourcesEntity>({.Loader = AddTo(Game, New<content::KeyedAssetLoader>())}));
  host::TestBridge Host;
  Ref<Command<>> WebViewClosed = New<Command<>>();
  Ref<DailyPopupUI> Popup;
};

}  // namespace

TEST_F(DailyQuestsTest, ThereAreQuestsForSubscribersWhoseBuildingStands) {
  using enum DailyStatus;
  auto status = [&] { return Info->Status()->Value(); };
  EXPECT_EQ(status(), Unavailable);
  TellStatus(true);
  EXPECT_EQ(status(), Unlocked);
  EXPECT_TRUE(Info->HasNewMissions()->Value());
  // The list of buildings is still empty, so the first showing finds nothing and the status stays.
  AreBuildingsShown->Set(true);
  EXPECT_EQ(status(), Unlocked) << "it isn't among them";
  // The purchase alone makes up for it, without another look at the list.
  Purchased->Execute(House);
  EXPECT_EQ(status(), Available);
  TellStatus(false);
  EXPECT_EQ(status(), WasAvailable);
  // The answer lacks the required status, so reading stops before the flags are touched.
  Servers->Answer(StatusUrl, "{}");
  UserId->SetAndNotify("7");
  Game.Run(0.1f);
  EXPECT_EQ(status(), WasAvailable) << "what can't be read changes nothing";
  // Takes away what the unreadable answer has logged.
  Game.TakeErrors();
}

TEST_F(DailyQuestsTest, TheBackendIsAskedOnceInAMinuteOrWhenSomethingMayHaveChanged) {
  TellStatus(true);
  // With the status Unlocked, no request goes out, yet listeners get a change, by which the screen
  // can show why there are no quests.
  EXPECT_EQ(Request(), std::pair(0, 1)) << "their building doesn't stand";
  Open();
  Answer({Quest("b", "CABBO", "NEW", 0, {}), Quest("a", "CABBO", "NEW", 0, {})});
  EXPECT_EQ(Request(), std::pair(1, 1));
  // The backend's order is kept: b comes before a, as it was sent.
  EXPECT_EQ(Quests->AllQuests().at(0).Id, "b");
  // Still within the minute, so the list at hand is announced again.
  EXPECT_EQ(Request(), std::pair(0, 1));
  Quests->SetDirty();
  EXPECT_EQ(Request(), std::pair(1, 1));
  // One second more than the minute for which the quests count as fresh.
  Game.Run(61);
  Servers->Stall(QuestsUrl);
  // The request is out, but with the answer held back there is no change to announce.
  EXPECT_EQ(Request(), std::pair(1, 0));
  EXPECT_EQ(Request(), std::pair(0, 0)) << "the answer is still out";
}

TEST_F(DailyQuestsTest, WhatMayHaveChangedMeanwhileIsAskedForAgain) {
  Open();
  Answer({});
  int requests = Servers->Count(QuestsUrl);
  Quests->RequestQuests();
  // Comes while the first answer is still out. That answer is then dropped and a second request
  // follows, which makes two, though RequestQuests was called here just once.
  Quests->SetDirty();
  Game.Run(0.1f);
  EXPECT_EQ(Servers->Count(QuestsUrl), requests + 2);
}

TEST_F(DailyQuestsTest, AFailureIsToldAndTriedAgainButTheEndOfTheQuestsIsNone) {
  Open();
  // The first code has a meaning of its own, the second comes out as the general server error.
  // Neither round needs SetDirty, since a failure clears the time of the request.
  for (auto [status, error] : {std::pair{404, ErrorType::NotFound}, {418, ErrorType::ServerError}}) {
    Servers->Answer(QuestsUrl, "", status);
    EXPECT_EQ(Request(), std::pair(1, 0)) << status;
    // Emptied with each check, so that the next one sees only its own errors.
    EXPECT_THAT(std::exchange(Errors, {}), ElementsAre(error));
  }
  Answer({Quest("a", "CABBO", "NEW", 0, {})});
  EXPECT_EQ(Request(), std::pair(1, 1));
  // A quest with nothing but an id lacks required fields, which makes the whole answer unreadable.
  // The quest read before stays in the list.
  Servers->Answer(QuestsUrl, R"({"missions": [{"id": "b"}]})");
  Quests->SetDirty();
  Request();
  EXPECT_EQ(Quests->AllQuests().size(), 1u) << "what can't be read changes nothing";
  EXPECT_THAT(std::exchange(Errors, {}), ElementsAre(ErrorType::ServerError));
  Game.TakeErrors();

  // Code 500 is taken as the end of the quests: a change is announced, the list is emptied and no
  // error is raised. The building still stands, hence WasAvailable.
  Servers->Answer(QuestsUrl, "", 500);
  EXPECT_EQ(Request(), std::pair(1, 1));
  EXPECT_EQ(Info->Status()->Value(), DailyStatus::WasAvailable);
  EXPECT_THAT(Errors, IsEmpty());
  EXPECT_THAT(Quests->AllQuests(), IsEmpty());
}

TEST_F(DailyQuestsTest, AreReadInAllTheirSpellings) {
  using enum DailyQuestStatus;
  struct {
    const char *Category, *Status;
    // Case doesn't matter, and a number in text counts from zero in the order of the enum, so "2"
    // is New. Two rows differ from what was sent: ACHIEVED stays only for TRADORY, and reached
    // becomes In_Progress even there.
    DailyQuestStatus Read;
  } statuses[] = {{"TRADORY", "ACHIEVED", Achieved},   {"CABBO", "ACHIEVED", In_Progress},
                  {"TRADORY", "reached", In_Progress}, {"CABBO", "2", New},
                  {"CABBO", "Completed", Completed},   {"CABBO", "EXPIRED", Expired}};
  for (auto& [category, status, read] : statuses) {
    auto quest = ReadDailyQuests({{"missions", {Quest("a", category, status, 1, {Stars(3), Stars(9)})}}}).at(0);
    EXPECT_EQ(quest.Status, read) << category << " " << status;
    EXPECT_EQ(quest.Name, "Front seat,\u00A0please");
    // Of 3 and 9 stars, the first reward counts.
    EXPECT_EQ(quest.Rewards.Stars, 3);
  }
  // Four of these five fail, each in its own way: no object, an unknown name, a number outside the
  // kinds, and an amount that isn't a number. The points at the end must still be read.
  std::vector<Json> odd = {
      nullptr, {{"type", "coins"}, {"amount", 5}}, {{"type", "7"}}, {{"type", "stars"}, {"amount", "x"}}, Points(5)};
  auto rewards = ReadDailyQuests({{"missions", {Quest("a", "CABBO", "NEW", 0, odd)}}}).at(0).Rewards;
  EXPECT_EQ(rewards.GlintraPoints, 5);
  EXPECT_EQ(rewards.Stars, 0);
  // One logged error for each reward that was skipped.
  EXPECT_EQ(Game.TakeErrors().size(), 4u);
}

TEST_F(DailyQuestsTest, WhatOneHasBroughtIsToldOnceToEachPlayer) {
  Open();
  // Only a is done, so its 10 points are told; the 20 of b have to wait.
  Answer({Quest("a", "CABBO", "COMPLETED", 2, {Points(10)}), Quest("b", "CABBO", "IN_PROGRESS", 1, {Points(20)})});
  Request();
  Quests->SetDirty();
  Request();
  // The second request brought the same quest a, but its id was already stored, so there is one
  // entry and not two.
  EXPECT_THAT(std::exchange(Rewards, {}), ElementsAre(10));
  Answer({Quest("a", "CABBO", "COMPLETED", 2, {Points(10)}), Quest("b", "CABBO", "COMPLETED", 2, {Points(20)})});
  Quests->SetDirty();
  Request();
  // Now b is new among those done, and a isn't counted again: 20, not 30.
  EXPECT_THAT(std::exchange(Rewards, {}), ElementsAre(20));
  // The stored ids belong to a player. For this one nothing is stored yet, so both quests count
  // and come as one reward of 10 + 20 = 30.
  UserId->Set("8");
  Quests->SetDirty();
  Request();
  EXPECT_THAT(Rewards, ElementsAre(30));
}

TEST_F(DailyMenusTest, TheSheetShowsQuestsOrWhyThereAreNone) {
  Menus.GoTo("daily_show");
  EXPECT_EQ(Menus.State(), "daily_idle");
  // Nothing is known of the player yet, so the status is Unavailable.
  EXPECT_TRUE(Shows("None"));
  Popup->Screen()->OnClose();
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "main_screen_show");

  Menus.GoTo("main_screen_idle");
  TellStatus(true);
  Menus.GoTo("daily_show");
  // Quests are granted but no building stands, so the screen offers to place it.
  EXPECT_TRUE(Shows("Place"));
  EXPECT_FALSE(Shows("None"));
  Tap("Place/PlaceIt");
  EXPECT_EQ(Menus.State(), "main_screen_show");
  EXPECT_FALSE(Popup->IsEnabled());
  // As the main screen does.
  ui::zorvik::ZorvikScreen::UnlockInput();

  Menus.GoTo("main_screen_idle");
  Open();
  // Holding the answer back makes the moment between the two visible: the status is already
  // Available, while the quests have yet to come.
  Servers->Stall(QuestsUrl);
  Menus.GoTo("daily_show");
  EXPECT_FALSE(Shows("Place")) << "it is no longer true";
  // Even an empty list belongs to the quests' part, for the part depends on the status and not on
  // the number of cards.
  Servers->Requests.back()->Answer({.Status = 200, .Body = R"({"missions": []})"});
  Game.Run(0.1f);
  EXPECT_TRUE(Shows("Quests"));
  EXPECT_FALSE(Info->HasNewMissions()->Value());
  auto height = [&] { return RectOf(Part("Quests/Intro").Owner()).Size().y; };
  // Load has collapsed the text, so this is the height to compare with after the tap.
  float folded = height();
  Tap("Quests/Intro/Summary");
  EXPECT_GT(height(), folded + 10);
  Tap("Quests/Footer/Terms");
  EXPECT_THAT(Opened(GameTypes::OPEN_BROWSER), ElementsAre("https://tovnik.example/legal/glintra_daily"));
}

TEST_F(DailyMenusTest, PointsAreAskedForAnewAfterAPageThatGivesSome) {
  auto points = The<api::ApiData>().Get<api::GlintraPointsParser>();
  points->SetData({}, true);
  Open();
  Answer({});
  Menus.GoTo("daily_show");
  // Opening the screen must not mark the points by itself, or the check after the tap would prove
  // nothing.
  EXPECT_FALSE(points->IsRequestNeed());
  Tap("Quests/Footer/About");
  EXPECT_TRUE(points->IsRequestNeed());
}

TEST_F(DailyMenusTest, WhoeverWaitsForQuestsSeesItUntilThereIsAnAnswer) {
  TestWaitSign sign(Game);
  Open();
  // Success and failure both have to end the wait. The failure announces no change of the quests,
  // so there the end of loading alone takes the sign away.
  for (int status : {200, 400}) {
    Servers->Stall(QuestsUrl);
    // In the second round the quests would otherwise still be fresh, and nobody would have to
    // wait.
    Quests->SetDirty();
    Menus.GoTo("daily_show");
    Game.Run(1);
    EXPECT_TRUE(sign.IsSeen());
    Servers->Requests.back()->Answer({.Status = status, .Body = R"({"missions": []})"});
    Game.Run(1);
    EXPECT_FALSE(sign.IsSeen());
    // Leaves the screen and returns to the start of the chain, so that the next round loads it
    // anew.
    Menus.GoTo("main_screen_show");
    Menus.GoTo("main_screen_idle");
  }
}

TEST_F(DailyMenusTest, ACardLeadsToItsPartnerAndIsDoneWhenThePlayerIsBack) {
  Open();
  Answer({Quest("a", "CABBO", "IN_PROGRESS", 1, {Stars(3), Points(30)})});
  Menus.GoTo("daily_show");
  std::string foot = "Quests/Cards/Quest/Foot/";
  EXPECT_FALSE(Shows(foot + "Party/Confetti"));
  Tap(foot + "Go");
  EXPECT_EQ(Host.Sent(GameTypes::OPEN_GLINTRA_SDK_WEB_VIEW).size(), 1u);

  // Prepared before the page closes, since closing it sends the request at once. The minute isn't
  // over by then, so the quest is seen as done only because the screen marks the list as dirty.
  Answer({Quest("a", "CABBO", "COMPLETED", 2, {Stars(3), Points(30)})});
  WebViewClosed->Execute();
  Game.Run(1);
  EXPECT_FALSE(Shows(foot + "Go"));
  EXPECT_TRUE(Shows(foot + "Party/Confetti"));
  Tap(foot + "Capsules/Points");
  EXPECT_EQ(Menus.State(), "daily_to_reward_hint");
  // The amount has travelled from the reward through the card to the hint.
  EXPECT_EQ(The<RewardHintStatics>().Count, 30);
  Menus.GoTo("daily_idle");
  Tap(foot + "Capsules/Stars");
  EXPECT_EQ(Menus.State(), "daily_to_special_reward_hint");
}

TEST_F(DailyMenusTest, WhatIsDoneOnAPartnersOwnPageIsToldAndAFailureIsnt) {
  Open();
  Answer({Quest("a", "CABBO", "COMPLETED", 2, {Points(30)})});
  // The menus haven't gone to the daily screen here, so the request is made in silence. What it
  // brings is told nevertheless.
  WebViewClosed->Execute();
  Game.Run(0.1f);
  EXPECT_THAT(Rewards, ElementsAre(30));
  Servers->Answer(QuestsUrl, "", 400);
  WebViewClosed->Execute();
  Game.Run(0.1f);
  // The same refusal would have been reported if the screen had been running.
  EXPECT_THAT(Errors, IsEmpty());
}

TEST_F(DailyMenusTest, APromoCodeIsCollectedUntilItExpires) {
  Open();
  std::string foot = "Quests/Cards/Quest/Foot/";
  struct {
    int Uses;
    const char* Expires;
    // A quest under way offers its partner's page. Once it is done, the code can be collected with
    // a date far ahead or with none, whereas a date long past leaves just the note that it has
    // expired.
    bool CanGo, CanCollect, HasExpired;
  } cases[] = {{1, nullptr, true, false, false},
               {2, "2999-01-01T00:00:00Z", false, true, false},
               {2, "2001-01-01T00:00:00Z", false, false, true},
               {2, nullptr, false, true, false}};
  for (auto& [uses, expires, canGo, canCollect, hasExpired] : cases) {
    Answer({Quest("a", "PANTRIX", uses < 2 ? "NEW" : "COMPLETED", uses, {PromoCode(expires)})});
    // Each row needs its own answer, and the rows follow each other well within a minute.
    Quests->SetDirty();
    Menus.GoTo("daily_show");
    EXPECT_FALSE(Shows(foot + "Capsules"));
    EXPECT_EQ(Shows(foot + "Go"), canGo);
    EXPECT_EQ(Shows(foot + "Collect"), canCollect);
    EXPECT_EQ(Shows(foot + "PromoCode/Lines/Expired"), hasExpired);
    Menus.GoTo("main_screen_show");
    Menus.GoTo("main_screen_idle");
  }
  // The last row's quest is done and has no date, so its code can still be collected from here on.
  Menus.GoTo("daily_show");
  Tap(foot + "Collect");
  // The placeholder in the link has given way to the configured host.
  EXPECT_THAT(Opened(GameTypes::OPEN_BROWSER), ElementsAre("https://tovnik.example/codes"));
  Tap(foot + "PromoCode");
  EXPECT_EQ(Menus.State(), "daily_idle_to_promo_code_hint");
  EXPECT_EQ(The<PromoCodeHintStatics>().Service, api::PromoCodeService::PANTRIX);
}

TEST_F(DailyMenusTest, AreAnnouncedOnceToEachPlayerWhoGetsThem) {
  // The main screen counts as idle throughout, so the status alone decides when the event is
  // ready.
  auto isIdle = New<Property<bool>>(true);
  auto make = [&](std::string userId) {
    return AddTo(Game, New<TovnikDailyOpenEvent>({.DailyInfo = Info,
                                                  .IsMainScreenIdle = isIdle,
                                                  .UserId = std::move(userId),
                                                  .DailyOpenEventState = New<Property<EventState>>()}));
  };
  auto event = make("7");
  AreBuildingsShown->Set(true);
  Purchased->Execute(House);
  EXPECT_EQ(event->State()->Value(), EventState::Idle) << "there is a building, but there are no quests";
  TellStatus(true);
  EXPECT_EQ(event->State()->Value(), EventState::Ready);
  event->Run();
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "main_to_daily_open_event");
  auto screen = TheScreen<DailyOpenEventUI>();
  Menus.Tap(*screen->GetTransform().Find("Page/Content/Card/Primary"));
  Menus.Settle();
  Game.Run(1);
  EXPECT_EQ(Menus.State(), "daily_idle");
  EXPECT_FALSE(screen) << "it won't come again";
  // The same player is remembered beyond the life of the first event, while another player is
  // still to be told.
  EXPECT_EQ(make("7")->State()->Value(), EventState::Completed);
  EXPECT_EQ(make("8")->State()->Value(), EventState::Ready);
}

TEST_F(DailyMenusTest, WhatQuestsHaveBroughtComesWithTheNextLookAtTheTown) {
  auto isIdle = New<Property<bool>>(false);
  // Made before the request, because rewards are passed on at the moment they are earned and
  // aren't repeated for later listeners.
  auto event = AddTo(Game, New<TovnikDailyRewardEvent>({.Earned = Quests->Earned(), .IsMainScreenIdle = isIdle}));
  Open();
  Answer({Quest("a", "CABBO", "COMPLETED", 2, {Points(10)}), Quest("b", "PANTRIX", "COMPLETED", 2, {PromoCode()})});
  Request();
  // The reward has come, but the player isn't looking at the town, so it is kept until they are.
  EXPECT_EQ(event->State()->Value(), EventState::Idle);
  isIdle->Set(true);
  EXPECT_EQ(event->State()->Value(), EventState::Ready);
  Menus.AddState<DailyRewardShowState>("daily_reward_screen_show");
  event->Run();
  EXPECT_EQ(Menus.State(), "daily_reward_to_claim");
  // Both quests arrive as one reward, with 10 points from the first and one code from the second.
  EXPECT_EQ(The<RewardScreenStatics>().CommonReward->GlintraPoints, 10);
  EXPECT_EQ(The<RewardScreenStatics>().CommonReward->GetCount(api::RewardType::Promo_Code_Pantrix), 1);
  Menus.GoTo("main_screen_show");
  EXPECT_EQ(event->State()->Value(), EventState::Completed);
  // The reward was used up by the run, so a refresh finds none and the event waits for the next.
  event->Refresh();
  EXPECT_EQ(event->State()->Value(), EventState::Idle) << "there is nothing more";
}

}  // namespace legacy
