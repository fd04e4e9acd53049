/*
 * Speaks to the host in JSON messages, as an older town does, and checks the answers and the
 * screens, with a backend in memory at the other end. Open() comes before the other helpers, as it
 * makes the two ears and the host that they use. Say() sends a message and lets the game run,
 * TakeAnswer() takes the latest thing heard on the older line, and Ask() does both. Part() and
 * Click() reach the host's screens by path. What comes by the other line gathers in Requests.
 */
#include "standins/host/older/OlderLine.h"

#include "engine/canvas/Button.h"
#include "engine/files/PersistentData.h"
#include "engine/host/HostLink.h"
#include "engine/host/LaunchLinks.h"
#include "engine/net/Network.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/scene/World.h"
#include "engine/test/Await.h"
#include "engine/test/TestGame.h"
#include "engine/text/Text.h"
#include "standins/backend/test/BackendInMemory.h"
#include "standins/host/Host.h"

namespace standins::host {

namespace {

// Keeps what is pushed to it, parsed and in order of arrival, until a test takes it.
class OlderEar final : public Component, public IHostMessageReceiver {
 public:
  void PushMessage(const std::string& text) override { Heard.push_back(ParseWireJson(text)); }

  std::vector<Json> Heard;
};

// The older town's ends of both lines, with no town behind them.
struct OlderLineTest : testing::Test {
  // Makes new ears and a new host, so a test calls it again after Game.Restart(). Servers belongs
  // to the fixture and stays the same object.
  void Open(std::string player) {
    // Goes before Host::Open(), so that the host finds the backend in memory from its first
    // request on.
    The<Network>().SetTransport(Servers);
    Answers = Listen(OlderBridge::ListenerName);
    Requests = Listen(Bridge::ListenerName);
    Subject = Host::Open({.BackendAddress = "http://servers.test",
                          .ControlToken = "starter",
                          .Player = std::move(player),
                          .IsOlderTown = true});
  }

  static Ref<OlderEar> Listen(std::string name) {
    auto listener = New<SceneObject>(std::move(name));
    The<World>().KeptScene().Add(listener);
    return listener->AddComponent<OlderEar>();
  }

  void Say(std::string_view type, Json members = Json::object()) {
    Json message = {{"type", type}};
    message.update(members);
    The<HostLink>().Call(OlderBridge::ClassName, OlderBridge::MethodName, ToText(message));
    Game.Run(1);
  }

  // What the host has said since the last time; null for nothing.
  Json TakeAnswer() {
    // Lets a message that is still on its way arrive. Of several, only the last is returned and
    // the others are dropped.
    Game.Run(1);
    auto heard = std::exchange(Answers->Heard, {});
    return heard.empty() ? Json() : heard.back();
  }
  // Empties the ear first, so that something heard earlier is not taken for the answer.
  Json Ask(std::string_view type) {
    TakeAnswer();
    Say(type);
    return TakeAnswer();
  }

  // The path goes by object names from the host down. It must lead to something, as the result of
  // Find() is used at once.
  SceneObject& Part(std::string_view path) { return Subject->GetTransform().Find(path)->Owner(); }
  void Click(std::string_view path) { Part(path).GetComponent<Button>()->Click(); }

