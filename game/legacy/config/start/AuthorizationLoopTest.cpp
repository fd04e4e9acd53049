/*
 * Drives the loop with a fake host, fake servers and a fake error screen, and compares what
 * listeners hear with what the player is shown. The constructor lets the servers know the user,
 * and each case then replaces the answers it needs before Start. Messages and ids go into one
 * list, so their order is checked too.
 */
#include "game/legacy/config/start/AuthorizationLoop.h"

#include "engine/assets/Assets.h"
#include "engine/assets/TextAsset.h"
#include "engine/scene/Instantiate.h"
#include "engine/streams/MessageBroker.h"
#include "game/api/ApiSession.h"
#include "game/legacy/config/UserConfigEntity.h"
#include "game/legacy/config/test/StartFixture.h"
#include "game/legacy/global/GlobalUI.h"
#include "game/legacy/global/errors/ErrorUI.h"
#include "game/legacy/global/loading/LoadingUI.h"

namespace legacy {

using host::NativeErrorScreenType;
using testing::ElementsAre;

namespace {

constexpr auto Ann = R"({"id": "7", "experience": 1, "country": "KZ", "availableRegions": []})";

struct AuthorizationLoopTest : StartFixture {
  AuthorizationLoopTest() {
    AddTo(Game, The<MessageBroker>().Receive<AuthMessage>().Subscribe([this](auto& message) {
      // Writes the type's number and then the id: "17" is UserLoaded for user 7, "0" is
      // UserCreated and "3" is UserLoggedOut, both without an id.
      Heard.push_back(fmt::to_string(int(message.MessageType)) + message.UserId);
    }));
    Servers->Answer("v1/user", Ann);
  }

  void Start() {
    Loop = AddTo(Game, New<AuthorizationLoop>({.NativeBridge = Host.Bridge(),
                                               .InitialJsonContent = New<TextAsset>("start", R"({"a": 1})"),
                                               .NativeErrorScreen = Screen,
                                               .UseNative = UseNative}));
    // Early enough although the loop already runs, because the answers come only while the game
    // runs below.
    AddTo(Game, Loop->UserIdChanged().Subscribe([this](auto& id) { Heard.push_back("id " + id); }));
    Game.Run(0.5f);
  }

  // The next answer to this request, and those after it are as before.
  void AnswerOnce(std::string urlPart, int status, std::string body = "") {
    // The flag lives in the handler, hence mutable: the first request gets the given status, and
    // each later one a 200 with the user.
    Servers->On(urlPart, [isUsed = false, status, body](HttpLine& line) mutable {
      line.Answer(std::exchange(isUsed, true) ? HttpResponse{.Status = 200, .Body = Ann}
                                              : HttpResponse{.Status = status, .Body = body});
    });
  }

