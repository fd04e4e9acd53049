#pragma once

#include "game/town/map/tiles/paths/PathTileset.h"

namespace town::map {

// How many paths a zone gets, how they run and what they are made of. Ranges include both ends; lengths are in cells.
struct PathsConfig final : Object {
  // Anything but 0 is the seed of every district.
  int Seed = 0;
  // A smaller zone has only the paths to its decors.
  int MinZoneArea = 0;
  // No path begins this near to the lower (x) and upper (y) end of a horizontal edge, and of a vertical one.
  IntVec2 PaddingLeftRight{};
  IntVec2 PaddingBottomTop{};
  // Those to the decors count, too.
  int PathsMin = 0, PathsMax = 0;
  int MinSegments = 1, MaxSegments = 1;
  int SegmentMinLength = 1, SegmentMaxLength = 1;
  int MaxIntersectionsPerPath = 0;
  // Paths don't run side by side this near to each other.
  int ParallelSegmentsDist = 1;
  // The chance that a turn goes the other way than was drawn.
  float PathWindiness = 0;
  std::vector<Ref<PathTileset>> TileSets;
  // For each path, beyond the first.
  int PathGenerationAttempts = 0;
  int MinLength = 0;

  void Fields(engine::Fields& f);

  Ref<PathTileset> TryGetTileset(const std::string& id) const;
  // By their weights, where those that weigh the same have one share together. Nothing when none weighs anything.
  Ref<PathTileset> DrawTileset(float districtCompletion) const;
};

}  // namespace town::map
