#pragma once

#include "game/host/messaging/InputRequestHandler.h"
#include "game/host/messaging/OutputMessenger.h"

namespace host {

// The bridge to the host application, as entities get it in their `Ctx`.
class INativeClient {
 public:
  virtual ~INativeClient() = default;

  // What requests are built on: `ShowLoaderRequest(client->Output()).Send()`.
  virtual Ref<OutputMessenger> Output() const = 0;
  // Where handlers of the host's requests are registered.
  virtual Ref<InputRequestHandler> Handler() const = 0;
};

class NativeClient final : public Object, public INativeClient {
 public:
  NativeClient(Ref<OutputMessenger> output, Ref<InputRequestHandler> handler)
      : _output(std::move(output)), _handler(std::move(handler)) {}

  Ref<OutputMessenger> Output() const override { return _output; }
  Ref<InputRequestHandler> Handler() const override { return _handler; }

 private:
  Ref<OutputMessenger> _output;
  Ref<InputRequestHandler> _handler;
};

}  // namespace host
