/*
 * Looks up the handler of a request by the request's exact name and passes the request and its
 * callback on to it. The map holds one handler for a name.
 */
#include "game/host/messaging/InputRequestHandler.h"

#include "game/core/ext/StringExtensions.h"

namespace host {

void InputRequestHandler::AddHandler(std::string_view name, Ref<IMessageHandler> handler) {
  _handlers[std::string(name)] = std::move(handler);
}

// A name that nobody has is no error: erase then does nothing.
void InputRequestHandler::RemoveHandler(std::string_view name) { _handlers.erase(std::string(name)); }

std::string_view InputRequestHandler::GetHandlerMessageName(const IMessageHandler& handler) {
  if (IsEmpty(handler.MessageName())) throw NullReference("Handler has no MessageName attribute");
  return handler.MessageName();
}

void InputRequestHandler::HandleMessage(const NativeMessage& request, const OnComplete& onComplete) {
  auto found = _handlers.find(request.Name());
  if (found == _handlers.end()) throw UnhandledMessageException(request);
  // It may be removed while it works.
  auto handler = found->second;
  handler->HandleMessage(request, onComplete);
}

}  // namespace host
