#pragma once

#include "engine/math/Vector.h"
#include "engine/streams/Command.h"
#include "game/core/entity/BaseDisposable.h"

namespace town::map {

// The steps from a spot to the four beside it.
inline constexpr IntVec2 SpotSides[] = {{-1, 0}, {0, -1}, {1, 0}, {0, 1}};

// Which district stands on which spot.
class DistrictGridLogic final : public BaseDisposable {
 public:
  const tsl::ordered_map<int64_t, IntVec2>& Items() const { return _spots; }
  Observable<IntVec2, int64_t> ItemInserted() const { return _inserted; }
  Observable<IntVec2, int64_t> ItemRemoved() const { return _removed; }

  // A district stands on one spot, and a spot holds one district. What is against that throws and changes nothing.
  void Insert(int64_t id, IntVec2 spot);
  void Remove(int64_t id);

  bool HasItem(int64_t id) const { return _spots.contains(id); }
  bool HasItemAt(IntVec2 spot) const { return _ids.contains({spot.x, spot.y}); }
  bool HasItemBeside(IntVec2 spot) const;
  int64_t ItemAt(IntVec2 spot) const { return _ids.at({spot.x, spot.y}); }
  IntVec2 CoordOf(int64_t id) const { return _spots.at(id); }

 private:
  tsl::ordered_map<int64_t, IntVec2> _spots;
  std::map<std::pair<int, int>, int64_t> _ids;
  Ref<Command<IntVec2, int64_t>> _inserted = AddTo(this, New<Command<IntVec2, int64_t>>());
  Ref<Command<IntVec2, int64_t>> _removed = AddTo(this, New<Command<IntVec2, int64_t>>());
};

}  // namespace town::map
