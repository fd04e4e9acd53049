/*
 * Runs the host against a backend in memory and a listener in place of the game, and checks what
 * the game would hear and the player would see. Open starts the host, and Play also goes through
 * the messages of a game's start. Ask sends one request, lets a second pass and returns the
 * answer; TakeRequests gives what the host asked by itself. All of them share the list in Ear,
 * from which requests are taken out while answers stay.
 */
#include "standins/host/Host.h"

#include "engine/canvas/Button.h"
#include "engine/files/File.h"
#include "engine/files/GameFolder.h"
#include "engine/files/PersistentData.h"
#include "engine/host/HostLink.h"
#include "engine/net/Network.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "standins/backend/test/BackendInMemory.h"

namespace standins::host {

using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// The game's end of the line, with no game behind it.
class Ear final : public Component, public IHostMessageReceiver {
 public:
  void PushMessage(const std::string& text) override { Heard.push_back(ParseWireJson(text)); }

  // Answers and requests of the host, in the order in which they came.
  std::vector<Json> Heard;
};

struct StandInHost : testing::Test {
  void Open(std::string player = "") {
    // The transport has to be in place before the host opens, because it begins to sign in at
    // once.
    The<Network>().SetTransport(Servers);
    // The host delivers to an object of this name, so the listener must carry it.
    auto listener = New<SceneObject>(Bridge::ListenerName);
    GameEnd = listener->AddComponent<Ear>();
    The<World>().KeptScene().Add(listener);
    Subject = Host::Open({.BackendAddress = "http://servers.test", .ControlToken = "starter", .Player = player});
  }

  // The requests of the start are dropped at the end, so a test sees only what it causes itself.
  // Profile stays null when nobody could be signed in.
  void Play(std::string player) {
    Open(std::move(player));
    Ask("READY_FOR_MESSAGING");
    Profile = Ask("CONFIGURATION")["payload"];
    Ask("READY_FOR_SHOW");
    TakeRequests();
  }

  // The answer that has come a second later; null when there is none.
  Json Ask(const std::string& name, const Json& payload = {}) {
    // Track ids count up from "1". After Play the configuration was "2", which is why tests look
    // for AnswerTo(2) when that answer comes late.
    Json request = {{"type", "request"}, {"trackId", std::to_string(++Asked)}, {"name", name}};
    if (!payload.is_null()) request["payload"] = payload;
    The<HostLink>().Call(Bridge::ClassName, Bridge::MethodName, ToText(request));
    Game.Run(1);
    return AnswerTo(Asked);
  }

  Json AnswerTo(int number) {
    // The host's own requests can't be mistaken for an answer, as their ids are long and begin
    // with zeros.
    auto found = std::ranges::find(GameEnd->Heard, Json(std::to_string(number)), [](Json& m) { return m["trackId"]; });
    return found == GameEnd->Heard.end() ? Json() : *found;
  }

  // What the host has asked of the game since the last time, each with its payload.
  std::vector<std::string> TakeRequests() {
    Game.Run(1);
    std::vector<std::string> requests;
    // Answers are left in the list, for AnswerTo may look for them later.
    std::erase_if(GameEnd->Heard, [&](const Json& message) {
      if (message["type"] != "request") return false;
      requests.push_back(std::string(message["name"]) +
                         (message.contains("payload") ? ToText(message["payload"]) : ""));
      return true;
    });
    return requests;
  }

  SceneObject& Part(std::string_view path) { return Subject->GetTransform().Find(path)->Owner(); }
  // No time passes here, so a test can do the next thing before the backend has answered.
  void Click(std::string_view path) { Part(path).GetComponent<Button>()->Click(); }

  // It stands before the servers, since their folder is asked of the running game.
  TestGame Game;
  Ref<backend::BackendInMemory> Servers = New<backend::BackendInMemory>(backend::Backend::Ctx{
      .Folder = The<PersistentData>().PathOf("backend"), .Address = "http://servers.test", .ControlToken = "starter"});
  Ref<Ear> GameEnd;
  Ref<Host> Subject;
  Json Profile;
  int Asked = 0;
};

}  // namespace

