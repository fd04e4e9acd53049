#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/tiles/model/Tile.h"
#include "game/town/map/tiles/props/PropsConfig.h"

namespace town::map {

// Chooses props by their weights at a district's completion, and avoids those that it has just chosen.
class DistrictPropsProvideLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<PropsConfig> Config;
    // Those that are no props are left out.
    std::vector<Ref<Tile>> Tiles;
  };

  explicit DistrictPropsProvideLogic(Ctx ctx);

  // The largest first.
  const std::vector<IntVec2>& OrderedPropsSizes() const { return _orderedSizes; }

  // Before each layout, which must follow from its seed alone.
  void ClearHistory() { _selectionHistory.clear(); }
  // Of one of these sizes. There may be none, and the draw may fall on one that is held back.
  Ref<Tile> TryGetProp(const std::vector<IntVec2>& sizes, float completion);

 private:
  struct Weighted {
    Ref<Tile> Prop;
    float Weight = 0;
  };

  float GetPropWeight(const Tile& prop, float completion) const;
  void BuildWeightedList(const std::vector<IntVec2>& sizes, float completion);
  void PushHistory(const Ref<Tile>& prop);
  void AddDeveloperOptions();
  void PrintWeightedList() const;

  Ctx _ctx;
  std::vector<IntVec2> _orderedSizes;
  // The lightest first, for the sizes and the completion that were last asked for.
  std::vector<Weighted> _weightedList;
  float _totalWeight = 0;
  std::vector<IntVec2> _previousSizes;
  float _previousDistrictCompletion = -1;
  std::vector<Ref<Tile>> _selectionHistory;
  bool _logSelection = false;
};

}  // namespace town::map
