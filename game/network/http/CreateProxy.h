#pragma once

#include "engine/net/Http.h"
#include "game/network/http/ClientConfig.h"

namespace network {

// None without a host. It logs in only when both login and password are given.
std::optional<HttpProxy> CreateProxy(const ClientProxyConfig& config);

}  // namespace network
