/*
 * Stores the grids of districts and serves them by id or by surface. Create adds an entry and
 * Remove takes it out again; disposal clears what is left.
 */
#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/decorgrids/IDecorGrids.h"

namespace town::map {

// Keeps a grid for each district.
class DecorGridsLogic final : public BaseDisposable, public IDecorGrids {
 public:
  bool Contains(int64_t districtId) const override { return _grids.contains(districtId); }
  Ref<IDecorGrid> GetGrid(int64_t districtId) const override { return _grids.at(districtId); }
  Ref<IDecorGrid> GetGrid(const Ref<DecorGridSurfaceView>& surface) const override;
  std::vector<int64_t> GetDistrictIds() const override;

  Ref<IDecorGrid> Create(const data::DistrictMapItem& district, Ref<DecorGridView> view) override;
  void Remove(int64_t districtId) override;

 private:
  void OnDispose() override { _grids.clear(); }

  // Iterates in the order of insertion, which GetDistrictIds and the search by surface follow.
  tsl::ordered_map<int64_t, Ref<IDecorGrid>> _grids;
};

}  // namespace town::map