// The logout waits in the bridge until the game listens, and the link waits in the host until
// there is a profile. So the first comes with READY_FOR_MESSAGING, and the second only after a
// player is chosen.
TEST_F(StandInHost, SaysNothingBeforeTheGameListensAndSendsLinksOnlyToAConfiguredOne) {
  Open("mayor");
  Subject->ForceLogout();
  Subject->SendDeepLink("solvarn://game/daily");
  EXPECT_THAT(TakeRequests(), IsEmpty());

  Ask("READY_FOR_MESSAGING");
  EXPECT_THAT(TakeRequests(), ElementsAre("FORCE_LOGOUT"));
  EXPECT_EQ(Ask("CONFIGURATION"), nullptr) << "Nobody is signed in";

  Click("SignedOut/Sheet/Players/settler");
  EXPECT_THAT(TakeRequests(), ElementsAre(R"(SUBSCRIPTION_STATUS{"status":"NO_SUBSCRIPTION"})",
                                          R"(GAME_DEEPLINK{"deeplink":"solvarn://game/daily"})"));
  // The configuration was the second request. It had no answer when it was asked, and gets it now.
  EXPECT_EQ(AnswerTo(2)["payload"]["user"]["displayName"], "Sam");
}

TEST_F(StandInHost, GoesOnWithWhoPlayedLast) {
  // The first round finds no last player and takes "new". The second names "mayor", and the third
  // finds that name after a restart.
  for (auto [asked, expected] : {std::pair{"", "new"}, {"mayor", "mayor"}, {"", "mayor"}}) {
    Play(asked);
    EXPECT_EQ(Subject->Player(), expected);
    Game.Restart();
  }
}

TEST_F(StandInHost, OffersThePlayersInPlaceOfOneWhoIsNotThere) {
  Game.ExpectError("There is no prepared player '../routes'");
  // Put into a path as it is, this name would lead out of "players/" to the control path "routes".
  // It has to end as a player who isn't there.
  Play("../routes");
  EXPECT_TRUE(Part("SignedOut").IsActive());
  EXPECT_EQ(Part("SignedOut/Sheet/Players").GetTransform().ChildCount(), 7);
}

TEST_F(StandInHost, RenewsTheUserUnlessTheBackendIsGoneOrTheUserIs) {
  Play("settler");
  Json renewed = Ask("USER_UPDATE")["payload"];
  EXPECT_EQ(renewed["result"], "Success");
  EXPECT_EQ(renewed["user"]["uid"], Profile["user"]["uid"]);
  // The same user gets a new token, so a game that kept the old one would be noticed.
  EXPECT_NE(renewed["user"]["token"], Profile["user"]["token"]);

  Servers->Kill();
  EXPECT_EQ(Ask("USER_UPDATE")["payload"]["result"], "Fail");
  Servers->Revive();
  Ask("USER_LOGOUT");
  EXPECT_EQ(Ask("USER_UPDATE")["payload"]["result"], "Cancel");
  // Sent straight to the servers, past the host, to see that the token itself has ended and not
  // just the host's use of it.
  HttpRequest late{.Url = "http://servers.test/v1/user",
                   .Headers = {{"Authorization", "OAuth " + std::string(renewed["user"]["token"])}}};
  EXPECT_EQ(Servers->Handle(late).Response.Status, 401) << "A logout ends the token";
}

TEST_F(StandInHost, AsksAgainWhenItCannotSignIn) {
  Servers->Kill();
  Play("settler");
  EXPECT_EQ(Profile, nullptr);

  Servers->Revive();
  Click("Error/Sheet/Button");
  Game.Run(1);
  // The request from the failed start was kept, so the retry answers it without the game asking
  // again.
  EXPECT_EQ(AnswerTo(2)["payload"]["user"]["displayName"], "Sam");
  EXPECT_FALSE(Part("Error").IsActive());
}

TEST_F(StandInHost, TellsOnceThatAScreenWasLeft) {
  Play("new");
  Ask("SHOW_ERROR", {{"errorType", "COMMON"}, {"headerText", "Oh"}, {"bodyText", "No"}, {"buttonText", "Well"}});
  // The second click comes on an error that has been left already, and must not be told to the
  // game.
  for (int i = 0; i < 2; ++i) Click("Error/Sheet/Button");
  EXPECT_THAT(TakeRequests(), ElementsAre(R"(ERROR_ACTION{"errorType":"COMMON"})"));

  Ask("OPEN_DEEPLINK", {{"deeplink", "https://tovnik.example/terms"}});
  // Either would close the page. The first does, and the second must not send another
  // OVERLAY_HIDDEN.
  for (auto closer : {"Page/Veil", "Page/Sheet/Button"}) Click(closer);
  EXPECT_THAT(TakeRequests(), ElementsAre("OVERLAY_SHOWN", "OVERLAY_HIDDEN"));
  // As a place of the town or a mission has them.
  Ask("OPEN_DEEPLINK", {{"deeplink", "solvarn://game/miniGame/stack"}});
  EXPECT_THAT(TakeRequests(), ElementsAre(R"(GAME_DEEPLINK{"deeplink":"solvarn://game/miniGame/stack"})"));

  // Even an address that can't be one gets a page and "success", as the game is told only that
  // something opened.
  EXPECT_EQ(Ask("OPEN_WEB_SCREEN", {{"url", "no address at all"}})["payload"]["result"], "success");
  Click("Page/Sheet/Top/Close");
  EXPECT_THAT(TakeRequests(), ElementsAre("CLOSE_WEB_SCREEN"));
}

TEST_F(StandInHost, TellsWhatCameOfAServiceOnlyOnThePageOfThatService) {
  Play("settler");
  // No time passes between using the service and closing its page, so the answer comes when the
  // next page is open. On the same partner's page it shows its thanks, while the daily page keeps
  // its own words.
  for (auto [next, words] : {std::pair{"partners/walletra", "Thank you!"}, {"daily", "Look in once a day"}}) {
    Ask("OPEN_DEEPLINK", {{"deeplink", "https://tovnik.example/partners/walletra"}});
    Click("Page/Sheet/Action");
    Click("Page/Sheet/Top/Close");
    Ask("OPEN_DEEPLINK", {{"deeplink", fmt::format("https://tovnik.example/{}", next)}});
    EXPECT_THAT(Part("Page/Sheet/Words").GetComponent<Text>()->GetText(), testing::StartsWith(words));
    Click("Page/Sheet/Top/Close");
  }
}

TEST_F(StandInHost, OffersTheGiftOfTheDayOnlyWhileItIsThere) {
  Play("settler");
  Ask("OPEN_DEEPLINK", {{"deeplink", "https://tovnik.example/daily"}});
  EXPECT_TRUE(Part("Page/Sheet/Action").IsActive());
  Click("Page/Sheet/Action");
  // The gift has to be reported before the page is closed and opened again.
  Game.Run(1);
  Click("Page/Sheet/Top/Close");
  for (auto page : {"daily", "daily/gifts"}) {
    Ask("OPEN_DEEPLINK", {{"deeplink", fmt::format("https://tovnik.example/{}", page)}});
    EXPECT_FALSE(Part("Page/Sheet/Action").IsActive());
    EXPECT_THAT(Part("Page/Sheet/Words").GetComponent<Text>()->GetText(), testing::StartsWith("You’ve had"));
    Click("Page/Sheet/Top/Close");
  }
}

TEST_F(StandInHost, EachPageWithAGiftWaitsForItsOwnAnswer) {
  Play("settler");
  // Each fault holds for one call, and each Ask takes a second. The first page asks at 0 and is
  // answered at about 3, the second asks at 1 and is answered at about 7.
  for (int seconds : {3, 6}) {
    Json fault = {{"Route", "glintraometer/v2/user/status"}, {"How", "Slow"}, {"Seconds", seconds}, {"Times", 1}};
    Servers->Handle({.Method = HttpMethod::Post,
                     .Url = "http://servers.test/control/faults",
                     .Headers = {{"Authorization", "Bearer starter"}},
                     .Body = ToText(fault)});
    Ask("OPEN_DEEPLINK", {{"deeplink", "https://tovnik.example/daily"}});
  }
  auto rests = [&] { return Part("Page/Sheet/Action/Spinner").IsActive(); };
  // This leads from second 2 to 5, when the first answer is there and the second is not. Three
  // more lead to 8, past both.
  Game.Run(3);
  EXPECT_TRUE(rests()) << "only the first has its answer";
  Game.Run(3);
  EXPECT_FALSE(rests());
}

TEST_F(StandInHost, OwnsUpToAPageThatStandsInForMore) {
  Play("new");
  for (auto [page, isWhole] : {std::pair{"partners/walletra", false}, {"daily", true}, {"feedback", false}}) {
    Ask("OPEN_DEEPLINK", {{"deeplink", fmt::format("https://tovnik.example/{}", page)}});
    // The note is shown just where the page isn't whole, so of these three "daily" has none.
    EXPECT_NE(Part("Page/Sheet/Note").IsActive(), isWhole) << page;
  }
}

TEST_F(StandInHost, ShowsNothingForAGameThatWasLoggedOut) {
  Play("new");
  Subject->ForceLogout();
  // The request is well formed and gets a plain response, so the game doesn't hang, but no error
  // appears.
  Json answer = Ask("SHOW_ERROR", {{"errorType", "COMMON"}, {"headerText", ""}, {"bodyText", ""}, {"buttonText", ""}});
  EXPECT_EQ(answer["type"], "response");
  EXPECT_FALSE(Part("Error").IsActive());
}

TEST_F(StandInHost, RefusesAloudWhatTheGameShouldNeverSend) {
  Play("new");
  for (auto part : {"refuses DANCE", "refuses SHOW_ERROR", "can't read"}) Game.ExpectError(part);
  EXPECT_EQ(Ask("DANCE")["error"]["name"], "UnknownMessage");
  // The payload has no "errorType", the first field that is read, so the handler throws before it
  // has shown anything.
  EXPECT_EQ(Ask("SHOW_ERROR", {{"header", "Oh"}})["error"]["name"], "InvalidPayload");
  // Without a type and a track id there is nothing to answer, so only the log tells of it.
  The<HostLink>().Call(Bridge::ClassName, Bridge::MethodName, R"({"name": "HAPTIC"})");
}

TEST_F(StandInHost, HasAPageForEveryAddressThatTheTownIsGiven) {
  Play("new");
  auto titleAt = [&](const Json& address) {
    Ask("OPEN_DEEPLINK", {{"deeplink", address}});
    return Part("Page/Sheet/Title").GetComponent<Text>()->GetText();
  };
  // The title for a foreign address is the measure: an address from the game's configuration that
  // gets the same title has no page of its own.
  std::string unknown = titleAt("https://elsewhere.example/");
  for (auto& address : ParseJson(ReadFile(GameFolder() / "content/static/Tovnik2UrlsConfig.json"))) {
    // Entries that are not texts hold no address by themselves and are passed over.
    if (address.is_string()) EXPECT_NE(titleAt(address), unknown) << address;
  }
}

}  // namespace standins::host
