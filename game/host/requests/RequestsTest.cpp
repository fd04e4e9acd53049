/*
 * Sends typed requests through a messenger whose far end is a scripted host, then checks the text
 * that went out and what the reply was turned into. A test scripts an answer by message name,
 * sends, and lets a frame pass, because the answer is heard in the frame after the send. The host
 * records what it gets, so its last request is the one just sent. Errors that reached the log are
 * taken from the game and compared too.
 */
#include "game/host/requests/Requests.h"

#include "engine/test/TestGame.h"
#include "game/host/requests/UserRequests.h"
#include "game/host/test/TestHost.h"

namespace host {

namespace {

struct RequestsTest : testing::Test {
  template <class T>
  T Await(Task<T> task) {
    // One frame is enough, since a scripted answer is delivered during the send and heard in the
    // next frame.
    Game.Frame();
    return task.Result();
  }

  // Joins name and payload with one space, so a request without a payload ends in that space, as
  // in "SHOW_LOADER ". At least one request must have been recorded, or back() has nothing to
  // refer to.
  std::string Sent() const { return Host.Requests().back().Name() + " " + Host.Requests().back().PayloadText(); }

  TestGame Game;
  TestHost Host;
  // Comes after Host because its initialiser calls it, and members are built in the order of
  // declaration.
  Ref<OutputMessenger> Output = Host.Client()->Output();
};

}  // namespace

TEST_F(RequestsTest, PayloadsAreWrittenAsTheHostReadsThem) {
  ShowPlaqueRequest(Output).Send({.Animation = PlaqueAnimationType::SLIDE, .CanvasScale = 1.5f});
  EXPECT_EQ(Sent(), R"(SHOW_PLAQUE {"animation":"SLIDE","canvasScale":1.5})");
  HapticRequest(Output).Send(NativeHapticType::SOFT);
  EXPECT_EQ(Sent(), R"(HAPTIC {"feedbackType":"SOFT"})");
  // The arguments are button, body and header, in that order; the error type is COMMON without
  // being named.
  ShowErrorRequest(Output).Send("a", "b", "c");
  EXPECT_EQ(Sent(), R"(SHOW_ERROR {"errorType":"COMMON","buttonText":"a","bodyText":"b","headerText":"c"})");
  ShowLoaderRequest(Output).Send();
  EXPECT_EQ(Sent(), "SHOW_LOADER ");
}

TEST_F(RequestsTest, ProgressIsClampedAndToldOnlyWhileTheHostWantsIt) {
  auto canSend = New<Property<bool>>(true);
  // 150 lies above the range and goes out as 100.
  AppLoadingProgressRequest(Output, canSend).Send(150);
  EXPECT_EQ(Sent(), R"(APP_LOADING_PROGRESS {"progress":100})");

  // With the property at false both sends are done at once, without a frame, and the count stays
  // at the one request sent above.
  canSend->Set(false);
  EXPECT_TRUE(AppLoadingProgressRequest(Output, canSend).Send(5).IsDone());
  EXPECT_TRUE(ReadyForShowRequest(Output, canSend).Send().IsDone());
  EXPECT_EQ(Host.Requests().size(), 1u);
}

TEST_F(RequestsTest, AProfileIsRead) {
  // The port arrives as the number 8080 and is read as the text "8080". The version info is JSON
  // text within the JSON, and its featureToggles become the map compared below.
  Host.AnswerWith("CONFIGURATION", ParseJson(R"({
    "apiHost": "api", "apiEnvironment": "test", "user": {"token": "t", "uid": "7"}, "proxy": {"port": 8080},
    "versionInfo": "{\"featureToggles\": {\"external_catalog\": true}}"})"));
  Profile profile = Await(ConfigurationRequest(Output).Send()).value();

  EXPECT_EQ(profile.ApiEnvironment, ApiEnvironment::test);
  EXPECT_EQ(profile.Proxy->Port, "8080");
  EXPECT_EQ(profile.AppVersionInfo(), (Profile::Toggles{{"external_catalog", true}}));
  // A profile that was never filled throws instead of giving an empty map.
  EXPECT_THROW(Profile().AppVersionInfo(), BadData);
}

TEST_F(RequestsTest, AnUnusableProfileIsNone) {
  // The first two can be read but don't pass the check that follows: one has a blank uid, the
  // other no apiHost. The last two fail in the reading itself, as user is an array or the whole
  // payload is null.
  std::pair<const char*, const char*> cases[] = {
      {R"({"apiHost": "api", "user": {"token": "t", "uid": " "}})", "Invalid profile config"},
      {R"({"user": {"token": "t", "uid": "7"}})", "Invalid profile config"},
      {R"({"apiHost": "api", "user": ["secret"]})", "no Profile that can be read"},
      {"null", "no Profile that can be read"},
  };
  for (auto [payload, error] : cases) {
    Host.AnswerWith("CONFIGURATION", ParseJson(payload));
    bool hasHeard = false;
    EXPECT_FALSE(Await(ConfigurationRequest(Output, [&] { hasHeard = true; }).Send())) << payload;
    EXPECT_TRUE(hasHeard);
    // Exactly one error for each case, so a profile is not reported both as unreadable and as
    // invalid.
    EXPECT_THAT(Game.TakeErrors(), testing::ElementsAre(testing::EndsWith(error)));
  }
}

TEST_F(RequestsTest, AUserUpdateGivesAUserOrANamedError) {
  // The result may be a name, with a small or a capital first letter, or a number, where 0 stands
  // for Success. The user may be an object or a JSON text that holds one.
  struct {
    const char* Payload;
    std::optional<NativeMessageError> Error;
    // Token, error name and error message with bars between them, matched as a beginning, so a
    // case may leave out the end of a long message.
    std::string Outcome;
  } cases[] = {
      {R"({"result": "success", "user": {"token": "new", "uid": "7"}})", {}, "new||"},
      {R"({"result": 0, "user": "{\"token\": \"new\", \"uid\": \"7\"}"})", {}, "new||"},
      {"null", NativeMessageError{"Banned", "for ever"}, "|Banned|for ever"},
      {"null", NativeMessageError{" ", "why"}, "|UserUpdateRequest|why"},
      {"null", {}, "|UserUpdateRequest|response payload is null"},
      {"{}", {}, "|UserUpdateRequest|response payload result is null"},
      {R"({"result": "maybe"})", {}, "|UserUpdateRequest|can't parse payload result"},
      {R"({"result": "Cancel"})", {}, "|UserUpdateRequest|result isn't success"},
      {R"({"result": "Success"})", {}, "|UserUpdateRequest|response payload user is null"},
      {R"({"result": "Success", "user": {}})", {}, "|UserUpdateRequest|response payload user has no token"},
      {R"({"result": "Success", "user": "{\"token\": \"secret"})", {}, "|UserUpdateRequest|convert user exception: "},
  };
  for (auto& [payload, error, outcome] : cases) {
    Host.AnswerWith("USER_UPDATE", ParseJson(payload), error);
    auto result = Await(UserUpdateRequest(Output).Send());
    EXPECT_THAT(result.User.Token + "|" + result.ErrorName + "|" + result.ErrorMessage, testing::StartsWith(outcome));
    // Matters for the last case, whose user text breaks off inside the token. Each also passes on
    // an empty list, as when the update succeeds.
    EXPECT_THAT(Game.TakeErrors(), testing::Each(testing::Not(testing::HasSubstr("secret"))));
  }
}

// An empty object counts as success and a cancel stays a cancel; null can't be read and gives
// fail.
TEST_F(RequestsTest, AWebScreenFailsOnlyWhenTheAnswerCannotBeRead) {
  using enum OpenWebScreenResult;
  Game.ExpectError("BadData");
  for (auto [payload, result] : {std::pair{R"({"result": "cancel"})", cancel}, {"{}", success}, {"null", fail}}) {
    Host.AnswerWith("OPEN_WEB_SCREEN", ParseJson(payload));
    EXPECT_EQ(Await(OpenWebScreenRequest(Output).Send("https://example.org")), result) << payload;
  }
}

}  // namespace host
