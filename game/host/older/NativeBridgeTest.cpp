/*
 * Checks the texts sent to the host and who hears what it tells back. Tell parses a message, hands
 * it to the test host and runs a frame; the bridge then passes the response to the askers of its
 * kind. The tests count or collect what the callbacks got, and the last one reads the log instead.
 */
#include "game/host/older/NativeBridge.h"

#include "engine/test/TestGame.h"
#include "game/host/test/TestBridge.h"

namespace host {

namespace {

using namespace NativeBridgeJsonBuilder;

struct NativeBridgeTest : testing::Test {
  void Tell(std::string_view message) {
    Host.Tell(ParseJson(message));
    Game.Frame();
  }

  TestGame Game;
  TestBridge Host;
  Ref<INativeBridge> Bridge = Host.Bridge();
};

}  // namespace

TEST_F(NativeBridgeTest, MessagesAreWrittenAsTheHostReadsThem) {
  // The expected texts are compared letter by letter, so the order of the members and the form of
  // each value count as well.
  std::pair<std::string, const char*> cases[] = {
      {CreateTypeData(GameTypes::READY), R"({"type":"READY"})"},
      {CreateTypeData(GameTypes::SHOW_PLAQUE, {{"animation", "FADE"}, {"canvasScale", 1.5}}),
       R"({"type":"SHOW_PLAQUE","animation":"FADE","canvasScale":1.5})"},
      {CreateBrowserData("https://a.example", true),
       R"({"type":"OPEN_BROWSER","url":"https://a.example","authorization_needed":"True"})"},
      {CreateUserSettingsData("kk-KZ", false), R"({"type":"USER_SETTINGS_CHANGED","locale":"kk-KZ","sound":false})"},
      {CreateShareData("Look", "https://a.example", "\x01\xFF", "png"),
       R"({"type":"SHARING","text":"Look","url":"https://a.example","url_type":"simple","texture":"Af8=","format":"png"})"},
      {CreateWebViewData("https://a.example", false, true),
       R"({"type":"OPEN_GLINTRA_SDK_WEB_VIEW","deeplink":"solvarn://glintra-home-sdk/smart-webview?url=https://a.example&showNavBar=false&openFormat=card&showDash=true"})"},
  };
  for (auto& [message, expected] : cases) EXPECT_EQ(message, expected);
}

TEST_F(NativeBridgeTest, EachAskerHearsTheNextAnswerOfItsKindOnce) {
  Host.AnswerWith(GameTypes::USER_REQUEST, {{"type", "USER_RESPONSE"}, {"oauth_token", "t"}, {"uid", "7"}});
  auto user = Bridge->Ask<UserResponse>(CreateTypeData(GameTypes::USER_REQUEST));
  int logins = 0, all = 0;
  // The user answer below must leave this asker waiting, as its response is of another kind.
  Bridge->SendToNative<LogInResponse>(CreateTypeData(GameTypes::USER_LOGIN_REQUEST),
                                      [&](const LogInResponse&) { ++logins; });
  AddTo(Game, Host.NativeCallback()->Subscribe([&] { ++all; }));
  Game.Frame();
  EXPECT_EQ(user.Result().Uid, "7");
  EXPECT_EQ(logins, 0);

  // Two answers come, but the first removes the asker, so the count stays at 1.
  for (int i = 0; i < 2; ++i) Tell(R"({"type": "USER_LOGIN_RESPONSE", "result": "success"})");
  EXPECT_EQ(logins, 1);
  Tell(R"({"type": "USER_LOGOUT_RESPONSE"})");
  EXPECT_EQ(all, 3);
}

TEST_F(NativeBridgeTest, APurchaseIsHeardUntilItHasNotFailed) {
  std::string results;
  Bridge->SendToNative<SubscriptionResponse>(
      CreateTypeData(GameTypes::SUBSCRIPTION_PURCHASE_REQUEST),
      [&](const SubscriptionResponse& response) { results += response.Result + " "; });
  // After a failure, in small or capital letters, the asker stays. A cancel is no failure, so it
  // is still told and the asker then removed, and success finds nobody.
  for (auto result : {"fail", "FAIL", "cancel", "success"}) {
    Tell(fmt::format(R"({{"type": "SUBSCRIPTION_PURCHASE_RESPONSE", "result": "{}"}})", result));
  }
  EXPECT_EQ(results, "fail FAIL cancel ");
}

TEST_F(NativeBridgeTest, TheLogNeverTellsASecret) {
  std::string log;
  auto listening = Log::Listen([&](const LogEntry& entry) { log += entry.Message; });
  Game.ExpectError("USER_RESPONSE that can't be read");
  Game.ExpectError("no known type");
  Tell(R"({"type": "USER_RESPONSE", "oauth_token": "secret", "email": "secret", "uid": "7"})");
  Tell(R"({"type": "CONFIGURATION_RESPONSE", "proxy": {"password": "secret"}})");
  // A list can't be read as a token, which brings the first of the two expected errors; the
  // unknown type below brings the second.
  Tell(R"({"type": "USER_RESPONSE", "oauth_token": ["secret"]})");
  Tell(R"({"type": "SECRET", "token": "secret"})");
  listening->Dispose();
  // Shows that messages do reach the log, so the missing secret below isn't owed to an empty log.
  EXPECT_THAT(log, testing::HasSubstr(R"("uid":"7")"));
  EXPECT_THAT(log, testing::Not(testing::HasSubstr("secret")));
}

}  // namespace host
