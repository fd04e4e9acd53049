#pragma once

#include "engine/base/Disposable.h"
#include "engine/data/Json.h"
#include "standins/common/Engine.h"
#include "standins/common/Transcript.h"
#include "standins/host/Desk.h"

namespace standins::host {

// The host's end of the line on which the older town speaks: objects that are known by their type. Nothing pairs a
// question with its answer.
class OlderBridge {
 public:
  static constexpr auto ClassName = "com.tovnik.host.CommunicationBridge", MethodName = "onMessage";
  static constexpr auto ListenerName = "communication_bridge";

  using Handler = std::function<void(const Json& message)>;

  OlderBridge(const std::filesystem::path& transcriptFile, Desk::Slowness slowness);
  OlderBridge(const OlderBridge&) = delete;
  ~OlderBridge() { _offer->Dispose(); }

  void On(std::string type, Handler handler) { _handlers[std::move(type)] = std::move(handler); }
  void Send(std::string_view type, const Json& members = Json::object());

 private:
  void Receive(const std::string& text);
  void Handle(const std::string& text);

  Transcript _transcript;
  Desk _desk;
  std::map<std::string, Handler> _handlers;
  Ref<IDisposable> _offer;
};

}  // namespace standins::host
