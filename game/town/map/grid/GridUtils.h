#pragma once

#include "game/town/map/grid/Grid.h"

// Questions about a grid: where something may stand, and what a cell belongs to.
namespace town::map::GridUtils {

// The backend numbers the cells row by row.
inline int CoordToIndex(IntVec2 gridSize, IntVec2 cell) { return cell.y * gridSize.x + cell.x; }
// Throws `ArgumentError` for a grid without a width.
IntVec2 IndexToCoord(IntVec2 gridSize, int index);

IntVec2 ClampCoord(IntVec2 gridSize, IntVec2 cell);
int ClampIndex(IntVec2 gridSize, int index);

// With a size, it is the far corner of an item that is looked at, and only that.
bool IsCoordInGridBounds(IntVec2 gridSize, IntVec2 cell, IntVec2 size = {1, 1});
bool IsCoordInGridBounds(IntVec2 gridSize, int index);

bool IsCoordInAnyBound(IntVec2 cell, std::span<const BoundRect> bounds, std::optional<int> layer = {});
// The first that has the cell, or nothing.
const BoundRect* TryGetBoundForCoord(IntVec2 cell, std::span<const BoundRect> bounds);
const GridZone* TryGetZoneForCoord(IntVec2 cell, std::span<const GridZone> zones);

bool IsItemInBoundsOfLayer(IntVec2 itemSize, IntVec2 startCoord, int layer, std::span<const BoundRect> bounds);
bool IsItemInBoundsOfLayerAndNotIntersects(IntVec2 itemSize, IntVec2 startCoord, int layer, const Grid& grid);

// Every anchor at which an item lies wholly within one layer, rectangle by rectangle.
std::vector<IntVec2> GetAvailableCoordsForItem(IntVec2 itemSize, const Grid& grid, bool checkIntersections);
// The same without a look at what stands there, each rectangle on a thread of its own. It waits for all of them.
std::vector<IntVec2> GetAvailableCoordsForItemJob(IntVec2 itemSize, std::span<const BoundRect> bounds);

// With `ignoreSelf` the item is not in its own way.
bool CanInsertItemAtCoord(const Grid& grid, const GridItem& item, IntVec2 startCoord, bool ignoreSelf);
// The given anchor if it will do. With `useItemBound` else the nearest one that is less than the item's size away.
std::optional<IntVec2> GetNearestFreeCoordForItem(const Grid& grid, const GridItem& item, IntVec2 initialCoord,
                                                  bool useItemBound);

// The same for the same decors in the same places of a district, in every run of the game. It is stored.
int32_t GetStableHashCode(int64_t districtId, const Grid& grid);

}  // namespace town::map::GridUtils
