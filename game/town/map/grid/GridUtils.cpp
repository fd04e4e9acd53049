/*
 * Answers questions of placement and lookup on a grid of cells, keeping no state between calls.
 * The item checks test the cells that an item covers from its anchor against the grid's
 * rectangles, and the searches run those checks over many anchors. An item may span several
 * rectangles, but only of one layer. The hash condenses a grid's contents into one number.
 */
#include "game/town/map/grid/GridUtils.h"

#include <future>

namespace town::map::GridUtils {

namespace {

constexpr IntVec2 SearchDirections[] = {{1, 0}, {-1, 0}, {0, 1}, {0, -1}};

class StableHash {
 public:
  // Multiplying before the xor makes the order of the added values count. The unsigned cast keeps
  // a negative value from flipping the upper 32 bits.
  void Add(int32_t value) { _hash = _hash * 486187739 ^ uint32_t(value); }
  void Add(int64_t value) { Add(IntVec2(int32_t(value >> 32), int32_t(value))); }
  void Add(IntVec2 pair) {
    Add(pair.x);
    Add(pair.y);
  }

  int32_t Folded() const {
    // Shift binds tighter than xor: the upper half is mixed into the lower before the cut to 32
    // bits drops it.
    int64_t hash = _hash ^ _hash >> 32;
    hash = (hash ^ hash >> 16) * 0x85EBCA6B;
    hash = (hash ^ hash >> 13) * 0xC2B2AE35;
    return int32_t(hash ^ hash >> 16);
  }

