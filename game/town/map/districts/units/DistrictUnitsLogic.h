/*
 * Holds the districts under their items' ids in the order of their creation, which
 * tsl::ordered_map preserves and GetAll passes on. Create and Remove are the two ways in and out,
 * and both adjust the count.
 */
#pragma once

#include "game/town/map/districts/units/DistrictUnitEntity.h"
#include "game/town/map/districts/units/DistrictViewFactory.h"

namespace town::map {

// Makes, keeps and removes the districts, and counts them by type.
class DistrictUnitsLogic final : public BaseDisposable, public IDistrictUnits {
 public:
  struct Ctx {
    Ref<DistrictViewFactory> ViewFactory;
    Ref<DistrictGridLogic> DistrictGrid;
    DistrictGridConfig GridConfig;
    // Shared with its other holders, who see each change that Count makes.
    Ref<DistrictCounts> PlacedDistrictTypes;
  };

  explicit DistrictUnitsLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  bool Contains(int64_t id) const override { return _units.contains(id); }
  // Answers null for an unknown id, whereas Remove throws for one.
  Ref<IDistrictUnit> Get(int64_t id) const override { return Contains(id) ? _units.at(id) : nullptr; }
  std::vector<Ref<IDistrictUnit>> GetAll() const override;

  Ref<IDistrictUnit> Create(const Ref<data::DistrictMapItem>& item) override;
  void Remove(int64_t id) override;

 private:
  void OnDispose() override;
  void Count(const data::DistrictMapItem& item, int change);

  Ctx _ctx;
  tsl::ordered_map<int64_t, Ref<DistrictUnitEntity>> _units;
};

}  // namespace town::map
