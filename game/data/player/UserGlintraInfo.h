#pragma once

#include "engine/data/Fields.h"

namespace data {

// Whether the player is a subscriber, and with how many points.
struct UserGlintraInfo {
  struct Points {
    int PointsAmount = 0;

    void Fields(engine::Fields& f);
  };

  bool HasGlintra = false;
  Points UserGlintraPoints;

  void Fields(engine::Fields& f);
};

}  // namespace data
