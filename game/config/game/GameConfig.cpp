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

}  // namespace config
