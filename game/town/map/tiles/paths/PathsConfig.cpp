/*
 * Gives the settings of the paths their field names and picks tile sets from them. PathsResolver
 * draws one set for each planned path at the district's completion, and looks a set up again by
 * its id when it merges pieces. Either lookup can give nothing.
 */
#include "game/town/map/tiles/paths/PathsConfig.h"

#include "engine/scene/Register.h"
#include "game/town/map/tiles/model/Draw.h"

namespace town::map {

RECORD(PathsConfig)

void PathsConfig::Fields(engine::Fields& f) {
  f("Seed", Seed);
  f("MinZoneArea", MinZoneArea);
  f("PaddingLeftRight", PaddingLeftRight);
  f("PaddingBottomTop", PaddingBottomTop);
  f("PathsMin", PathsMin);
  f("PathsMax", PathsMax);
  f("MinSegments", MinSegments);
  f("MaxSegments", MaxSegments);
  f("SegmentMinLength", SegmentMinLength);
  f("SegmentMaxLength", SegmentMaxLength);
  f("MaxIntersectionsPerPath", MaxIntersectionsPerPath);
  f("ParallelSegmentsDist", ParallelSegmentsDist);
  f("PathWindiness", PathWindiness);
  f("TileSets", TileSets);
  f("PathGenerationAttempts", PathGenerationAttempts);
  f("MinLength", MinLength);
}

Ref<PathTileset> PathsConfig::TryGetTileset(const std::string& id) const {
  auto found = std::ranges::find_if(TileSets, [&](auto& tileset) { return tileset->Id == id; });
  return found == TileSets.end() ? nullptr : *found;
}

Ref<PathTileset> PathsConfig::DrawTileset(float districtCompletion) const {
  std::vector<float> weights;
  for (auto& tileset : TileSets) weights.push_back(tileset->GetWeight(districtCompletion));
  std::ranges::sort(weights);
  float total = std::accumulate(weights.begin(), weights.end(), 0.0f);
  if (total <= 0) return nullptr;

  // With weights 0, 1 and 3, a draw of up to 1 hits the 1 and a higher one falls through to the 3.
  // The search stops short of the last weight, so rounding can't carry it past the end; that
  // weight is the largest and thus above 0 here.
  float drawn = The<Random>().Float(weights.front(), total), sum = 0;
  auto hit = std::find_if(weights.begin(), weights.end() - 1,
                          [&](float weight) { return (sum += weight) >= drawn && weight > 0; });
  auto equals = TileSets;
  std::erase_if(equals, [&](auto& tileset) { return tileset->GetWeight(districtCompletion) != *hit; });
  return DrawOneOf(equals);
}

}  // namespace town::map