 private:
  int64_t _hash = 17;
};

}  // namespace

IntVec2 IndexToCoord(IntVec2 gridSize, int index) {
  // The division below would otherwise be by zero. With a width of 5, index 13 gives {3, 2}, and 2
  // * 5 + 3 leads back to 13.
  if (gridSize.x <= 0) throw ArgumentError("A grid without a width has no cells");
  return {index % gridSize.x, index / gridSize.x};
}

// The lower limit is applied last, so a grid of size 0 gives 0 and not -1.
IntVec2 ClampCoord(IntVec2 gridSize, IntVec2 cell) { return glm::max(glm::min(cell, gridSize - 1), 0); }

int ClampIndex(IntVec2 gridSize, int index) { return std::max(std::min(index, gridSize.x * gridSize.y - 1), 0); }

bool IsCoordInGridBounds(IntVec2 gridSize, IntVec2 cell, IntVec2 size) {
  return BoundRectUtils::Contains({.MaxX = gridSize.x - 1, .MaxY = gridSize.y - 1}, cell + size - 1);
}

bool IsCoordInGridBounds(IntVec2 gridSize, int index) { return index >= 0 && index < gridSize.x * gridSize.y; }

bool IsCoordInAnyBound(IntVec2 cell, std::span<const BoundRect> bounds, std::optional<int> layer) {
  return std::ranges::any_of(
      bounds, [&](auto& bound) { return (!layer || bound.Layer == layer) && BoundRectUtils::Contains(bound, cell); });
}

const BoundRect* TryGetBoundForCoord(IntVec2 cell, std::span<const BoundRect> bounds) {
  auto found = std::ranges::find_if(bounds, [cell](auto& bound) { return BoundRectUtils::Contains(bound, cell); });
  return found == bounds.end() ? nullptr : &*found;
}

const GridZone* TryGetZoneForCoord(IntVec2 cell, std::span<const GridZone> zones) {
  auto found = std::ranges::find_if(zones, [cell](auto& zone) { return zone.Contains(cell); });
  return found == zones.end() ? nullptr : &*found;
}

bool IsItemInBoundsOfLayer(IntVec2 itemSize, IntVec2 startCoord, int layer, std::span<const BoundRect> bounds) {
  return std::ranges::all_of(Cells(startCoord, itemSize),
                             [&](IntVec2 cell) { return IsCoordInAnyBound(cell, bounds, layer); });
}

bool IsItemInBoundsOfLayerAndNotIntersects(IntVec2 itemSize, IntVec2 startCoord, int layer, const Grid& grid) {
  return IsItemInBoundsOfLayer(itemSize, startCoord, layer, grid.Bounds()) &&
         std::ranges::none_of(Cells(startCoord, itemSize), [&](IntVec2 cell) { return grid.HasItemAt(cell); });
}

std::vector<IntVec2> GetAvailableCoordsForItem(IntVec2 itemSize, const Grid& grid, bool checkIntersections) {
  std::vector<IntVec2> anchors;
  for (auto& bound : grid.Bounds()) {
    for (IntVec2 anchor : BoundRectUtils::CellsOf(bound)) {
      // The item may reach out of this rectangle into others of its layer. An anchor shared by
      // overlapping rectangles of one layer is listed for each.
      bool fits = checkIntersections ? IsItemInBoundsOfLayerAndNotIntersects(itemSize, anchor, bound.Layer, grid)
                                     : IsItemInBoundsOfLayer(itemSize, anchor, bound.Layer, grid.Bounds());
      if (fits) anchors.push_back(anchor);
    }
  }
  return anchors;
}

std::vector<IntVec2> GetAvailableCoordsForItemJob(IntVec2 itemSize, std::span<const BoundRect> bounds) {
  std::vector<std::future<std::vector<IntVec2>>> jobs;
  for (auto& bound : bounds) {
    // The capture copies the rectangle, but of the span only the view, so the caller's array has
    // to last until the job ends. The get() calls below wait for that, and keep the rectangles'
    // order.
    jobs.push_back(std::async(std::launch::async, [=] {
      std::vector<IntVec2> found;
      for (IntVec2 anchor : BoundRectUtils::CellsOf(bound)) {
        if (IsItemInBoundsOfLayer(itemSize, anchor, bound.Layer, bounds)) found.push_back(anchor);
      }
      return found;
    }));
  }
  std::vector<IntVec2> anchors;
  for (auto& job : jobs) std::ranges::copy(job.get(), std::back_inserter(anchors));
  return anchors;
}

bool CanInsertItemAtCoord(const Grid& grid, const GridItem& item, IntVec2 startCoord, bool ignoreSelf) {
  auto* start = TryGetBoundForCoord(startCoord, grid.Bounds());
  if (!start) return false;
  return std::ranges::all_of(Cells(startCoord, item.Size()), [&](IntVec2 cell) {
    // Trying the start's own rectangle first lets its layer win where rectangles of different
    // layers overlap.
    auto* bound = BoundRectUtils::Contains(*start, cell) ? start : TryGetBoundForCoord(cell, grid.Bounds());
    if (!bound || bound->Layer != start->Layer) return false;
    return !grid.HasItemAt(cell) || (ignoreSelf && grid.ItemAt(cell) == item);
  });
}

std::optional<IntVec2> GetNearestFreeCoordForItem(const Grid& grid, const GridItem& item, IntVec2 initialCoord,
                                                  bool useItemBound) {
  // The limit is exclusive: an item of 3 by 2 is tried up to 2 cells away in x and 1 in y, while a
  // reach of 1 leaves only the initial cell.
  IntVec2 reach = useItemBound ? item.Size() : IntVec2(1);
  std::vector<IntVec2> queue{initialCoord};
  CellSet queued{initialCoord};
  // A breadth-first search: the queue grows while it is read, so anchors fewer steps away are
  // tried earlier.
  for (size_t next = 0; next < queue.size(); ++next) {
    IntVec2 anchor = queue[next];
    if (CanInsertItemAtCoord(grid, item, anchor, true)) return anchor;
    for (IntVec2 step : SearchDirections) {
      IntVec2 neighbour = anchor + step;
      bool isNear = glm::all(glm::lessThan(glm::abs(neighbour - initialCoord), reach));
      if (isNear && IsCoordInGridBounds(grid.Size(), neighbour) && queued.insert(neighbour).second)
        queue.push_back(neighbour);
    }
  }
  return {};
}

int32_t GetStableHashCode(int64_t districtId, const Grid& grid) {
  StableHash hash;
  hash.Add(districtId);
  hash.Add(grid.Size());
  auto items = grid.Items();
  // The hash depends on order, so without sorting, the order in which the grid lists its items
  // would change the result.
  std::ranges::sort(items, {}, [](const PlacedItem& placed) { return placed.Item.Value(); });
  for (auto& [item, anchor] : items) {
    hash.Add(item.Value());
    hash.Add(item.Size());
    hash.Add(anchor);
  }
  return hash.Folded();
}

}  // namespace town::map::GridUtils
