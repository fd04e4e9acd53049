#pragma once

namespace network {

enum class AuthType { Fake, Bearer, OAuth };

// All empty when there is no proxy.
struct ClientProxyConfig {
  std::string Host;
  std::string Port;
  std::string Login;
  std::string Password;
};

// How to reach the backend as a certain user. It is filled from the host's profile.
struct ClientConfig {
  std::string Host;
  std::string UserToken;  // without a scheme
  std::string XDeviceId;
  std::string XUuid;
  network::AuthType AuthType = network::AuthType::Fake;
  ClientProxyConfig Proxy;
  // Of the notification socket.
  std::string VelkoHost;
};

}  // namespace network
