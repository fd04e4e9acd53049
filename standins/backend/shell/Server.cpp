/*
 * Serves all connections with coroutines on one io_context: one accepts, and each connection has
 * its own, which reads a request, asks the backend and writes the answer until either side is
 * done. When the reply names a listener, the socket moves into a Channel, which is registered
 * under that player until reading from it fails. Push looks up the channels of a player and queues
 * the text on each. Listen has to succeed before Run, and the backend must live for as long as Run
 * does.
 */
#include "standins/backend/shell/Server.h"

#include <unistd.h>

#include <boost/asio/co_spawn.hpp>
#include <boost/asio/detached.hpp>
#include <boost/asio/ip/tcp.hpp>
#include <boost/asio/posix/stream_descriptor.hpp>
#include <boost/asio/redirect_error.hpp>
#include <boost/asio/signal_set.hpp>
#include <boost/beast/core/tcp_stream.hpp>
#include <boost/beast/http.hpp>
#include <boost/beast/websocket.hpp>

#include "standins/backend/Backend.h"

namespace standins::backend {

namespace asio = boost::asio;
namespace http = boost::beast::http;
namespace websocket = boost::beast::websocket;
using asio::use_awaitable;
using asio::ip::tcp;

namespace {

using WireRequest = http::request<http::string_body>;
using WireResponse = http::response<http::string_body>;

WireResponse ToWire(HttpResponse response, const WireRequest& request) {
  WireResponse wire;
  wire.result(unsigned(response.Status));
  wire.version(request.version());
  wire.keep_alive(request.keep_alive());
  for (auto& [name, value] : response.Headers) wire.set(name, value);
  wire.body() = std::move(response.Body);
  wire.content_length(wire.body().size());
  return wire;
}

// A socket on which a player hears notifications. What is said on it is ignored.
class Channel : public std::enable_shared_from_this<Channel> {
 public:
  explicit Channel(tcp::socket socket) : _stream(std::move(socket)) {}

  asio::awaitable<void> Accept(const WireRequest& upgrade) { co_await _stream.async_accept(upgrade, use_awaitable); }

  // The pending read is what notices the end. It also lets Beast handle pings and the closing
  // handshake, which it does only while something reads.
  asio::awaitable<void> WaitForEnd() {
    boost::beast::flat_buffer said;
    boost::system::error_code ended;
    while (!ended) said.consume(co_await _stream.async_read(said, asio::redirect_error(use_awaitable, ended)));
  }

  // Who doesn't read is dropped at some point, and asks for everything anew when they come back.
  void Send(std::string text) {
    // Five waiting texts of 200,000 bytes stay below these 1,048,576, and a sixth closes the
    // socket. That makes the read in WaitForEnd fail, after which Notify forgets the channel.
    constexpr size_t mostWaitingBytes = 1 << 20;
    auto& socket = _stream.next_layer();
    if (!socket.is_open()) return;
    _waitingBytes += text.size();
    _waiting.push_back(std::move(text));
    if (_waitingBytes > mostWaitingBytes) return socket.close();
    // With more than one waiting, a write is already under way and its handler goes on to the
    // next. A websocket stream allows one write at a time.
    if (_waiting.size() == 1) SendNext();
  }

 private:
  void SendNext() {
    // The buffer merely points at the text, so the text stays at the front until it is written;
    // adding to the back of a deque doesn't move it. The handler shares ownership, as Notify may
    // let go of the channel in the meantime.
    _stream.async_write(asio::buffer(_waiting.front()), [self = shared_from_this()](auto failure, size_t) {
      self->_waitingBytes -= self->_waiting.front().size();
      self->_waiting.pop_front();
      if (!failure && !self->_waiting.empty()) self->SendNext();
    });
  }

  websocket::stream<tcp::socket> _stream;
  std::deque<std::string> _waiting;
  size_t _waitingBytes = 0;
};

}  // namespace

// A connection that fails in any way just ends, with the coroutine that served it.
class Server::Loop {
 public:
  explicit Loop(std::chrono::milliseconds patience) : _patience(patience) {}

  std::optional<uint16_t> Listen(uint16_t port) {
    boost::system::error_code taken;
    _acceptor.open(tcp::v4());
    // Otherwise connections of the last run that the system hasn't quite forgotten could keep its
    // port from being bound again.
    _acceptor.set_option(tcp::acceptor::reuse_address(true));
    _acceptor.bind({asio::ip::address_v4::loopback(), port}, taken);
    if (!taken) _acceptor.listen(tcp::acceptor::max_listen_connections, taken);
    if (!taken) return _acceptor.local_endpoint().port();
    // Closed again so that Listen can be called once more with another port, as happens when the
    // port of last time is taken.
    _acceptor.close();
    return {};
  }

  void EndWithInput() {
    // The stream descriptor closes what it holds, so it gets a duplicate and the standard input
    // itself stays open.
    _input.assign(dup(STDIN_FILENO));
    _input.async_wait(asio::posix::stream_descriptor::wait_read, [this](auto) { _context.stop(); });
  }

