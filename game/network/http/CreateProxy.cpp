/*
 * Joins the parts of a configured proxy into one address and leaves out those that are empty.
 */
#include "game/network/http/CreateProxy.h"

#include "game/core/ext/StringExtensions.h"

namespace network {

std::optional<HttpProxy> CreateProxy(const ClientProxyConfig& config) {
  if (IsEmpty(config.Host)) return {};
  bool hasScheme = config.Host.find("://") != std::string::npos;
  HttpProxy proxy{.Address = hasScheme ? config.Host : "http://" + config.Host};
  if (IsNotEmpty(config.Port)) proxy.Address += ":" + config.Port;
  if (IsNotEmpty(config.Login) && IsNotEmpty(config.Password)) {
    proxy.Login = config.Login;
    proxy.Password = config.Password;
  }
  return proxy;
}

}  // namespace network