  std::vector<std::string> Heard;
  Ref<api::ApiSession> Session = AddTo(Game, New<api::ApiSession>(network::ClientConfig{.Host = "https://api.test"}));
  Ref<UserConfigEntity> User =
      AddTo(Game, New<UserConfigEntity>({.NativeBridge = Host.Bridge(), .NativeCallback = Host.NativeCallback()}));
  Ref<AuthorizationLoop> Loop;
};

}  // namespace

TEST_F(AuthorizationLoopTest, AKnownPlayerIsFoundAtOnce) {
  Start();
  EXPECT_THAT(Heard, ElementsAre("17", "id 7"));
  EXPECT_THAT(Screen->Shown, testing::IsEmpty());
}

TEST_F(AuthorizationLoopTest, ANewPlayerIsStartedOnce) {
  AnswerOnce("v1/user", 404);
  // The 404 leads to the creation, whose failure with 500 must show the common screen.
  Servers->Answer("v1/start", "", 500);
  Start();
  EXPECT_EQ(Servers->LastRequest().Body, R"({"a": 1})");
  EXPECT_THAT(Screen->Shown, ElementsAre(NativeErrorScreenType::COMMON));

  Servers->Answer("v1/start", "{}");
  Screen->Press();
  Game.Run(0.5f);
  // The 500 and the one after the button; the user isn't created again once that has worked.
  EXPECT_EQ(Servers->Count("v1/start"), 2);
  EXPECT_THAT(Heard, ElementsAre("0", "17", "id 7"));
}

TEST_F(AuthorizationLoopTest, WhatGoesWrongIsToldAndTriedAgain) {
  // The 200 has a body without an id, so it is an error for the loop although the request
  // succeeded.
  for (auto& [status, code, screen] : {std::tuple(403, "forbidden-location", NativeErrorScreenType::LOCATION),
                                       {409, "", NativeErrorScreenType::COMMON},
                                       {200, "", NativeErrorScreenType::COMMON}}) {
    Heard.clear();
    AnswerOnce("v1/user", status, fmt::format(R"({{"errorCode": "{}"}})", code));
    // Only this case gets as far as reading the user, so only here are errors logged.
    if (status == 200) {
      Game.ExpectError("parse response error");
      Game.ExpectError("UserData: the key 'id' is missing");
    }
    Start();
    EXPECT_EQ(Screen->Shown.back(), screen) << status;
    EXPECT_THAT(Heard, testing::IsEmpty());

    Screen->Press();
    Game.Run(0.5f);
    EXPECT_THAT(Heard, ElementsAre("17", "id 7"));
    // Each round starts a loop of its own, so the old one has to go first.
    Loop->Dispose();
  }
}

TEST_F(AuthorizationLoopTest, TheGameShowsWhatTheHostIsNotToShowOrCannot) {
  PutIntoScene(CopyObject(*The<Assets>().Load<SceneObject>("legacy/global/GlobalUI")));
  GlobalUI::Loading()->LoadingAction(LoadingActionType::Hide);
  for (auto& [status, type] :
       {std::pair(403, ErrorScreenType::ForbiddenLocation), {409, ErrorScreenType::CommonError}}) {
    // With 403 the host isn't to show anything; with 409 it is asked, but tells below that it
    // can't. Both must end on the game's own screen.
    UseNative->Set(status == 409);
    // Both rounds send the same code, yet only the 403 is taken for a forbidden location; with 409
    // the common error is shown.
    AnswerOnce("v1/user", status, R"({"errorCode": "forbidden-location"})");
    Start();
    if (status == 409) {
      Game.ExpectError("show native error screen fail");
      Screen->Press(false);
    }
    Game.Frame();
    auto screen = GlobalUI::Error()->GetScreen(type);
    EXPECT_TRUE(screen->IsEnabled());

    Heard.clear();
    // Has to hit the button of the screen, which then closes and lets the loop ask again.
    Game.Tap({187, 262});
    Game.Run(0.5f);
    EXPECT_FALSE(screen->IsEnabled());
    EXPECT_THAT(Heard, ElementsAre("17", "id 7"));
    Loop->Dispose();
  }
}

TEST_F(AuthorizationLoopTest, AnExpiredTokenIsRenewedOnceAndThenThePlayerIsLoggedOut) {
  Host.AnswerWith(host::GameTypes::USER_UPDATE_REQUEST,
                  {{"type", "USER_UPDATE_RESPONSE"}, {"result", "success"}, {"uid", ""}, {"oauth_token", "U"}});
  // Stays at 401 after the renewal as well, so the second token error must lead to the logout.
  Servers->Answer("v1/user", "", 401);
  Start();
  // The second request already carries the renewed token, which the host gave as "U".
  EXPECT_EQ(Servers->LastRequest().Headers.Find("Authorization"), "Bearer U");
  EXPECT_EQ(Servers->Count("v1/user"), 2);
  EXPECT_EQ(Host.Sent(host::GameTypes::USER_LOGOUT).size(), 1u);
  // The logout is told as a message first, and then as an empty id.
  EXPECT_THAT(Heard, ElementsAre("3", "id "));
}

TEST_F(AuthorizationLoopTest, OnceItHasEndedNoAnswerIsHeard) {
  Servers->Stall("v1/user");
  Start();
  Loop->Dispose();
  // The answer would load the user, but the loop looks at its disposal before it reads anything.
  Servers->Requests.back()->Answer({.Status = 200, .Body = Ann});
  Game.Run(0.5f);
  EXPECT_THAT(Heard, testing::IsEmpty());
}

}  // namespace legacy
