/*
 * Opens the push socket, passes its events on and opens another when it ends. `Connect` sets the
 * flag that allows retries, clears the pause and calls `Open`, which replaces the socket at hand.
 * When one ends, `OnEnded` tells the listeners first and then lets `Retry` open the next, now or
 * by the timer.
 */
#include "game/network/socket/ReconnectingSocket.h"

#include <fmt/chrono.h>

#include "engine/device/Machine.h"
#include "engine/frame/Calendar.h"
#include "engine/net/Url.h"
#include "engine/streams/Timers.h"

namespace network {

namespace {

constexpr std::string_view Service = "solvarn", App = "solvarn_app";
// In seconds.
constexpr double ShortestPause = 1, LongestPause = 30, LastingTime = 10;

// The device, and its local time to a ten-thousandth of a second.
std::string ConnectionStamp() {
  using namespace std::chrono;
  auto now = The<Calendar>().LocalNow().time_since_epoch();
  auto second = floor<seconds>(now);
  // The time is already local, so `gmtime` merely splits it into fields without shifting it again.
  return fmt::format("{}_{:%Y%m%d%H%M%S}{:04}", The<Machine>().Id(), fmt::gmtime(second.count()),
                     (now - second) / microseconds(100));
}

}  // namespace

void ReconnectingSocket::Connect(std::optional<std::string> uid) {
  if (IsDisposed() || Host().empty()) return;
  if (uid) _uid = *std::move(uid);
  _autoConnection = true;
  _nextPause = 0;
  Open();
}

void ReconnectingSocket::Disconnect() {
  _autoConnection = false;
  // Cancels a waiting retry. With the flag cleared above, the end of the closing socket starts
  // none either.
  _timer->Set(nullptr);
  if (_socket) _socket->Close();
}

void ReconnectingSocket::Reconnect() {
  if (!_uid.empty()) Connect();
}

void ReconnectingSocket::OnDispose() {
  Disconnect();
  if (_socket) _socket->Dispose();
}

void ReconnectingSocket::Open() {
  _timer->Set(nullptr);
  // The callbacks hold a bare `this` and don't say which socket they come from, so the replaced
  // one has to fall silent first.
  if (_socket) _socket->Dispose();
  // The host may have gone since the last time, and with it the user.
  if (Host().empty()) return;
  _socket = New<WebSocket>({
      .Url = fmt::format("{}?service={}&user={}&client={}&session={}", Host(), Service, EscapeForUrl(_uid), App,
                         EscapeForUrl(ConnectionStamp())),
      .Headers = {{"Authorization", "OAuth " + Token()}},
      .Opened = [this] { OnOpened(); },
      .TextReceived = [this](auto& text) { _onMessageReceived->ExecuteEach(text); },
      .BinaryReceived = [this](auto& bytes) { _onBinaryMessageReceived->ExecuteEach(bytes); },
      .Closed = [this] { OnEnded([this] { _onSocketClosed->ExecuteEach(); }); },
      .Failed = [this](auto& why) { OnEnded([&] { _onSocketError->ExecuteEach(why); }); },
  });
}

void ReconnectingSocket::OnOpened() {
  // A socket that ends sooner takes this timer with it, and the pauses go on growing.
  _timer->Set(Timer(LastingTime, TimeKind::Real).Subscribe([this] { _nextPause = 0; }));
  _onSocketOpened->ExecuteEach();
}

void ReconnectingSocket::OnEnded(const std::function<void()>& tell) {
  // Who hears of it may connect anew, disconnect, or let go of all this.
  Ref<Object> self = this;
  // Cleared before the listeners hear of it, so that a socket found afterwards must be one that a
  // listener has opened.
  _socket = nullptr;
  _timer->Set(nullptr);
  tell();
  if (_autoConnection && !_socket && !_uid.empty()) Retry();
}

void ReconnectingSocket::Retry() {
  // Takes the pause due now and stores the one after it: 0, 1, 2, 4, 8, 16, then 30 again and
  // again, for 32 is over the limit.
  double pause = std::exchange(_nextPause, std::clamp(2 * _nextPause, ShortestPause, LongestPause));
  if (pause == 0) return Open();
  _timer->Set(Timer(pause, TimeKind::Real).Subscribe([this] { Open(); }));
}

}  // namespace network
