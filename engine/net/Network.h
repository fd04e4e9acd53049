#pragma once

#include "engine/base/Runtime.h"
#include "engine/net/Transport.h"
#include "engine/tasks/Cancellation.h"

namespace engine {

// How long to wait for a response, and who watches. Seconds leave out the player's absences.
struct HttpOptions {
  static constexpr float Never = std::numeric_limits<float>::infinity();

  // For all of it.
  float Timeout = Never;
  // For the next byte, so that a large file may take its time while a stalled server is given up.
  float StallTimeout = 30;
  CancellationToken Cancellation;
  // Hears how many bytes of the body have come.
  std::function<void(size_t)> Progress;
};

// The way to servers. Any number of requests run at once, and none of them holds up a frame.
class Network final : public Module {
 public:
  void OnGameEnds() override { _transport = nullptr; }

  // Ends in a later frame with the response, whatever its status. Redirects are followed, and no cookies are kept.
  // Throws `TransportFailure`, `TimeoutFailure` or `OperationCancelled` when there is no response, and `ArgumentError`
  // for an address that is not http or https.
  Task<HttpResponse> Send(HttpRequest request, HttpOptions options = {});

  // Whether the device is on any network at all.
  bool IsReachable();
  // As if the cable was pulled: open sockets break, new ones fail, and requests wait for it to come back.
  void SetOffline(bool isOffline) { _isOffline = isOffline; }

  // In place of real sockets.
  void SetTransport(Ref<Transport> transport) { _transport = std::move(transport); }

 private:
  friend class WebSocket;

  Transport& GetTransport();
  Task<HttpResponse> Exchange(HttpRequest request, HttpOptions options, double deadline);

  Ref<Transport> _transport;
  bool _isOffline = false;
};

}  // namespace engine