  // Stands first, as members are made in this order and Servers asks for The<PersistentData>()
  // while it is made.
  TestGame Game;
  Ref<backend::BackendInMemory> Servers = New<backend::BackendInMemory>(backend::Backend::Ctx{
      .Folder = The<PersistentData>().PathOf("backend"), .Address = "http://servers.test", .ControlToken = "starter"});
  Ref<OlderEar> Answers, Requests;
  Ref<Host> Subject;
};

}  // namespace

TEST_F(OlderLineTest, WhoeverLogsOutIsAskedWhoPlaysNextAndMayRefuse) {
  Open("settler");
  EXPECT_TRUE(Part("Loader").IsActive());
  Say("READY");
  EXPECT_FALSE(Part("Loader").IsActive());
  EXPECT_EQ(Ask("CONFIGURATION_REQUEST")["api_host"], "http://servers.test");
  Json settler = Ask("USER_REQUEST");
  EXPECT_NE(settler["oauth_token"], "");

  // Logged out, the host still answers a USER_REQUEST, but with an empty token. A login request
  // gets no answer until the player closes the screen or picks someone.
  Say("USER_LOGOUT");
  EXPECT_EQ(Ask("USER_REQUEST")["oauth_token"], "");
  EXPECT_EQ(Ask("USER_LOGIN_REQUEST"), nullptr);
  Click("SignedOut/Sheet/Close");
  EXPECT_EQ(TakeAnswer()["result"], "cancel");

  Say("USER_LOGIN_REQUEST");
  // SignedOutScreen names each card after its player's id, which is how this path finds it.
  Click("SignedOut/Sheet/Players/mayor");
  EXPECT_EQ(TakeAnswer()["result"], "success");
  EXPECT_NE(Ask("USER_REQUEST")["uid"], settler["uid"]);
}

TEST_F(OlderLineTest, WhatThePlayerHasChosenIsTheSameAfterARestart) {
  Open("new");
  // Compared as text, so the order of the members counts as well as their values.
  EXPECT_EQ(ToText(Ask("USER_SETTINGS_REQUEST")), R"({"type":"USER_SETTINGS_RESPONSE","locale":"en-US","sound":true})");
  Say("USER_SETTINGS_CHANGED", {{"locale", "kk-KZ"}, {"sound", false}});
  Game.Restart();
  Open("new");
  EXPECT_EQ(ToText(Ask("USER_SETTINGS_REQUEST")),
            R"({"type":"USER_SETTINGS_RESPONSE","locale":"kk-KZ","sound":false})");
}

TEST_F(OlderLineTest, TheBackendSpeaksTheLanguageThatThePlayerHasChosen) {
  // The list is read straight from the backend, past the host, and the request names no language.
  // So the name shows which language the backend itself goes by.
  auto nameOfFirst = [this] {
    Ask("USER_REQUEST");
    HttpRequest list{.Url = "http://servers.test/control/players", .Headers = {{"Authorization", "Bearer starter"}}};
    return std::string(ParseJson(Await(Game, The<Network>().Send(list)).Body)[0]["name"]);
  };
  Open("new");
  EXPECT_EQ(nameOfFirst(), "Nina");
  Say("USER_SETTINGS_CHANGED", {{"locale", "ru-RU"}, {"sound", true}});
  EXPECT_EQ(nameOfFirst(), "Нина");
  Game.Restart();
  Open("new");
  EXPECT_EQ(nameOfFirst(), "Нина");
}

TEST_F(OlderLineTest, TheHostTellsOfAMissingBackendOnlyWhenTheUserIsWanted) {
  // Killed before the host opens: neither that nor READY may bring up the error, only the
  // USER_REQUEST that cannot be answered.
  Servers->Kill();
  Open("settler");
  Say("READY");
  EXPECT_FALSE(Part("Error").IsActive());
  EXPECT_EQ(Ask("USER_REQUEST"), nullptr);
  EXPECT_TRUE(Part("Error").IsActive());

  Servers->Revive();
  // No second USER_REQUEST is said: the press itself is to bring the answer to the one still
  // waiting.
  Click("Error/Sheet/Button");
  EXPECT_NE(TakeAnswer()["oauth_token"], "");
}

TEST_F(OlderLineTest, ThePanelReachesTheOlderTown) {
  Open("settler");
  Json settler = Ask("USER_REQUEST");
  // The same player signs in again: the uid stays, the token is a new one, and the town hears of
  // it without having asked.
  Subject->SignIn("settler");
  Json renewed = TakeAnswer();
  EXPECT_EQ(renewed["type"], "USER_UPDATE_RESPONSE");
  EXPECT_EQ(renewed["uid"], settler["uid"]);
  EXPECT_NE(renewed["oauth_token"], settler["oauth_token"]);
  Subject->SignIn("mayor");
  EXPECT_NE(TakeAnswer()["uid"], settler["uid"]);

  Subject->SendDeepLink("solvarn://game/userScreen");
  EXPECT_EQ(The<LaunchLinks>().Latest(), "solvarn://game/userScreen");
  Subject->ForceLogout();
  EXPECT_EQ(TakeAnswer()["type"], "FORCE_LOGOUT");
  EXPECT_EQ(Ask("USER_UPDATE_REQUEST")["result"], "cancel");
}

TEST_F(OlderLineTest, ErrorScreensComeByTheOtherLineWithWordsOfTheHost) {
  Open("new");
  // Null leaves a word to the host. The header is given and stays "Oh", while the button gets the
  // host's word for a VERSION error, "Update".
  Json request = {
      {"type", "request"},
      {"trackId", "1"},
      {"name", "SHOW_ERROR"},
      {"payload", {{"errorType", "VERSION"}, {"buttonText", nullptr}, {"bodyText", nullptr}, {"headerText", "Oh"}}}};
  // Say() would take the older line, so the other bridge is called directly, and the answer lands
  // in Requests.
  The<HostLink>().Call(Bridge::ClassName, Bridge::MethodName, ToText(request));
  Game.Run(1);
  EXPECT_EQ(Part("Error/Sheet/Header").GetComponent<Text>()->GetText(), "Oh");
  EXPECT_EQ(Part("Error/Sheet/Button/Label").GetComponent<Text>()->GetText(), "Update");
  Click("Error/Sheet/Button");
  Game.Run(1);
  EXPECT_EQ(Requests->Heard.back()["name"], "ERROR_ACTION");
}

TEST_F(OlderLineTest, APurchaseThatFailsCanBeTriedAgain) {
  Open("settler");
  Ask("USER_REQUEST");
  Say("SUBSCRIPTION_PURCHASE_REQUEST");
  // The first press meets a dead backend, the second a live one. Nothing is said between them, and
  // Prompt::Answer() ignores a press while the sheet is not shown, so the host has to put the
  // question again by itself.
  for (bool isThere : {false, true}) {
    isThere ? Servers->Revive() : Servers->Kill();
    Click("Prompt/Sheet/Yes");
    EXPECT_EQ(TakeAnswer()["result"], isThere ? "success" : "fail");
  }
  Say("SUBSCRIPTION_PURCHASE_REQUEST");
  Click("Prompt/Sheet/No");
  EXPECT_EQ(TakeAnswer()["result"], "cancel");
}

TEST_F(OlderLineTest, PagesTellWhenTheyAreLeftAndStepsAreCounted) {
  Open("new");
  std::string link = "solvarn://glintra-home-sdk/smart-webview?url=", ending = "&showNavBar=false&openFormat=card";
  // The address stands once directly in the link and once in a link within the link. It is not
  // escaped: its own &b=2 has to stay, while &showNavBar=false&openFormat=card belongs to the link
  // and is cut off.
  for (std::string inner : {"", "solvarn://glintra-home-sdk/simple-webview?showNavBar=true&url="}) {
    Say("OPEN_GLINTRA_SDK_WEB_VIEW", {{"deeplink", link + inner + "https://tovnik.example/daily?a=1&b=2" + ending}});
    EXPECT_EQ(Part("Page/Sheet/Top/Field/Address").GetComponent<Text>()->GetText(), "tovnik.example/daily?a=1&b=2");
  }
  Click("Page/Sheet/Top/Close");
  EXPECT_EQ(TakeAnswer()["type"], "GLINTRA_SDK_WEB_VIEW_CLOSED");
  Say("OPEN_BROWSER", {{"url", link + "https://tovnik.example/pigeon" + ending}});
  EXPECT_EQ(Part("Page/Sheet/Top/Field/Address").GetComponent<Text>()->GetText(), "tovnik.example/pigeon");

  EXPECT_EQ(Ask("SYNC_STEPS_REQUEST")["result"], 1);
  EXPECT_EQ(Ask("START_STEPS_TRACKING_REQUEST")["result"], 0);
  Say("TOGGLE_STEPS_RUNTIME_MODE", {{"isEnabled", true}});
  // In this mode counts come without being asked for, so the next one is simply awaited and has to
  // be higher.
  int steps = TakeAnswer()["stepsCount"];
  EXPECT_GT(int(TakeAnswer()["stepsCount"]), steps);
}

TEST_F(OlderLineTest, ThePageOfTheDayGivesItsPoints) {
  Open("mayor");
  Ask("USER_REQUEST");
  // PageAt() goes by the path alone, so the query does not change which page is shown.
  Say("OPEN_BROWSER", {{"url", "https://tovnik.example/daily?utm_source=tovnik"}});
  Click("Page/Sheet/Action");
  Game.Run(1);
  EXPECT_THAT(Part("Page/Sheet/Words").GetComponent<Text>()->GetText(), testing::StartsWith("Thank you!"));
}

}  // namespace standins::host
