#pragma once

#include "game/analytics/typed/ParameterGroups.h"

namespace match3 {

inline constexpr auto BusinessId = "match3";

// What all events of one attempt at a level say about it.
struct LevelFacts {
  int Number = 0;
  int EnergyCost = 0;
  std::string SessionId;

  analytics::Level AsParameters() const { return {BusinessId, Number, EnergyCost, SessionId}; }
};

}  // namespace match3
