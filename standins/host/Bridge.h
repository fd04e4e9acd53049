#pragma once

#include "engine/base/Disposable.h"
#include "engine/data/Json.h"
#include "standins/common/Engine.h"
#include "standins/common/Transcript.h"
#include "standins/host/Desk.h"

namespace standins::host {

// What the game has asked. Each is to be answered once, now or later.
struct Request {
  std::string TrackId;
  std::string Name;
  Json Payload;
};

// The host's end of the line to the game: requests and responses as JSON texts, paired by their track ids. It takes
// the format exactly, so that a slip of the game shows in the log.
class Bridge {
 public:
  static constexpr auto ClassName = "com.tovnik.host.GameBridge", MethodName = "onGameMessage";
  static constexpr auto ListenerName = "NativeListener";

  using Handler = std::function<void(const Request&)>;

  explicit Bridge(const std::filesystem::path& transcriptFile, Desk::Slowness slowness = {});
  Bridge(const Bridge&) = delete;
  ~Bridge() { _offer->Dispose(); }

  void On(std::string name, Handler handler) { _handlers[std::move(name)] = std::move(handler); }
  void Answer(const Request& request, const Json& payload = {});

  // Otherwise the game's own word is waited for.
  void BeginToSend();
  // Waits until the game has said that it listens. Its answers are all empty, so nobody waits for them.
  void Send(std::string_view name, const Json& payload = {});

 private:
  void Receive(const std::string& text);
  void Handle(const Request& request);
  void Refuse(const Request& request, std::string_view errorName, std::string_view description);
  void Deliver(const Json& message);

  Transcript _transcript;
  Desk _desk;
  std::map<std::string, Handler> _handlers;
  bool _isGameListening = false;
  std::vector<Json> _unsent;
  uint64_t _sentCount = 0;
  Ref<IDisposable> _offer;
};

}  // namespace standins::host
