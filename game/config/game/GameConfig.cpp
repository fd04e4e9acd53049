/*
 * Keeps the current config in a module of the runtime and derives from it the language and the
 * settings of the backend's client.
 */
#include "game/config/game/GameConfig.h"

#include "engine/base/Runtime.h"

namespace config {

namespace {

struct CurrentGameConfig final : Module {
  Ref<GameConfig> Instance;
};

}  // namespace

Ref<GameConfig> GameConfig::Instance() { return The<CurrentGameConfig>().Instance; }

void GameConfig::SetInstance(Ref<GameConfig> config) { The<CurrentGameConfig>().Instance = std::move(config); }

void GameConfig::SetLocale(std::string_view locale) {
  // Codes must match exactly: "en" isn't "en-US" and gives "ru-RU", the first entry. What is kept
  // points into the table, so the caller's string may go away.
  auto known = std::ranges::find(LocaleMeanings, locale, [](auto& meaning) { return meaning.first; });
  _locale = known == std::end(LocaleMeanings) ? LocaleMeanings[0].first : known->first;
}

// Built anew at each call; a copy taken before the token was renewed still has the old one.
network::ClientConfig GameConfig::Backend() const {
  return {.Host = EnvironmentConfig.Host,
          .UserToken = UserConfig.Token,
          .XDeviceId = EnvironmentConfig.XDeviceId,
          .XUuid = EnvironmentConfig.XUuid,
          .AuthType = network::AuthType::OAuth,
          .Proxy = EnvironmentConfig.Proxy};
}

}  // namespace config
