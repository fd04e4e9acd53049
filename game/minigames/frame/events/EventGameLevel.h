#pragma once

#include "engine/base/Failure.h"

namespace minigames::frame {

// What one kind of game needs to know of a level. Each has a record of its own.
struct IEventGameLevelConfig : Object {};

struct PointsEventGameLevelConfig final : IEventGameLevelConfig {
  explicit PointsEventGameLevelConfig(int pointsAwarded) : PointsAwarded(pointsAwarded) {}

  int PointsAwarded = 0;
};

// A level of the game that belongs to a seasonal event.
struct EventGameLevel final : Object {
  EventGameLevel(std::string businessId, Ref<IEventGameLevelConfig> config)
      : BusinessId(std::move(businessId)), Config(std::move(config)) {}

  // Nothing for a level without one. Throws `InvalidCast` when it is meant for another kind of game.
  template <class T>
  Ref<T> GetConfig() const {
    auto config = Config.As<T>();
    if (Config && !config) throw InvalidCast(fmt::format("The level {} is for another game", BusinessId));
    return config;
  }

  std::string BusinessId;
  Ref<IEventGameLevelConfig> Config;
};

}  // namespace minigames::frame
