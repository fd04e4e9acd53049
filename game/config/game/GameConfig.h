#pragma once

#include "engine/streams/Command.h"
#include "game/network/http/ClientConfig.h"

namespace config {

// Where the first generation's backend is, and as which device and application it is called.
struct EnvironmentConfig {
  std::string Host;  // with its scheme, without a "/" at the end
  // Of the notification socket; empty when there is none.
  std::string VelkoHost;
  std::string XDeviceId;
  std::string XUuid;
  network::ClientProxyConfig Proxy;
  // Of the application that the game runs in.
  std::string Version, Build;
  // The servers are those on which things are tried out.
  bool IsTesting = false;
};

// Who is signed in, as the first generation knows them.
struct UserConfig {
  std::string Token;  // without a scheme
  std::string Uid;
  std::string Email;
  std::string AvatarUrl;
  // On the maker's staff.
  bool IsNorvaneoid = false;

  bool HasToken() const { return !Token.empty(); }
};

// What the first generation is set up with. There is one while somebody is signed in, and in the older town all the
// time; no request of its API can be sent without.
class GameConfig final : public Object {
 public:
  // The languages that a player can choose, each by its code and as those who speak it call it.
  static constexpr std::pair<std::string_view, std::string_view> LocaleMeanings[] = {
      {"ru-RU", "Русский"}, {"kk-KZ", "Қазақ"}, {"en-US", "English"}};

  // Empty while there is none.
  static Ref<GameConfig> Instance();
  static void SetInstance(Ref<GameConfig> config);

  // Russian until another language is chosen, or for want of one.
  std::string_view Locale() const { return _locale; }
  void SetLocale(std::string_view locale);

  // How to reach the backend as this user.
  network::ClientConfig Backend() const;

  config::EnvironmentConfig EnvironmentConfig;
  config::UserConfig UserConfig;
  // Tells that the host has renewed who is signed in: the token may be another one.
  const Ref<Command<>> UserChanged = New<Command<>>();

  // From the link that the game was opened with, and what the player may send to others.
  std::string InviteCodeReceived;
  std::string InviteCodeOwn;

 private:
  std::string_view _locale = LocaleMeanings[0].first;
};

}  // namespace config
