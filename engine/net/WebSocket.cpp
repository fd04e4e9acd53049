/*
 * Carries one WebSocket's news from the transport to the callbacks of its owner. The transport
 * fills the `Inbox`, and `Update` empties it in the input phase of a frame, telling the events in
 * the order they came. Failures found here, such as a bad address, no network or a time-out, go
 * through the same queue, so the constructor calls no callback itself.
 */
#include "engine/net/WebSocket.h"

#include "engine/base/Log.h"
#include "engine/net/Network.h"
#include "engine/net/Url.h"

namespace engine {

namespace {

constexpr auto NoNetwork = "The network is unreachable";

}  // namespace

struct WebSocket::Event {
  enum { Opened, Text, Binary, Closed, Failed } Kind;
  std::string Content;
};

// Keeps what the transport has told until the next frame.
class WebSocket::Inbox final : public SocketLine {
 public:
  explicit Inbox(HttpRequest request) : SocketLine(std::move(request)) {}

  void Accept() override { Keep({Event::Opened}); }
  void PushText(std::string text) override { Keep({Event::Text, std::move(text)}); }
  void PushBinary(std::string bytes) override { Keep({Event::Binary, std::move(bytes)}); }
  void Close() override {
    if (End()) Events.push_back({Event::Closed});
  }
  void Fail(std::string why) override {
    if (End()) Events.push_back({Event::Failed, std::move(why)});
  }

  // Ends it from our side.
  void Break(std::string why) {
    // Before the hang-up, since `Keep` drops what comes after the line is over.
    Keep({Event::Failed, std::move(why)});
    HangUp();
  }

  std::deque<Event> Events;

 private:
  void Keep(Event event) {
    if (!IsOver()) Events.push_back(std::move(event));
  }
};

WebSocket::WebSocket(Ctx ctx) : _ctx(std::move(ctx)), _openBy(The<Clock>().RealTime() + OpenTimeout) {
  auto url = Url::Parse(_ctx.Url);
  // A line is made even for a bad address, so the failure has somewhere to wait until the first
  // `Update`.
  _line = New<Inbox>(HttpRequest{.Url = url ? url->Text() : _ctx.Url, .Headers = _ctx.Headers});
  if (!url || (url->Scheme() != "ws" && url->Scheme() != "wss")) {
    _line->Break("The address is no ws or wss address");
  } else if (The<Network>()._isOffline) {
    _line->Break(NoNetwork);
  } else {
    The<Network>().GetTransport().Open(_line);
  }
  _updates = The<FrameLoop>().On(FramePhase::Input, [this] { Update(); });
}

WebSocket::~WebSocket() { Dispose(); }

void WebSocket::Close() {
  if (!_isOpen) return Dispose();
  _isOpen = false;
  _line->HangUp();
  // Replaces what was still waiting: messages not yet told are dropped, and `Closed` comes with
  // the next `Update`. A second `Close` before that disposes, and then nothing is told.
  _line->Events = {{Event::Closed}};
}

void WebSocket::Dispose() {
  _isOpen = false;
  _updates->Dispose();
  _line->HangUp();
  _line->Events.clear();
}

void WebSocket::Update() {
  // A callback may drop it.
  Ref<Object> self = this;
  while (!_line->Events.empty()) {
    // Taken out before it is told, because a callback may close or dispose the socket and so
    // change the queue.
    auto event = std::move(_line->Events.front());
    _line->Events.pop_front();
    LogFailures([&] { Tell(event); });
  }
  // The loop above is done, so a failure added here or below is told in the next frame.
  if (The<Network>()._isOffline) _line->Break(NoNetwork);
  if (_openBy && The<Clock>().RealTime() >= *_openBy) _line->Break("The server has not answered in time");
}

void WebSocket::Tell(const Event& event) {
  auto call = [&](auto& callback) {
    if (callback) CallWith(callback, event.Content);
  };
  switch (event.Kind) {
    case Event::Opened:
      _isOpen = true;
      _openBy.reset();
      return call(_ctx.Opened);
    case Event::Text: return call(_ctx.TextReceived);
    case Event::Binary: return call(_ctx.BinaryReceived);
    // Disposed first, so the callback already finds the socket closed and no event can follow it.
    // The event itself is a local of `Update` and outlives the cleared queue.
    case Event::Closed: Dispose(); return call(_ctx.Closed);
    case Event::Failed: Dispose(); return call(_ctx.Failed);
  }
}

}  // namespace engine
