#pragma once

#include "game/town/map/decorgrids/DecorGridView.h"
#include "game/town/map/grid/Grid.h"

namespace data {
class DistrictMapItem;
}

namespace town::map {

// The grid of one district, and where its cells are in the world.
class IDecorGrid {
 public:
  virtual ~IDecorGrid() = default;

  // That of the district's map item.
  virtual int64_t Id() const = 0;
  virtual const Ref<Grid>& GetGrid() const = 0;
  virtual const Ref<DecorGridView>& View() const = 0;

  virtual IntVec2 WorldToCoord(Vec3 point) const = 0;
  // The cell's corner; with `computeY` at the height of the first surface that has the cell, if one has.
  virtual Vec3 CoordToWorld(IntVec2 cell, bool computeY) const = 0;

  // From an item's anchor corner to its middle. In every district the cells' x runs against the world's.
  static Vec3 GetCenteredItemOffset(IntVec2 itemSize) { return Vec3(-itemSize.x, 0, itemSize.y) / 2.0f; }
};

// The grids of all districts. Asking for one that isn't there throws.
class IReadOnlyDecorGrids {
 public:
  virtual ~IReadOnlyDecorGrids() = default;

  virtual bool Contains(int64_t districtId) const = 0;
  virtual Ref<IDecorGrid> GetGrid(int64_t districtId) const = 0;
  virtual Ref<IDecorGrid> GetGrid(const Ref<DecorGridSurfaceView>& surface) const = 0;
  virtual std::vector<int64_t> GetDistrictIds() const = 0;

  // Whether any of them has room left for a decor of this size.
  bool HasPlaceForBuild(const data::ImmovableGrid& footprint) const;
};

class IDecorGrids : public IReadOnlyDecorGrids {
 public:
  // Throws `ArgumentError` when the district has one already.
  virtual Ref<IDecorGrid> Create(const data::DistrictMapItem& district, Ref<DecorGridView> view) = 0;
  virtual void Remove(int64_t districtId) = 0;
};

}  // namespace town::map
