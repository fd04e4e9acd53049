#pragma once

#include "engine/navigation/NavGround.h"
#include "engine/navigation/NavSettings.h"

namespace engine {

// One square of a navigation mesh, as Detour takes it.
using BakedTile = std::vector<unsigned char>;

// Turns the ground in and around a tile into polygons, with Recast. Empty where there is no room to stand. It may run
// on any thread.
BakedTile BakeTile(IntVec2 tile, const NavGround& ground, const NavSettings& settings);

}  // namespace engine
