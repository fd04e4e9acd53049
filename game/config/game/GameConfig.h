#pragma once

#include "engine/base/Ref.h"
#include "game/network/http/ClientConfig.h"

namespace config {

// Where the first generation's backend is, and as which device it is called.
struct EnvironmentConfig {
  std::string Host;  // with its scheme, without a "/" at the end
  // Of the notification socket; empty when there is none.
  std::string VelkoHost;
  std::string XDeviceId;
  std::string XUuid;
  network::ClientProxyConfig Proxy;
};

// Who is signed in, as the first generation knows them.
struct UserConfig {
  std::string Token;  // without a scheme

  bool HasToken() const { return !Token.empty(); }
};

// What the first generation is set up with. There is one while somebody is signed in, and no request of its API can be
// sent without.
class GameConfig final : public Object {
 public:
  // Empty while there is none.
  static Ref<GameConfig> Instance();
  static void SetInstance(Ref<GameConfig> config);

  // The first generation speaks only this language with its backend.
  std::string_view Locale() const { return "ru-RU"; }

  config::EnvironmentConfig EnvironmentConfig;
  config::UserConfig UserConfig;
  // From the link that the game was opened with.
  std::string InviteCodeReceived;
};

}  // namespace config
