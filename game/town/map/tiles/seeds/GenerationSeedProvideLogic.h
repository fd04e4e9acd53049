#pragma once

#include "game/town/map/grid/Grid.h"
#include "game/town/map/tiles/seeds/TilesConfigurationSaveLogic.h"

namespace town::map {

// The seed of one grid: the same for as long as its decors stay where they are.
class GenerationSeedProvideLogic {
 public:
  struct Ctx {
    int64_t GridId = 0;
    Ref<map::Grid> Grid;
    Ref<TilesConfigurationSaveLogic> Records;
    // Anything but 0 is the seed, whatever is stored.
    int32_t DebugSeed = 0;
  };

  explicit GenerationSeedProvideLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  int32_t GetSeed() const;

 private:
  Ctx _ctx;
};

}  // namespace town::map
