/*
 * Runs a real server on its own thread and talks to it through blocking sockets with HTTP written
 * out by hand. The port listens before the thread starts, so Connect can't come too early, and the
 * destructor stops the server before it joins the thread. The tests check that an idle connection
 * is closed when its patience runs out, and that a listener who doesn't read is cut off instead of
 * having everything kept for them.
 */
#include "standins/backend/shell/Server.h"

#include <boost/asio/io_context.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/read.hpp>
#include <boost/asio/write.hpp>

#include "standins/backend/test/TestBackend.h"

namespace standins::backend {

using boost::asio::ip::tcp;
using namespace std::chrono_literals;

namespace {

// The server on a thread of its own, and clients that do as they like.
struct BackendServer : testing::Test {
  explicit BackendServer(std::chrono::milliseconds patience = 300ms) : _server(patience) {
    _backend.emplace(Backend::Ctx{.Folder = _player.Folder / "server",
                                  .Address = "http://127.0.0.1",
                                  .ControlToken = TestBackend::ControlToken,
                                  .Now = [] { return std::chrono::floor<TimeSpan>(std::chrono::system_clock::now()); },
                                  .Push = [this](int64_t player, auto& text) { _server.Push(player, text); }});
    // Comes last, as the thread uses the backend from its first moment on.
    _thread = std::thread([this] { _server.Run(*_backend); });
  }
  ~BackendServer() override {
    _server.Stop();
    _thread.join();
  }

  tcp::socket Connect() {
    tcp::socket client(_context);
    client.connect({boost::asio::ip::address_v4::loopback(), _port});
    return client;
  }

  static void Ask(tcp::socket& client, std::string_view request, std::string_view body = "") {
    // The authorization line brings its own line break, so the one after it makes the empty line
    // that ends the headers.
    auto text = fmt::format("{} HTTP/1.1\r\nHost: localhost\r\nContent-Length: {}\r\n{}\r\n{}", request, body.size(),
                            fmt::format("Authorization: Bearer {}\r\n", TestBackend::ControlToken), body);
    boost::asio::write(client, boost::asio::buffer(text));
  }

  // Reads as long as anything comes, until this has.
  static std::string ReadUntil(tcp::socket& client, std::string_view end) {
    std::string heard;
    boost::system::error_code failure;
    for (std::array<char, 65536> piece; !failure && heard.find(end) == heard.npos;) {
      heard.append(piece.data(), client.read_some(boost::asio::buffer(piece), failure));
    }
    return heard;
  }

 private:
  TestBackend _player;
  boost::asio::io_context _context;
  Server _server;
  // Has to be declared after _server, since members are initialized in the order of their
  // declaration.
  uint16_t _port = _server.Listen(0).value();
  std::optional<Backend> _backend;
  std::thread _thread;
};

// Waits for clients on a machine that has much else to do.
struct PatientBackendServer : BackendServer {
  PatientBackendServer() : BackendServer(60s) {}
};

}  // namespace

TEST_F(BackendServer, ClosesAConnectionOnWhichNothingIsAsked) {
  auto client = Connect();
  Ask(client, "GET /control/players");
  EXPECT_THAT(ReadUntil(client, "mayor"), testing::StartsWith("HTTP/1.1 200"));
  // This text isn't expected to come, so the call returns when the server closes the connection.
  // If it never did, the test would hang.
  ReadUntil(client, "forever");
}

TEST_F(PatientBackendServer, DropsAListenerThatDoesNotRead) {
  auto control = Connect();
  Ask(control, "POST /control/players/new/tokens");
  std::string answer = ReadUntil(control, "versionInfo");
  // Skips the nine characters of the key, the colon and the quote that opens the value.
  size_t token = answer.find("\"token\":\"") + 9;

  auto listener = Connect();
  // The user has to be the owner of the token, or the route refuses the upgrade.
  boost::asio::write(listener,
                     boost::asio::buffer(fmt::format("GET /notifications?service=solvarn&user=1 HTTP/1.1\r\n"
                                                     "Host: localhost\r\nConnection: Upgrade\r\nUpgrade: websocket\r\n"
                                                     "Sec-WebSocket-Version: 13\r\n"
                                                     "Sec-WebSocket-Key: AAAAAAAAAAAAAAAAAAAAAA==\r\n"
                                                     "Authorization: OAuth {}\r\n\r\n",
                                                     answer.substr(token, answer.find('"', token) - token))));
  EXPECT_THAT(ReadUntil(listener, "\r\n\r\n"), testing::StartsWith("HTTP/1.1 101"));

  // Each text has 200,004 bytes with its brackets and quotes, so a hundred make about 20 MB, meant
  // to exceed what a channel lets wait together with what the system's socket buffers take.
  std::string news = fmt::format("[\"{}\"]", std::string(200'000, 'x'));
  for (int i = 0; i < 100; ++i) {
    auto teller = Connect();
    Ask(teller, "POST /control/players/new/notifications", news);
    // The teller is answered even while the listener's queue is stuck, as sending to a channel
    // doesn't wait for it.
    ASSERT_THAT(ReadUntil(teller, "\r\n\r\n"), testing::StartsWith("HTTP/1.1 200"));
  }
  EXPECT_LT(ReadUntil(listener, "forever").size(), 100 * news.size());
}

}  // namespace standins::backend
