#pragma once

#include "game/core/invoke/AsDisposable.h"
#include "game/host/INativeClient.h"

namespace host {

// Lets a handler serve the host's requests until the result is disposed.
[[nodiscard]] inline Ref<IDisposable> Serve(const INativeClient& client, const Ref<IMessageHandler>& handler) {
  client.Handler()->AddHandler(handler);
  return AsDisposable([handlers = client.Handler(), handler] { handlers->RemoveHandler(handler); });
}

}  // namespace host
