/*
 * Tests `Network` and `WebSocket` against servers in memory, with frames that each test steps by
 * hand. A prepared address answers by itself; for others the test takes the line from `Requests`
 * or `Sockets` and speaks as the server. What the game learns shows in the task's result or in
 * `Heard`, after a frame has passed.
 */
#include "engine/net/Network.h"

#include "engine/net/ConnectFailure.h"
#include "engine/net/WebSocket.h"
#include "engine/test/FakeTransport.h"
#include "engine/test/TestGame.h"

namespace engine {

struct NetworkTest : testing::Test {
  void Redirect(std::string from, int status, std::string to) {
    // The name is in lower case, so following it also relies on `Find` disregarding case.
    Servers->On(from, [=](HttpLine& line) { line.Answer({.Status = status, .Headers = {{"location", to}}}); });
  }

  Ref<WebSocket> OpenSocket(std::string url) {
    return New<WebSocket>({.Url = url,
                           .Opened = [this] { Heard.push_back("opened"); },
                           .TextReceived = [this](auto& text) { Heard.push_back(text); },
                           .Closed = [this] { Heard.push_back("closed"); },
                           .Failed = [this](auto&) { Heard.push_back("failed"); }});
  }

  // Declared first, so that it exists before the members that look up modules and outlives them.
  TestGame Game;
  Ref<FakeTransport> Servers = New<FakeTransport>();
  Network& Net = The<Network>();
  std::vector<std::string> Heard;
};

TEST_F(NetworkTest, AStatusIsAnAnswerAndComesInALaterFrame) {
  Servers->Answer("/gone", "no more", 410);
  Servers->Refuse("/down");
  auto gone = Net.Send({.Url = "https://api.test/gone"}), down = Net.Send({.Url = "https://api.test/down"});
  EXPECT_FALSE(gone.IsDone());
  Game.Frame();
  EXPECT_EQ(gone.Result().Body, "no more");
  EXPECT_THROW(down.Result(), ConnectFailure);
  // Needs no frame, since the address is checked before the first wait.
  EXPECT_THROW(Net.Send({.Url = "file:///etc/passwd"}).Result(), ArgumentError);
  EXPECT_THROW(HttpHeaders().Set("Authorization", "a\r\nX-Admin: 1"), ArgumentError);
}

// The tunnel refuses within `Send` itself, and `Exchange` picks that up a frame later.
TEST_F(NetworkTest, WhatIsSentInATunnelArrivesAfterIt) {
  struct Tunnel final : Transport {
    void Send(Ref<HttpLine> line) override {
      Sent.push_back(line->Request().Body);
      IsOver ? line->Answer({.Body = "yours"}) : line->Refuse("there is no route");
    }
    void Open(Ref<SocketLine>) override {}
    bool IsReachable() const override { return IsOver; }

    bool IsOver = false;
    std::vector<std::string> Sent;
  };
  auto tunnel = New<Tunnel>();
  Net.SetTransport(tunnel);
  auto purchase = Net.Send({.Method = HttpMethod::Post, .Url = "https://api.test/buy", .Body = "a bakery"});
  Game.Run(3);
  // The wait for a network makes no further attempts, however many frames pass.
  EXPECT_EQ(tunnel->Sent.size(), 1);
  tunnel->IsOver = true;
  Game.Run(0.1f);
  EXPECT_EQ(purchase.Result().Body, "yours");
  EXPECT_THAT(tunnel->Sent, testing::ElementsAre("a bakery", "a bakery"));
}

TEST_F(NetworkTest, ASlowDownloadGoesOnWhileAStalledOneIsGivenUp) {
  // Stopped game time must not stop the time limits.
  The<Clock>().SetTimeScale(0);
  std::vector<size_t> progress;
  auto slow = Net.Send({.Url = "https://h/slow"}, {.Progress = [&](size_t size) { progress.push_back(size); }});
  auto limited = Net.Send({.Url = "https://h/limited"}, {.Timeout = 35});
  auto stalled = Net.Send({.Url = "https://h/stalled"});
  // Bytes come at 0 and at 20 seconds, and the loop ends at 40. By then the stalled request has
  // ended at 30 and the limited one at 35, though its bytes would have carried it to 50. The slow
  // one may still wait until 50.
  for (size_t received : {10, 20}) {
    Servers->Requests[0]->Progress(received);
    Servers->Requests[1]->Progress(received);
    EXPECT_FALSE(stalled.IsDone());
    Game.Run(20);
  }
  EXPECT_THROW(stalled.Result(), TimeoutFailure);
  EXPECT_THROW(limited.Result(), TimeoutFailure);
  // Giving up also hangs up, so the transport need not go on loading.
  EXPECT_TRUE(Servers->Requests[1]->IsOver());
  EXPECT_FALSE(slow.IsDone());
  EXPECT_THAT(progress, testing::ElementsAre(10, 20));
}

TEST_F(NetworkTest, ANightAwayEndsNoRequestWhileSlowFramesDo) {
  auto answered = Net.Send({.Url = "https://h/a"}, {.Timeout = 20});
  auto stalled = Net.Send({.Url = "https://h/b"}, {.Timeout = 20});
  Game.Run(10);
  // One frame of eight hours is an absence. Without it, 11 of the 20 seconds are used up.
  Game.Frame(8 * 3600);
  Game.Run(1);
  Servers->Requests[0]->Answer({.Body = "yours"});
  Game.Frame();
  EXPECT_EQ(answered.Result().Body, "yours");
  EXPECT_FALSE(stalled.IsDone());
  // Slow frames do count: 60 of 2 seconds are far more than what is left.
  for (int frame = 0; frame < 60; ++frame) Game.Frame(2);
  EXPECT_THROW(stalled.Result(), TimeoutFailure);
}

TEST_F(NetworkTest, ARedirectKeepsTheTokenOnItsServer) {
  // The relative address stays on the same server, so method, body and token are kept. The second
  // redirect changes both the method, by its 302, and the server, which costs the token.
  Redirect("api.test/a", 307, "b");
  Redirect("api.test/b", 302, "https://other.test/c");
  Servers->Answer("/c", "here");
  auto task = Net.Send({HttpMethod::Post, "https://api.test/a", {{"Authorization", "secret"}}, "{}"});
  Game.Run(0.1f);
  EXPECT_EQ(task.Result().Url, "https://other.test/c");

  auto &second = Servers->Requests.at(1)->Request(), &third = Servers->LastRequest();
  EXPECT_EQ(std::tuple(second.Method, second.Body), std::tuple(HttpMethod::Post, "{}"));
  EXPECT_EQ(second.Headers.Find("authorization"), "secret");
  EXPECT_EQ(std::tuple(third.Method, third.Body), std::tuple(HttpMethod::Get, ""));
  EXPECT_EQ(third.Headers.Find("Authorization"), std::nullopt);
}

TEST_F(NetworkTest, RedirectsThatLeadAstrayFail) {
  // The first two are no web addresses, the third gives up encryption, and the last leads to
  // itself until the limit.
  for (auto location : {"file:///etc/passwd", "ftp://h/b", "http://h/unprotected", "/a"}) {
    Redirect("/a", 301, location);
    auto task = Net.Send({.Url = "https://h/a"});
    Game.Run(0.5f);
    EXPECT_THROW(task.Result(), TransportFailure) << location;
  }
  // Nothing was sent to a refused address: the counts agree on 1 + 1 + 1 + 11 requests.
  EXPECT_EQ(Servers->Count("https://h/a"), Servers->Count());
}

TEST_F(NetworkTest, WhileOfflineSocketsBreakAndRequestsWait) {
  Servers->Answer("", "late");
  auto socket = OpenSocket("ws://h");
  Servers->Sockets.at(0)->Accept();
  Net.SetOffline(true);
  auto task = Net.Send({.Url = "https://h/a"});
  // Less than the stall limit of 30 seconds, which runs on while offline.
  Game.Run(8);
  EXPECT_FALSE(Net.IsReachable());
  EXPECT_EQ(Servers->Count(), 0);
  EXPECT_THAT(Heard, testing::ElementsAre("opened", "failed"));

  Net.SetOffline(false);
  Game.Run(0.1f);
  EXPECT_EQ(task.Result().Body, "late");
}

TEST_F(NetworkTest, AClosedSocketHangsUpWithoutAFrameAndTellsNothingMore) {
  auto socket = OpenSocket("ws://h");
  auto line = Servers->Sockets.at(0);
  line->Accept();
  line->PushText("first");
  Game.Frame();
  // No frame comes between this and `Close`, so the text is dropped although it was there first.
  line->PushText("too late");
  socket->Close();
  EXPECT_TRUE(line->IsOver());
  Game.Run(1);
  EXPECT_THAT(Heard, testing::ElementsAre("opened", "first", "closed"));
}

TEST_F(NetworkTest, ASocketThatCannotOpenFails) {
  // The first has no WebSocket address and fails at once, the second only when `OpenTimeout` has
  // passed.
  auto wrong = OpenSocket("https://h"), unanswered = OpenSocket("ws://h");
  Game.Run(WebSocket::OpenTimeout - 1);
  EXPECT_THAT(Heard, testing::ElementsAre("failed"));
  Game.Run(2);
  EXPECT_THAT(Heard, testing::ElementsAre("failed", "failed"));
}

}  // namespace engine
