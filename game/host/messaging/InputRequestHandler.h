#pragma once

#include "engine/base/Failure.h"
#include "game/host/messaging/IMessageHandler.h"

namespace host {

class UnhandledMessageException final : public Failure {
 public:
  explicit UnhandledMessageException(NativeMessage request)
      : Failure("No handler found for message " + request.Name()), UnhandledRequest(std::move(request)) {}

  NativeMessage UnhandledRequest;
};

// Knows for each name of a request who serves it now.
class InputRequestHandler final : public Object, public IMessageHandler {
 public:
  // It takes the place of the one that had the name.
  void AddHandler(std::string_view name, Ref<IMessageHandler> handler);
  void AddHandler(const Ref<IMessageHandler>& handler) { AddHandler(GetHandlerMessageName(*handler), handler); }

  void RemoveHandler(std::string_view name);
  // Whichever has its name.
  void RemoveHandler(const Ref<IMessageHandler>& handler) { RemoveHandler(GetHandlerMessageName(*handler)); }

  static std::string_view GetHandlerMessageName(const IMessageHandler& handler);

  // Throws `UnhandledMessageException` when nobody serves it.
  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) override;

 private:
  std::map<std::string, Ref<IMessageHandler>> _handlers;
};

}  // namespace host
