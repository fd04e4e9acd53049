#pragma once

#include "game/content/TemplatePool.h"
#include "game/town/map/districts/spots/DistrictGridConfig.h"
#include "game/town/map/districts/spots/DistrictGridLogic.h"
#include "game/town/map/districts/spots/SpotView.h"

namespace town::map {

// Lays out the markers of spots. A marker goes when a district comes to its spot, and shows when one leaves it.
class SpotsDisplayLogic final : public BaseDisposable {
 public:
  struct Ctx {
    DistrictGridConfig GridConfig;
    Ref<content::TemplatePool<SpotView>> ViewPool;
    Ref<DistrictGridLogic> Grid;
  };

  explicit SpotsDisplayLogic(Ctx ctx);

  Vec3 CoordToWorld(IntVec2 spot) const { return _ctx.GridConfig.CoordToWorld(spot); }

  // One on every spot that is at most so many steps from the middle along either axis, instead of those there are.
  void CreateViews(int perimeter);
  void RemoveViews();
  // Shows just those on free spots that are accepted.
  void SetVisibility(const std::function<bool(IntVec2)>& accepts);
  // Throws for a marker that isn't laid out.
  IntVec2 GetCoord(const Ref<SpotView>& view) const { return _spots.at(view); }

 private:
  void ShowMarkerAt(IntVec2 spot, bool visible);

  Ctx _ctx;
  tsl::ordered_map<Ref<SpotView>, IntVec2> _spots;
};

}  // namespace town::map
