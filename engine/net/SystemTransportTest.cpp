/*
 * Tests `SystemTransport` through `Network` and `WebSocket`, over real connections to servers on
 * this machine. Each server is given a function that plays its side of one connection, such as
 * `Echo` or `AcceptUpgrade`. The game hears of anything only in a frame, so `Await`, `Soon` and
 * `Hear` keep frames going while the server works. Tests with certificates set up a server first
 * and then call `Trust`, which replaces the transport.
 */
#include "engine/net/SystemTransport.h"

#include <openssl/evp.h>
#include <openssl/sha.h>
#include <future>

#include "engine/files/Gzip.h"
#include "engine/files/PersistentData.h"
#include "engine/net/ConnectFailure.h"
#include "engine/net/Network.h"
#include "engine/net/WebSocket.h"
#include "engine/test/Await.h"
#include "engine/test/LoopbackProxy.h"
#include "engine/test/LoopbackServer.h"

namespace engine {

namespace {

using namespace std::chrono_literals;
using Peer = LoopbackServer::Peer;
using testing::AllOf, testing::ElementsAre, testing::EndsWith, testing::HasSubstr, testing::Not, testing::StartsWith;

// Answers each request with the request itself.
void Echo(Peer& peer) {
  // An empty request means that the client has closed the connection. Until then one connection
  // serves any number of requests, which the test of pools relies on.
  for (std::string request; !(request = peer.ReadRequest()).empty();) {
    // Offers a cookie each time, so that a client that kept it would show it in a later echo.
    peer.WriteResponse("200 OK", request, "Set-Cookie: visitor=1\r\n");
  }
}

// Gives the request.
std::string AcceptUpgrade(Peer& peer) {
  constexpr std::string_view keyHeader = "Sec-WebSocket-Key: ";
  auto request = peer.ReadRequest();
  if (request.empty()) return "";
  // The handshake's proof is the Base64 of a SHA-1 over the client's key, 24 characters long, and
  // this fixed text. The 20 bytes of the hash become 28 characters, and `EVP_EncodeBlock` adds a
  // zero, hence 29 for `proof`.
  auto key = request.substr(request.find(keyHeader) + keyHeader.size(), 24) + "258EAFA5-E914-47DA-95CA-C5AB0DC85B11";
  uint8_t hash[SHA_DIGEST_LENGTH], proof[29];
  EVP_EncodeBlock(proof, SHA1(reinterpret_cast<const uint8_t*>(key.data()), key.size(), hash), sizeof hash);
  peer.Write(
      fmt::format("HTTP/1.1 101 OK\r\nUpgrade: websocket\r\nConnection: upgrade\r\nSec-WebSocket-Accept: {}\r\n\r\n",
                  reinterpret_cast<const char*>(proof)));
  return request;
}

// The first byte of a WebSocket's frame.
constexpr char TextFrame = '\x81', BinaryFrame = '\x82', CloseFrame = '\x88';

// The length must fit in one byte: up to 125 it stands for itself, while 126 and 127 announce a
// longer form. A server's frames carry no mask.
void WriteFrame(Peer& peer, char kind, const std::string& content) {
  peer.Write(std::string{kind, char(content.size())} + content);
}

struct RealSockets : testing::Test {
  HttpResponse Send(HttpRequest request, HttpOptions options = {}) {
    return Await(Game, The<Network>().Send(std::move(request), std::move(options)));
  }
  void Trust() { The<Network>().SetTransport(New<SystemTransport>(Certificate)); }

  void Open(std::string url) {
    Heard.clear();
    Socket = New<WebSocket>({.Url = url,
                             .Headers = {{"Authorization", "OAuth T"}},
                             .Opened = [this] { Heard.push_back("opened"); },
                             .TextReceived = [this](auto& text) { Heard.push_back(text); },
                             .BinaryReceived = [this](auto& bytes) { Heard.push_back("binary " + bytes); },
                             .Closed = [this] { Heard.push_back("closed"); },
                             .Failed = [this](auto& why) { Heard.push_back("failed: " + why); }});
  }

