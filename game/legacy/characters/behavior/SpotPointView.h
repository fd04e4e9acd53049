#pragma once

#include "engine/scene/Component.h"

namespace legacy {

// A place from which characters admire the decors on some spots.
class SpotPointView final : public Component {
 public:
  // Which those are, in whatever form the map's `GetSpotsForPoint` reads.
  std::string Spots;
  // They stand anywhere within it.
  float Radius = 1.5f;

  void Fields(engine::Fields& f) override;
};

}  // namespace legacy
