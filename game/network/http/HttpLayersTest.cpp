/*
 * Runs the client layers against fake servers and a game whose time the tests move by hand. The
 * tests follow what can be seen from outside: the headers sent, the life of the connections, how
 * many clients were made and how often a loss was reported.
 */
#include "engine/frame/Calendar.h"
#include "engine/test/Await.h"
#include "engine/test/FakeTransport.h"
#include "game/network/http/ConfiguredHttpClient.h"
#include "game/network/http/SuspendableHttpClient.h"
#include "game/network/http/UpdatableHttpClient.h"

namespace network {

using namespace std::chrono_literals;

struct HttpLayers : testing::Test {
  Ref<IDisposableHttpClient> MakeClient() {
    // Each client counts, which is how the renewal test sees when the factory has run.
    ++Made;
    return New<ConfiguredHttpClient>({.Host = "https://api.test", .RequestTimeout = 300});
  }

  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  int Made = 0;
};

TEST_F(HttpLayers, OnlyHeadersThatSaySomethingAreSent) {
  New<ConfiguredHttpClient>({.Host = "https://api.test",
                             .RequestTimeout = 1,
                             .KeepAliveTime = 90.7f,
                             .ContentType = "application/json",
                             .UserToken = "  ",
                             .XUuid = "7"})
      ->DeleteAsync("v1/town");
  // A token of blanks counts as empty, and so does the device id that wasn't set. A DELETE has no
  // content, so the content type isn't sent either.
  auto& headers = Servers->LastRequest().Headers;
  EXPECT_THAT(std::vector(headers.begin(), headers.end()),
              testing::ElementsAre(testing::Pair("Keep-Alive", "timeout=90"), testing::Pair("X-Metrovo-UUID", "7")));
}

TEST_F(HttpLayers, ADisposedClientFinishesItsRequestsAndThenClosesItsConnections) {
  auto client = MakeClient();
  auto running = client->GetAsync("v1/user");
  // A weak pointer, because a shared one would itself keep the connections open.
  std::weak_ptr connections = Servers->LastRequest().Pool;
  client->Dispose();
  EXPECT_FALSE(client->GetAsync("v1/late").Result());
  Game.Run(1);
  EXPECT_FALSE(connections.expired());

  Servers->Requests.at(0)->Answer({.Body = "Ann"});
  EXPECT_EQ(Await(Game, running)->Body, "Ann");
  EXPECT_TRUE(connections.expired());
  EXPECT_EQ(Servers->Count(), 1);
}

TEST_F(HttpLayers, AClientIsRenewedByAgeAndNoRequestIsLostToThat) {
  Servers->Answer("", "");
  auto client = New<UpdatableHttpClient>(120s, [this] { return MakeClient(); });
  // The client is made in frame 0 and a frame lasts half a second, so 240 frames make up its 120
  // seconds. It is dropped at the end of frame 239, while that frame's call may still be under
  // way, and frame 240 makes the second.
  for (int frame = 0; frame < 260; ++frame) {
    auto call = client->GetAsync("v1/user");
    Game.Frame(0.5f);
    EXPECT_TRUE(call.Result());
    EXPECT_EQ(Made, frame < 240 ? 1 : 2) << frame;
  }

  The<Calendar>().Jump(1h);
  // Six seconds are enough for one of the checks, which come every five. It drops the old client,
  // but a new one is made only by the next call.
  Game.Run(6);
  EXPECT_EQ(Made, 2);
  client->GetAsync("v1/user");
  EXPECT_EQ(Made, 3);
}

TEST_F(HttpLayers, EveryOutageIsReportedAndEndsTheCallsUnderWay) {
  int losses = 0;
  auto isAvailable = New<Property<bool>>(true);
  auto client = New<SuspendableHttpClient>({MakeClient(), [&] { ++losses; }, isAvailable});
  // The second round shows that the network's return makes the next loss count again.
  for (int outage : {1, 2}) {
    isAvailable->Set(true);
    auto call = client->GetAsync("v1/user");
    isAvailable->Set(false);
    EXPECT_EQ(losses, outage);
    // The call looks at the network every half second, so it has ended after 0.6.
    EXPECT_FALSE(Await(Game, call, 0.6f));
    EXPECT_EQ(losses, outage);
  }
}

}  // namespace network
