/*
 * Carries JSON messages between the game and the handlers that are registered with On. What comes
 * in goes from Receive through the desk, which keeps the order and may delay it, to Handle; what
 * goes out passes through Deliver, which also writes the transcript. Requests of the host wait in
 * _unsent until BeginToSend, while answers go out at once.
 */
#include "standins/host/Bridge.h"

#include "engine/base/Log.h"
#include "engine/host/HostLink.h"

namespace standins::host {

namespace {

Json Message(std::string_view type, std::string_view trackId, std::string_view name, const Json& payload = {}) {
  Json message = {{"type", type}, {"trackId", trackId}, {"name", name}};
  if (!payload.is_null()) message["payload"] = payload;
  return message;
}

}  // namespace

// The offer is made last, because from then on Receive may be called, and it needs the transcript
// and the desk.
Bridge::Bridge(const std::filesystem::path& transcriptFile, Desk::Slowness slowness)
    : _transcript(transcriptFile),
      _desk(std::move(slowness)),
      _offer(The<HostLink>().Offer(ClassName, MethodName, [this](const std::string& text) { Receive(text); })) {
  On("READY_FOR_MESSAGING", [this](const Request& request) {
    Answer(request);
    BeginToSend();
  });
}

void Bridge::BeginToSend() {
  _isGameListening = true;
  // The list is emptied before the first delivery, so a second call sends nothing twice.
  for (auto& message : std::exchange(_unsent, {})) Deliver(message);
}

void Bridge::Answer(const Request& request, const Json& payload) {
  Deliver(Message("response", request.TrackId, request.Name, payload));
}

void Bridge::Send(std::string_view name, const Json& payload) {
  // Counted, not drawn, so that two runs have the same transcript.
  Json message = Message("request", fmt::format("00000000-0000-4000-8000-{:012x}", ++_sentCount), name, payload);
  if (_isGameListening) return Deliver(message);
  _unsent.push_back(std::move(message));
}

void Bridge::Receive(const std::string& text) {
  if (_transcript.IsOn()) _transcript.Write("game: " + Transcript::Masked(text));
  Request request;
  try {
    Json message = ParseWireJson(text);
    if (message.at("type") == "response") return;
    if (message.at("type") != "request") throw std::invalid_argument("it is of no known type");
    // A missing track id or name throws here. Such a message is only logged, since there may be no
    // id to answer to.
    request = {message.at("trackId"), message.at("name"), message.value("payload", Json::object())};
  } catch (const std::exception& failure) {
    return Log::Error("The host can't read a message: {}", failure.what());
  }
  // The request is copied, as the desk may get to it after this call has returned.
  _desk.Do([this, request] { Handle(request); });
}

void Bridge::Handle(const Request& request) {
  auto handler = _handlers.find(request.Name);
  if (handler == _handlers.end()) return Refuse(request, "UnknownMessage", "it knows no such message");
  try {
    // A field that the payload lacks throws in the handler and becomes a refusal. So a handler has
    // to read its payload before it answers, or the game would get two responses to one request.
    handler->second(request);
  } catch (const Json::exception& failure) {
    Refuse(request, "InvalidPayload", failure.what());
  }
}

void Bridge::Refuse(const Request& request, std::string_view errorName, std::string_view description) {
  Log::Error("The host refuses {}: {}", request.Name, description);
  Json message = Message("response", request.TrackId, request.Name);
  message["error"] = {{"name", errorName}, {"description", description}};
  Deliver(message);
}

void Bridge::Deliver(const Json& message) {
  std::string text = ToText(message);
  if (_transcript.IsOn()) _transcript.Write("host: " + Transcript::Masked(text));
  The<HostLink>().Deliver(ListenerName, std::move(text));
}

}  // namespace standins::host
