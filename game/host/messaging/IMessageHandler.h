#pragma once

#include "engine/base/Ref.h"
#include "game/host/messaging/NativeMessage.h"

namespace host {

// Serves the requests of one name that come from the other side.
class IMessageHandler {
 public:
  // Takes the response, once, now or later. Where it is missing, nobody wants one.
  using OnComplete = std::function<void(const NativeMessage& response)>;

  virtual ~IMessageHandler() = default;

  // The name under which it is registered unless another is given.
  virtual std::string_view MessageName() const { return {}; }
  virtual void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) = 0;

 protected:
  static void Answer(const NativeMessage& request, const OnComplete& onComplete, Json payload = {},
                     std::optional<NativeMessageError> error = {}) {
    if (onComplete) onComplete(request.CreateResponse(std::move(payload), std::move(error)));
  }
};

// The base of a handler that declares its name.
template <const std::string_view& Name>
class MessageHandler : public Object, public IMessageHandler {
  static_assert(Name.find_first_not_of(' ') != std::string_view::npos, "Invalid name");

 public:
  std::string_view MessageName() const final { return Name; }
};

// Answers every request at once, with nothing.
class StubMessageHandler : public Object, public IMessageHandler {
 public:
  void HandleMessage(const NativeMessage& request, const OnComplete& onComplete) final { Answer(request, onComplete); }
};

}  // namespace host
