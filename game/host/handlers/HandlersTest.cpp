/*
 * Sends JSON payloads through a test host to the real handlers, and checks both what the game was
 * told and whether the host got its answer.
 */
#include "game/host/handlers/Handlers.h"

#include "engine/test/TestGame.h"
#include "game/host/handlers/ErrorActionHandler.h"
#include "game/host/test/TestHost.h"

namespace host {

namespace {

struct HandlersTest : testing::Test {
  // Tells whether the game answered.
  bool Serve(const Ref<IMessageHandler>& handler, std::string_view payload) {
    Host.Client()->Handler()->AddHandler(handler);
    auto request = Host.Send(handler->MessageName(), ParseJson(payload));
    Game.Frame();
    // Fails for a second response as well as for a missing one.
    return Host.CountResponses(request) == 1;
  }

  // Declared before the host, so it is built first and destroyed last.
  TestGame Game;
  TestHost Host;
};

}  // namespace

TEST_F(HandlersTest, ASubscriptionThatIsNotSpelledExactlyIsUnknown) {
  using enum SubscriptionStatus;
  auto changed = New<Command<SubscriptionStatus>>();
  std::vector<SubscriptionStatus> told;
  AddTo(Game, changed->Subscribe([&](SubscriptionStatus status) { told.push_back(status); }));
  // Meant for the "null" payload, which holds no object. The empty object is read without trouble
  // and leaves the status text empty.
  Game.ExpectError("can't parse message payload");

  for (auto payload : {R"({"status": "SUBSCRIPTION_GLINTRA"})", R"({"status": "subscription_glintra"})",
                       R"({"status": "0"})", "{}", "null"}) {
    EXPECT_TRUE(Serve(New<SubscriptionStatusHandler>(changed), payload));
  }
  // Five payloads give exactly five values, so each request reached one handler although the
  // earlier ones were never removed.
  EXPECT_EQ(told, (std::vector{SUBSCRIPTION_GLINTRA, UNKNOWN, NO_SUBSCRIPTION, UNKNOWN, UNKNOWN}));
}

TEST_F(HandlersTest, StepsThatCannotBeReadAreOff) {
  auto isEnabled = New<Property<bool>>(false);
  // Switched on first, so that the unreadable payload has something to switch off.
  EXPECT_TRUE(Serve(New<StepsStatusHandler>(isEnabled), R"({"Enabled": true})"));
  EXPECT_TRUE(isEnabled->Value());

  // The log has the payload written out again, without the space after the colon.
  Game.ExpectError(R"(, message: {"Enabled":[]})");
  EXPECT_TRUE(Serve(New<StepsStatusHandler>(isEnabled), R"({"Enabled": []})"));
  EXPECT_FALSE(isEnabled->Value());
}

TEST_F(HandlersTest, OnlyTheFirstErrorActionCounts) {
  auto pressed = New<ErrorActionHandler>(), strange = New<ErrorActionHandler>(), left = New<ErrorActionHandler>();
  // Logged for the second request to pressed and for the one to strange.
  Game.ExpectError("wrong screen type, expected: COMMON, got: VERSION");
  EXPECT_TRUE(Serve(pressed, R"({"errorType": "COMMON"})"));
  EXPECT_TRUE(Serve(pressed, R"({"errorType": "VERSION"})"));
  EXPECT_TRUE(Serve(strange, R"({"errorType": "VERSION"})"));
  left->Dispose();
  // The handler was disposed, so it returns before answering.
  EXPECT_FALSE(Serve(left, R"({"errorType": "COMMON"})"));

  EXPECT_TRUE(pressed->GetResult().Result());
  EXPECT_FALSE(strange->GetResult().Result());
  EXPECT_FALSE(left->GetResult().Result());
}

}  // namespace host
