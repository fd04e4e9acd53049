/*
 * Checks which errors reach subscribers of `ErrorHandler`, both from responses and from the
 * monitor that watches the network. The fixture subscribes once and collects the types in
 * `Raised`, which the tests compare or clear. An error marked as invoked by hand would fail any of
 * them.
 */
#include "game/api/errors/ErrorHandler.h"

#include "engine/net/Network.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "engine/test/TestGame.h"
#include "game/api/errors/InternetMonitor.h"
#include "game/api/responses/ApiResponse.h"

namespace api {

namespace {

struct ErrorHandlerTest : testing::Test {
  // Members are constructed before this body runs, so the game is already there when the handler
  // is asked for.
  ErrorHandlerTest() {
    AddTo(Game, The<ErrorHandler>().ErrorReceived().Subscribe([this](ErrorType type, bool isInvokedByHand) {
      EXPECT_FALSE(isInvokedByHand);
      Raised.push_back(type);
    }));
  }

  TestGame Game;
  std::vector<ErrorType> Raised;
};

}  // namespace

TEST_F(ErrorHandlerTest, AStatusMeansWhatTheServersCodeSays) {
  struct {
    int Status;
    std::string Body;
    std::optional<ErrorType> Type;
  } cases[] = {
      {400, R"({"errorCode": "mini-game-level-out-of-sync"})", ErrorType::OutOfSync},
      {400, R"({"errorCode": "other"})", std::nullopt},
      {401, "", ErrorType::TokenError},
      {403, R"({"errorCode": "forbidden-location"})", ErrorType::LocationError},
      {403, R"({"errorCode": "user-not-in-whitelist"})", ErrorType::LocationError},
      {403, R"({"errorCode": "kelvor-oauth-exception"})", ErrorType::AuthError},
      {403, R"({"errorCode": "other"})", ErrorType::UnknownError},
      {403, "{}", std::nullopt},
      {403, "<html>", std::nullopt},
      {404, "", ErrorType::NotFound},
      {500, "", ErrorType::ServerError},
      {204, "", std::nullopt},
      {402, "", std::nullopt},
  };
  // Each case starts from an empty list, so an error left by the case before can't pass for its
  // own.
  for (auto& [status, body, type] : cases) {
    Raised.clear();
    The<ErrorHandler>().ParseError("ApiUser", ApiResponse(HttpResponse{.Status = status, .Body = body}));
    EXPECT_EQ(Raised.empty() ? std::nullopt : std::optional(Raised.at(0)), type) << status << body;
  }
  // No response counts as status 0. The list isn't cleared here, so the last case above must be
  // one that raises nothing.
  The<ErrorHandler>().ParseError("ApiUser", ApiResponse(std::nullopt));
  EXPECT_EQ(Raised, std::vector{ErrorType::UnknownError});
}

TEST_F(ErrorHandlerTest, ALostNetworkIsToldEveryFiveSecondsOfTheGame) {
  auto monitor = New<SceneObject>("Monitor");
  monitor->AddComponent<InternetMonitor>();
  The<World>().ActiveScene().Add(monitor);
  // The check at about 5 seconds finds the network there and raises nothing, leaving about 1
  // second on the timer.
  Game.Run(6);
  The<Network>().SetOffline(true);
  // With that second already counted, checks fall about 4 and 9 seconds into this run, which makes
  // two errors.
  Game.Run(10);
  EXPECT_EQ(Raised, std::vector(2, ErrorType::InternetError));
  // Calling `Ping` directly raises a third error at once, without regard to the timer.
  EXPECT_FALSE(InternetMonitor::Ping());

  // With the game's time stopped the timer doesn't advance, so the count stays at 3: two from the
  // checks and one from the direct call.
  The<Clock>().SetTimeScale(0);
  Game.Run(10);
  EXPECT_EQ(Raised.size(), 3);
}

}  // namespace api