  void Run(Backend& backend) {
    _backend = &backend;
    _signals.async_wait([this](auto, int) { _context.stop(); });
    asio::co_spawn(_context, AcceptAll(), asio::detached);
    _context.run();
  }

  void Stop() { _context.stop(); }

  // Reads _channels without a lock, so it belongs on the thread that runs the loop. Send may close
  // a socket here, but the entry is erased later by the coroutine in Notify, so the iteration
  // stays valid.
  void Push(int64_t player, const std::string& text) {
    for (auto [channel, end] = _channels.equal_range(player); channel != end; ++channel) channel->second->Send(text);
  }

 private:
  asio::awaitable<void> AcceptAll() {
    for (;;) {
      boost::system::error_code failure;
      auto socket = co_await _acceptor.async_accept(asio::redirect_error(use_awaitable, failure));
      if (!failure) {
        asio::co_spawn(_context, Serve(std::move(socket)), asio::detached);
      } else {
        // Mostly there are too many open files, until somebody leaves.
        asio::steady_timer pause(_context, std::chrono::milliseconds(100));
        co_await pause.async_wait(use_awaitable);
      }
    }
  }

  asio::awaitable<void> Serve(tcp::socket accepted) {
    boost::beast::tcp_stream stream(std::move(accepted));
    auto& socket = stream.socket();
    socket.set_option(tcp::no_delay(true));
    // Lives as long as the connection, because a read may already take in the beginning of the
    // next request.
    boost::beast::flat_buffer buffer;
    for (bool goesOn = true; goesOn;) {
      WireRequest request;
      stream.expires_after(_patience);
      co_await http::async_read(stream, buffer, request, use_awaitable);
      Reply reply = Ask(request);
      if (reply.DelaySeconds > 0) {
        asio::steady_timer delay(_context, std::chrono::milliseconds(int(reply.DelaySeconds * 1000)));
        co_await delay.async_wait(use_awaitable);
      }
      // The client gets no answer. This wait ends when they send more or hang up, and the
      // connection closes with the coroutine.
      if (reply.How == Reply::Delivery::Never) co_return co_await socket.async_wait(socket.wait_read, use_awaitable);
      bool isWhole = reply.How == Reply::Delivery::Whole;
      if (reply.Listener && isWhole) co_return co_await Notify(*reply.Listener, stream.release_socket(), request);
      if (reply.Listener) co_return;

      WireResponse response = ToWire(std::move(reply.Response), request);
      // Content-Length was set before this: of a body of 1000 bytes it still announces 1000, 500
      // follow, and then the connection closes.
      if (!isWhole) response.body().resize(response.body().size() / 2);
      stream.expires_after(_patience);
      co_await http::async_write(stream, response, use_awaitable);
      goesOn = isWhole && response.keep_alive();
    }
  }

  // The upgrade request belongs to Serve, which stays suspended until this is done, so the
  // reference holds.
  asio::awaitable<void> Notify(int64_t player, tcp::socket socket, const WireRequest& upgrade) {
    auto channel = std::make_shared<Channel>(std::move(socket));
    co_await channel->Accept(upgrade);
    auto entry = _channels.emplace(player, channel);
    co_await channel->WaitForEnd();
    _channels.erase(entry);
  }

  Reply Ask(const WireRequest& wire) {
    auto method = MethodOf(wire.method_string());
    // The target is appended to the address, so it has to start with a slash: "9/x" would turn
    // port 8080 into 80809.
    if (!method || !wire.target().starts_with('/')) return {RespondWithError(400, "bad-request", "")};
    HttpRequest request{
        .Method = *method, .Url = _backend->Settings().Address + std::string(wire.target()), .Body = wire.body()};
    for (auto& header : wire) request.Headers.Set(header.name_string(), header.value());
    return _backend->Handle(request);
  }

  // For the next request, and for an answer to be taken.
  const std::chrono::milliseconds _patience;
  asio::io_context _context;
  tcp::acceptor _acceptor{_context};
  asio::signal_set _signals{_context, SIGINT, SIGTERM};
  asio::posix::stream_descriptor _input{_context};
  std::multimap<int64_t, std::shared_ptr<Channel>> _channels;
  Backend* _backend = nullptr;
};

Server::Server(std::chrono::milliseconds patience) : _loop(std::make_unique<Loop>(patience)) {}
// Defined here because the unique_ptr can delete a Loop only where its definition is known.
Server::~Server() = default;

std::optional<uint16_t> Server::Listen(uint16_t port) { return _loop->Listen(port); }
void Server::EndWithInput() { _loop->EndWithInput(); }
void Server::Run(Backend& backend) { _loop->Run(backend); }
void Server::Stop() { _loop->Stop(); }
void Server::Push(int64_t player, const std::string& text) { _loop->Push(player, text); }

}  // namespace standins::backend
