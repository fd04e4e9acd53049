#pragma once

#include "game/network/socket/ReconnectingSocket.h"

namespace api {

// The first generation's one socket for notifications. It speaks for whoever is signed in.
class ApiWebSocket final : public network::ReconnectingSocket {
 public:
  static Ref<ApiWebSocket> Instance();

 private:
  std::string Host() const override;
  std::string Token() const override;
};

}  // namespace api
