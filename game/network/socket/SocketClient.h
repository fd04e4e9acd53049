#pragma once

#include "game/network/socket/ReconnectingSocket.h"

namespace network {

// The town's socket for notifications, for one signed-in user.
class SocketClient final : public ReconnectingSocket {
 public:
  struct Ctx {
    std::string Token;
    std::string Host;  // a ws or wss address without a query
  };

  explicit SocketClient(Ctx ctx) : _ctx(std::move(ctx)) {}

 private:
  std::string Host() const override { return _ctx.Host; }
  std::string Token() const override { return _ctx.Token; }

  Ctx _ctx;
};

}  // namespace network
