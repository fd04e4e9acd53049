#pragma once

#include "engine/base/Disposable.h"
#include "engine/net/Http.h"

namespace engine {

// One connection over which a server pushes messages. It begins to open when it is made. All callbacks come in later
// frames, and `Closed` or `Failed` is the last of them; none comes after it has been disposed.
class WebSocket final : public Object, public IDisposable {
 public:
  static constexpr float OpenTimeout = 30;

  struct Ctx {
    std::string Url;  // ws or wss
    // Of the request for the upgrade.
    HttpHeaders Headers;
    std::function<void()> Opened;
    std::function<void(const std::string&)> TextReceived;
    std::function<void(const std::string&)> BinaryReceived;
    std::function<void()> Closed;
    std::function<void(const std::string&)> Failed;
  };

  explicit WebSocket(Ctx ctx);
  ~WebSocket() override;

  bool IsOpen() const { return _isOpen; }

  // Tells the server at once, also when no frame follows. One that was open then tells `Closed`.
  void Close();
  void Dispose() override;

 private:
  class Inbox;
  struct Event;

  void Update();
  void Tell(const Event& event);

  Ctx _ctx;
  Ref<Inbox> _line;
  Ref<IDisposable> _updates;
  std::optional<double> _openBy;
  bool _isOpen = false;
};

}  // namespace engine