  // For what a server does of its own accord, so that no frame waits for it.
  bool Soon(const std::function<bool()>& isSo) {
    // Waits up to 20 real seconds, but its frames last 0 seconds, so no time limit of the game
    // runs out meanwhile.
    for (auto end = std::chrono::steady_clock::now() + 20s; std::chrono::steady_clock::now() < end; Game.Frame(0)) {
      if (isSo()) return true;
      std::this_thread::sleep_for(1ms);
    }
    return false;
  }
  const std::vector<std::string>& Hear(size_t count) {
    // Gives what has come even when it is too little, so that the caller's comparison shows what
    // is missing.
    Soon([&] { return Heard.size() >= count; });
    return Heard;
  }

  TestGame Game;
  std::filesystem::path Certificate = The<PersistentData>().PathOf("server.pem");
  Ref<WebSocket> Socket;
  std::vector<std::string> Heard;
};

}  // namespace

TEST_F(RealSockets, RequestsArriveAsTheyWereMadeAndWithoutCookies) {
  LoopbackServer server(Echo);
  // With its length, since the zero byte would otherwise end it.
  std::string body("a\0b", 3);
  // The space is escaped while the query stays as it is, and no Content-Type is made up for the
  // body.
  EXPECT_THAT(
      Send({HttpMethod::Put, server.UrlOf("http", "a b?c=1"), {{"X-Town", "7"}}, body}).Body,
      AllOf(StartsWith("PUT /a%20b?c=1 "), HasSubstr("X-Town: 7\r\n"), EndsWith(body), Not(HasSubstr("-Type"))));
  EXPECT_THAT(Send({HttpMethod::Post, server.UrlOf("http")}).Body, AllOf(StartsWith("POST"), HasSubstr("Length: 0")));
  EXPECT_THAT(Send({HttpMethod::Delete, server.UrlOf("http")}).Body,
              AllOf(StartsWith("DELETE"), Not(HasSubstr("Cookie"))));
  EXPECT_EQ(Send({HttpMethod::Head, server.UrlOf("http")}).Body, "");
}

// The server counts a connection as closed when `Echo` returns. That comes about only when the
// last reference to the pool is gone, so a line must let go of it when it ends.
TEST_F(RealSockets, APoolKeepsItsConnectionUntilItIsLetGo) {
  std::atomic<int> closed = 0;
  LoopbackServer server([&](Peer& peer) { Echo(peer), ++closed; });
  // The counts add up over both rounds: three requests share one connection, and the second pool
  // opens another.
  for (int pools : {1, 2}) {
    auto pool = std::make_shared<ConnectionPool>();
    for (int i = 0; i < 3; ++i) Send({.Url = server.UrlOf("http"), .Pool = pool});
    EXPECT_EQ(server.Connections(), pools);
    pool = nullptr;
    EXPECT_TRUE(Soon([&] { return closed == pools; }));
  }
}

// The answer arrives unpacked, and its 410 is no failure. `Url` names the second server.
TEST_F(RealSockets, ARedirectLeadsToAPackedAnswerWithAnyStatus) {
  LoopbackServer target([](Peer& peer) {
    peer.ReadRequest();
    peer.WriteResponse("410 Long Gone", Gzip("farewell"), "Content-Encoding: gzip\r\n");
  });
  LoopbackServer first([&](Peer& peer) {
    peer.ReadRequest();
    peer.WriteResponse("302 Found", "moved", fmt::format("Location: {}\r\n", target.UrlOf("http", "new")));
  });
  auto response = Send({.Url = first.UrlOf("http")});
  EXPECT_EQ(std::tie(response.Status, response.Reason, response.Body), std::tuple(410, "Long Gone", "farewell"));
  EXPECT_EQ(response.Url, target.UrlOf("http", "new"));
}

TEST_F(RealSockets, WhatIsNoWholeAnswerIsAFailure) {
  // In turn: nothing, no HTTP, 4 of 100 promised bytes, and chunks without the empty one that ends
  // them.
  for (auto bytes : {"", "Hello?", "HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf",
                     "HTTP/1.1 200 OK\r\nTransfer-Encoding: chunked\r\n\r\n4\r\nhalf\r\n"}) {
    LoopbackServer server([&](Peer& peer) { peer.ReadRequest(), peer.Write(bytes); });
    EXPECT_THROW(Send({.Url = server.UrlOf("http")}), TransportFailure) << bytes;
  }
  // The server is gone at the end of this statement, so nobody listens at its address.
  auto nobody = LoopbackServer(Echo).UrlOf("http");
  EXPECT_THROW(Send({.Url = nobody}), ConnectFailure);
}

TEST_F(RealSockets, AStalledRequestHoldsUpNoOtherAndIsHungUpOn) {
  std::atomic<int> hungUp = 0;
  LoopbackServer quick(Echo), stalling([&](Peer& peer) {
    peer.ReadRequest();
    peer.Write("HTTP/1.1 200 OK\r\nContent-Length: 100\r\n\r\nhalf");
    // Returns only when the client hangs up, as it sends nothing more.
    peer.Read(1);
    ++hungUp;
  });
  size_t received = 0;
  auto count = [&](size_t bytes) { received += bytes; };
  CancellationSource cancellation;
  auto cancelled =
      The<Network>().Send({.Url = stalling.UrlOf("http")}, {.Cancellation = cancellation, .Progress = count});
  auto limited = The<Network>().Send({.Url = stalling.UrlOf("http")}, {.Timeout = 20, .Progress = count});
  // Each of the two requests reports the 4 bytes of "half", and `count` adds them up.
  EXPECT_TRUE(Soon([&] { return received == 8; }));
  EXPECT_TRUE(Send({.Url = quick.UrlOf("http")}).IsSuccess());

  cancellation.Cancel();
  EXPECT_TRUE(Soon([&] { return hungUp == 1; }));
  EXPECT_THROW(cancelled.Result(), OperationCancelled);
  // The frames of `Soon` took no time, so these 20 seconds are what uses up the limit.
  for (int second = 0; second < 20; ++second) Game.Frame(1);
  EXPECT_TRUE(Soon([&] { return hungUp == 2; }));
  EXPECT_THROW(limited.Result(), TimeoutFailure);
}

// The server takes 200 real milliseconds. If waiting stepped through frames as fast as it could,
// the 5 seconds of the game might be over before that.
TEST_F(RealSockets, SteppedTimeDoesNotOutrunAServer) {
  LoopbackServer server([](Peer& peer) { std::this_thread::sleep_for(200ms), Echo(peer); });
  EXPECT_TRUE(Send({.Url = server.UrlOf("http")}, {.Timeout = 5}).IsSuccess());
}

// The server answers neither the request nor the upgrade, so both are still open when the game
// restarts. No callback may come after that.
TEST_F(RealSockets, TheGameCanEndInTheMiddleOfThings) {
  LoopbackServer server([](Peer& peer) { peer.ReadRequest(), peer.Read(1); });
  The<Network>().Send({.Url = server.UrlOf("http"), .Pool = std::make_shared<ConnectionPool>()});
  Open(server.UrlOf("ws"));
  Game.Restart();
  Game.Frame();
  EXPECT_THAT(Heard, testing::IsEmpty());
}

TEST_F(RealSockets, OnlyATrustedCertificateOfTheRightHostIsAccepted) {
  std::atomic<int> served = 0;
  auto serve = [&](Peer& peer) { served += !peer.ReadRequest().empty(), peer.WriteResponse("200 OK", ""); };
  // Tries both https and wss, because different clients carry them and each has to verify for
  // itself. With `served` at 0, no request got as far as the server.
  auto expectRefusal = [&](const LoopbackServer& server) {
    EXPECT_THROW(Send({.Url = server.UrlOf("https")}), TransportFailure);
    Open(server.UrlOf("wss"));
    EXPECT_THAT(Hear(1), ElementsAre(HasSubstr("certificate verify failed")));
    EXPECT_EQ(served, 0);
  };

  // Its certificate is trusted but made out to another host.
  LoopbackServer impostor(serve, "other.test", Certificate);
  Trust();
  expectRefusal(impostor);

  LoopbackServer server(serve, "127.0.0.1", Certificate);
  // Now the host is right, but the system doesn't know the certificate.
  The<Network>().SetTransport(New<SystemTransport>());
  expectRefusal(server);
  Trust();
  // The same server is accepted once its certificate is trusted, so the refusal was due to that
  // alone.
  EXPECT_TRUE(Send({.Url = server.UrlOf("https")}).IsSuccess());
}

TEST_F(RealSockets, RequestsGoThroughAProxyThatWantsALogin) {
  LoopbackServer plain(Echo), secure(Echo, "127.0.0.1", Certificate);
  Trust();
  LoopbackProxy proxy;
  HttpProxy right{fmt::format("http://127.0.0.1:{}", proxy.Port()), proxy.Login, proxy.Password};
  HttpProxy wrong{right.Address, proxy.Login, "guess"};
  // For http the proxy's own refusal comes back as the response. For https there is no tunnel to
  // the server without its consent, so there is no answer at all.
  EXPECT_FALSE(Send({.Url = plain.UrlOf("http"), .Proxy = wrong}).IsSuccess());
  EXPECT_THROW(Send({.Url = secure.UrlOf("https"), .Proxy = wrong}), TransportFailure);
  EXPECT_EQ(plain.Connections() + secure.Connections(), 0);

  // The proxy leaves its name in the request, which the echo brings back.
  EXPECT_THAT(Send({.Url = plain.UrlOf("http"), .Proxy = right}).Body, HasSubstr("tinyproxy"));
  // Inside the tunnel the server sees a plain path, and the proxy's login must not reach it.
  EXPECT_THAT(Send({.Url = secure.UrlOf("https"), .Proxy = right}).Body,
              AllOf(StartsWith("GET / "), Not(HasSubstr("Proxy-Authorization"))));
}

TEST_F(RealSockets, ASocketBringsItsHeaderAndHearsAllUntilTheServerCloses) {
  // The first frame repeats the request line, to show that the query arrived, and the second tells
  // whether the token did.
  auto push = [](Peer& peer) {
    auto request = AcceptUpgrade(peer);
    WriteFrame(peer, TextFrame, request.substr(0, request.find(" HTTP")));
    WriteFrame(peer, BinaryFrame,
               request.find("Authorization: OAuth T\r\n") != std::string::npos ? "known" : "unknown");
    WriteFrame(peer, CloseFrame, "");
    // Waits for the client's own closing frame, which is empty: 2 bytes of header and 4 of mask.
    peer.Read(6);
  };
  LoopbackServer plain(push), secure(push, "127.0.0.1", Certificate);
  Trust();
  for (auto& url : {plain.UrlOf("ws", "push?user=1"), secure.UrlOf("wss", "push?user=1")}) {
    Open(url);
    EXPECT_THAT(Hear(4), ElementsAre("opened", "GET /push?user=1", "binary known", "closed"));
  }
}

TEST_F(RealSockets, ASocketClosesWithoutAnotherFrame) {
  std::promise<std::string> farewell;
  LoopbackServer server([&](Peer& peer) { AcceptUpgrade(peer), farewell.set_value(peer.Read(1)); });
  Open(server.UrlOf("ws"));
  Hear(1);
  // No frame follows, so the farewell has to leave without the game's help.
  Socket->Close();
  auto heard = farewell.get_future();
  ASSERT_EQ(heard.wait_for(20s), std::future_status::ready);
  EXPECT_EQ(heard.get(), std::string{CloseFrame});
}

TEST_F(RealSockets, ASocketThatIsRefusedOrCutFails) {
  // An answer other than 101 refuses the upgrade, so "opened" is not heard.
  LoopbackServer refusing([](Peer& peer) { peer.ReadRequest(), peer.WriteResponse("401 Unauthorized", ""); });
  Open(refusing.UrlOf("ws"));
  EXPECT_THAT(Hear(1), ElementsAre(StartsWith("failed")));

  // The function returns right after the handshake, and the connection ends without a closing
  // frame. That is a failure and not "closed".
  LoopbackServer cutting(AcceptUpgrade);
  Open(cutting.UrlOf("ws"));
  EXPECT_THAT(Hear(2), ElementsAre("opened", StartsWith("failed")));
}

}  // namespace engine
