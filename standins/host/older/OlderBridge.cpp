#include "standins/host/older/OlderBridge.h"

#include "engine/base/Log.h"
#include "engine/host/HostLink.h"

namespace standins::host {

OlderBridge::OlderBridge(const std::filesystem::path& transcriptFile, Desk::Slowness slowness)
    : _transcript(transcriptFile),
      _desk(std::move(slowness)),
      _offer(The<HostLink>().Offer(ClassName, MethodName, [this](const std::string& text) { Receive(text); })) {}

void OlderBridge::Send(std::string_view type, const Json& members) {
  Json message = {{"type", type}};
  message.update(members);
  std::string text = ToText(message);
  if (_transcript.IsOn()) _transcript.Write("host: " + Transcript::Masked(text));
  The<HostLink>().Deliver(ListenerName, std::move(text));
}

void OlderBridge::Receive(const std::string& text) {
  if (_transcript.IsOn()) _transcript.Write("game: " + Transcript::Masked(text));
  _desk.Do([this, text] { Handle(text); });
}

void OlderBridge::Handle(const std::string& text) {
  try {
    Json message = ParseWireJson(text);
    auto handler = _handlers.find(message.at("type"));
    if (handler == _handlers.end()) throw std::invalid_argument("it is of no known type");
    handler->second(message);
  } catch (const std::exception& failure) {
    Log::Error("The host can't use a message: {}", failure.what());
  }
}

}  // namespace standins::host
