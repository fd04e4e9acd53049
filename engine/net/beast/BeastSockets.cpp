/*
 * Runs WebSockets on one worker thread around a single `io_context`. `BeastSockets::Open` posts a
 * task that makes a `Connection`, which then looks up the host, connects, does the TLS handshake
 * if needed, upgrades, and reads messages until it ends. Each step starts the next through `Then`,
 * which keeps the connection alive and reports errors. Hang-ups are posted to the same context, so
 * the connections' state is touched by that thread alone and needs no lock. News goes back through
 * the `DistantLine`.
 */
#include "engine/net/beast/BeastSockets.h"

#include <boost/asio/connect.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/ssl.hpp>
#include <boost/asio/steady_timer.hpp>
#include <boost/beast/core/buffers_to_string.hpp>
#include <boost/beast/core/flat_buffer.hpp>
#include <boost/beast/websocket/ssl.hpp>
#include <boost/beast/websocket/stream.hpp>
#include <future>

#include "engine/base/OutsideWork.h"
#include "engine/net/DistantLine.h"
#include "engine/net/Url.h"

namespace engine {

namespace {

namespace asio = boost::asio;
namespace beast = boost::beast;
using namespace std::chrono_literals;
using Tcp = asio::ip::tcp;
using Outcome = beast::error_code;

// 16 MiB for one incoming message; a larger one makes the read fail, and so ends the connection.
constexpr size_t LargestMessage = 16 << 20;
// A silent server is pinged after half of this, and given up after all of it.
constexpr auto LongestSilence = 60s;
// Stepped frames wait so long for a socket to open.
constexpr auto LongestHoldUp = 1s;
constexpr auto LongestFarewell = 200ms;

// One socket, from looking up its host to its end. It lives for as long as one of its steps is under way.
class Connection : public std::enable_shared_from_this<Connection> {
 public:
  virtual ~Connection() = default;
  virtual void Open(DistantLine<SocketLine> line, OutsideWork opening) = 0;
  virtual void Close() = 0;
};

// `Layer` is a plain TCP socket for ws and a TLS stream for wss. Only the latter gets a `Tls`
// argument, the context its stream is built from.
template <class Layer>
class ConnectionOver final : public Connection {
 public:
  template <class... Tls>
  ConnectionOver(Url url, HttpHeaders headers, asio::io_context& io, Tls&... tls)
      : _url(std::move(url)),
        _headers(std::move(headers)),
        _holdUp(io, LongestHoldUp),
        _resolver(io),
        _stream(io, tls...) {}

  void Open(DistantLine<SocketLine> line, OutsideWork opening) override {
    _line = std::move(line);
    // The handler does nothing but hold `opening`, which is let go when the timer runs out, is
    // cancelled or is destroyed. It doesn't hold the connection, so one that fails early can die,
    // and its timer with it.
    _holdUp.async_wait([opening](Outcome) {});
    _resolver.async_resolve(_url.Host(), std::to_string(_url.Port()), Then([this](const auto& addresses) {
                              asio::async_connect(beast::get_lowest_layer(_stream), addresses,
                                                  Then([this](const auto&) { Secure(); }));
                            }));
  }

  void Close() override {
    // Set first, so that steps cut short by what follows end silently in `Then`.
    _isClosing = true;
    // Open means that the upgrade is done, and a close frame can be sent. Before that there is
    // only a lookup or a bare socket to break off.
    if (_stream.is_open()) {
      _stream.async_close(beast::websocket::close_code::normal, [self = shared_from_this()](Outcome) {});
      return;
    }
    _resolver.cancel();
    Outcome ignored;
    beast::get_lowest_layer(_stream).close(ignored);
  }

 private:
  // Goes on with the next step if this one has gone well.
  template <class Next>
  auto Then(Next next) {
    return [this, self = shared_from_this(), next](Outcome outcome, const auto&... result) {
      // Checked before the outcome, because closing makes the pending step fail, and that is no
      // failure to tell.
      if (_isClosing) return;
      if (!outcome) return next(result...);
      _line.Tell([why = outcome.message()](SocketLine& line) { line.Fail(why); });
    };
  }

  void Secure() {
    if constexpr (std::is_same_v<Layer, Tcp::socket>) {
      Upgrade();
    } else {
      auto& tls = _stream.next_layer();
      // Names the host in the TLS greeting, so a server with several hosts can choose the right
      // certificate. The two lines below then demand a valid one, made out to this host.
      SSL_set_tlsext_host_name(tls.native_handle(), _url.Host().c_str());
      tls.set_verify_mode(asio::ssl::verify_peer);
      tls.set_verify_callback(asio::ssl::host_name_verification(_url.Host()));
      tls.async_handshake(asio::ssl::stream_base::client, Then([this] { Upgrade(); }));
    }
  }

