#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Vector.h"

namespace match3 {

// A shape of chips, as seen from the lower left corner of its rectangle.
struct CombinationData {
  struct Place {
    IntVec2 Offset{0, 0};
    // Its chip is of the one kind that all such places share.
    bool IsNeeded = false;
    // Its chip takes part in the swap, and must be free to.
    bool IsMoved = false;
  };

  // From rows of text, the top one first, in which an `x` is a chip.
  static CombinationData Parse(const std::vector<std::string>& rows);
  // The places may lie anywhere, and come in any order.
  explicit CombinationData(std::vector<Place> places);

  int NeedChips() const { return int(std::ranges::count(Places, true, &Place::IsNeeded)); }
  // All shapes that a single swap turns into this one.
  std::vector<CombinationData> OneMoveAway() const;

  // Row by row from the lowest.
  std::vector<Place> Places;
  IntVec2 Size{0, 0};
};

// A kind of match, and the bonus that it leaves.
class Combination {
 public:
  void Fields(engine::Fields& f);

  // The shapes of the finished match, and those that are one move away from it.
  const std::vector<CombinationData>& Data() const;
  const std::vector<CombinationData>& PreData() const;

  std::string Name;
  // Empty for no bonus.
  std::string RewardChipId;

 private:
  std::vector<std::vector<std::string>> _shapes;
  mutable std::vector<CombinationData> _data, _preData;
};

}  // namespace match3
