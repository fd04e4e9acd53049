#pragma once

#include "engine/base/Ref.h"
#include "engine/net/Http.h"

namespace engine {

// Something that the game has asked of a transport, as the transport sees it. The transport tells it what happens, on
// the main thread and whenever it likes; the game hears of that in its next frame. Nothing counts once it is over.
class ServerLine : public Object {
 public:
  const HttpRequest& Request() const { return _request; }

  // The transport has ended it, or the game has hung up.
  bool IsOver() const { return _isOver; }
  // Called when the game hangs up, which it may do outside of a frame.
  void OnHangUp(std::function<void()> stop) { _stop = std::move(stop); }

  // The line has broken. What was sent may have arrived.
  virtual void Fail(std::string why) = 0;
  // The server can't be reached, so nothing has arrived: a `ConnectFailure`.
  virtual void Refuse(std::string why) { Fail(std::move(why)); }

  // For the game's end of it.
  void HangUp();

 protected:
  explicit ServerLine(HttpRequest request) : _request(std::move(request)) {}

  // False when it was over already.
  bool End();

 private:
  HttpRequest _request;
  std::function<void()> _stop;
  bool _isOver = false;
};

// One request and its response.
class HttpLine : public ServerLine {
 public:
  // So many bytes of the body have come.
  virtual void Progress(size_t received) = 0;
  virtual void Answer(HttpResponse response) = 0;

 protected:
  using ServerLine::ServerLine;
};

// One WebSocket. Its request is the upgrade, to a ws or wss address.
class SocketLine : public ServerLine {
 public:
  virtual void Accept() = 0;
  virtual void PushText(std::string text) = 0;
  virtual void PushBinary(std::string bytes) = 0;
  // The server has closed it in good order.
  virtual void Close() = 0;

 protected:
  using ServerLine::ServerLine;
};

// What carries requests to their servers: real sockets, or something in memory for tests. It has nothing to do with
// time-outs, redirects and reachability, which `Network` sees to, alike for all.
class Transport : public Object {
 public:
  virtual void Send(Ref<HttpLine> line) = 0;
  virtual void Open(Ref<SocketLine> line) = 0;

  virtual bool IsReachable() const { return true; }
};

}  // namespace engine