  void Upgrade() {
    using Options = beast::websocket::stream_base;
    _stream.read_message_max(LargestMessage);
    // The first limit is for the handshake, the second for silence afterwards.
    _stream.set_option(Options::timeout{LongestSilence, LongestSilence, /*keep_alive_pings=*/true});
    // Runs when the upgrade request is built, so it has to be set before `async_handshake`.
    _stream.set_option(Options::decorator([this](beast::websocket::request_type& request) {
      for (auto& [name, value] : _headers) request.set(name, value);
    }));
    // A server that says goodbye has closed in good order, however it drops the line afterwards.
    _stream.control_callback([this](beast::websocket::frame_type frame, auto) {
      // The pending read still fails after this, so `Close` has to be told from here to come
      // before that `Fail`.
      if (frame == beast::websocket::frame_type::close) _line.Tell(&SocketLine::Close);
    });
    // The fragment isn't sent.
    auto target = _url.Query().empty() ? _url.Path() : _url.Path() + "?" + _url.Query();
    _stream.async_handshake(_url.Authority(), target, Then([this] {
                              _line.Tell(&SocketLine::Accept);
                              // After `Accept` has been told, so that a frame held up for this
                              // socket isn't let go before the news is on its way.
                              _holdUp.cancel();
                              Read();
                            }));
  }

  void Read() {
    _stream.async_read(_message, Then([this](size_t size) {
                         auto push = _stream.got_text() ? &SocketLine::PushText : &SocketLine::PushBinary;
                         // Copied out, since the buffer is used again for the next message.
                         _line.Tell([push, message = beast::buffers_to_string(_message.data())](SocketLine& line) {
                           (line.*push)(message);
                         });
                         // Without this the next message would be appended to this one. Reading
                         // goes on only afterwards, so there is one read at a time and messages
                         // keep their order.
                         _message.consume(size);
                         Read();
                       }));
  }

  const Url _url;
  const HttpHeaders _headers;
  DistantLine<SocketLine> _line;
  asio::steady_timer _holdUp;
  Tcp::resolver _resolver;
  beast::websocket::stream<Layer, /*deflateSupported=*/false> _stream;
  beast::flat_buffer _message;
  bool _isClosing = false;
};

}  // namespace

struct BeastSockets::Worker {
  explicit Worker(std::filesystem::path trusted) : Trusted(std::move(trusted)) {}

  ~Worker() {
    // Without the guard `run` returns as soon as no work is left, at once if there are no sockets.
    // Otherwise close frames get 200 ms to go out before `stop` cuts off the rest. The thread must
    // have ended before the members it uses are destroyed.
    KeepRunning.reset();
    Thread.wait_for(LongestFarewell);
    Io.stop();
    Thread.wait();
  }

  std::shared_ptr<Connection> MakeConnection(const Url& url, const HttpHeaders& headers) {
    if (url.Scheme() == "ws") return std::make_shared<ConnectionOver<Tcp::socket>>(url, headers, Io);
    // Made with the first wss address and then shared by all later ones. It needs no lock, as this
    // is called on the worker's thread.
    if (!Tls) {
      Tls.emplace(asio::ssl::context::tls_client);
      // If they can't be read, nobody is trusted.
      Outcome ignored;
      Trusted.empty() ? Tls->set_default_verify_paths(ignored) : Tls->load_verify_file(Trusted, ignored);
    }
    return std::make_shared<ConnectionOver<asio::ssl::stream<Tcp::socket>>>(url, headers, Io, *Tls);
  }

  const std::filesystem::path Trusted;
  std::optional<asio::ssl::context> Tls;
  asio::io_context Io;
  asio::executor_work_guard<asio::io_context::executor_type> KeepRunning = asio::make_work_guard(Io);
  // Must stay the last member: the thread starts right here and uses those above.
  std::future<void> Thread = std::async(std::launch::async, [this] { Io.run(); });
};

BeastSockets::BeastSockets(std::filesystem::path trusted) : _worker(std::make_shared<Worker>(std::move(trusted))) {}

BeastSockets::~BeastSockets() = default;

void BeastSockets::Open(SocketLine& line) {
  // Only the worker's thread looks into it.
  auto made = std::make_shared<std::weak_ptr<Connection>>();
  // Holds worker and connection weakly, so a line that is hung up late keeps neither alive and
  // finds nothing to close.
  DistantLine distant(line, [made, worker = std::weak_ptr(_worker)] {
    auto alive = worker.lock();
    if (!alive) return;
    asio::post(alive->Io, [made] {
      if (auto connection = made->lock()) connection->Close();
    });
  });
  // The plain pointer is enough, because the task lies in the worker's own `Io` and can't outlive
  // it.
  asio::post(_worker->Io, [made, distant, worker = _worker.get(), request = line.Request(),
                           opening = OutsideWork("opening a socket")] {
    // The address must be valid, or `value` throws on the worker's thread. `WebSocket` opens a
    // line only after it has parsed the address itself.
    auto connection = worker->MakeConnection(Url::Parse(request.Url).value(), request.Headers);
    *made = connection;
    connection->Open(distant, opening);
  });
}

}  // namespace engine
