/*
 * Follows one client through a success, a refused request with an empty body and a refused one
 * with data, and looks at what was sent, heard and logged.
 */
#include "game/unused/api/NetworkClient.h"

#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"
#include "game/unused/api/JsonSerializationOption.h"

namespace api {

TEST(PlainNetworkClient, SendsTheTokenAloneAndTellsFailuresInTheLog) {
  TestGame game;
  auto servers = New<FakeTransport>();
  servers->Answer("/user", "Ann");
  auto client = New<NetworkClient>(New<JsonSerializationOption>());
  std::vector<std::string> heard;
  AddTo(game, client->RequestCompleted().Subscribe([&](auto& args) { heard.push_back(args.Json); }));

  Await(game, client->UserGetRequest("https://any.test/user", "T"));
  auto& request = servers->LastRequest();
  // Despite its name, `UserGetRequest` posts, with nothing in the body.
  EXPECT_EQ(std::tuple(request.Method, request.Body), std::tuple(HttpMethod::Post, ""));
  EXPECT_EQ(request.Headers.Find("Authorization"), "T");
  EXPECT_EQ(request.Headers.Find("Content-Type"), "application/json");

  servers->Refuse("");
  Await(game, client->UserGetRequest("https://any.test/user", "T"));
  // The refused request is heard as well, with an empty text.
  EXPECT_THAT(heard, testing::ElementsAre("Ann", ""));

  // Has to be announced before the request. The refusal above needed no such line, because
  // `UserGetRequest` logs its failures as information only.
  game.ExpectError("Failed: ");
  Await(game, client->PostRequest(std::vector{1, 2}, "https://any.test/list", "T"));
  EXPECT_EQ(servers->LastRequest().Body, "[1,2]");
}

}  // namespace api
