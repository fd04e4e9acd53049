/*
 * Declares the collection of decor units, found by map item id or by view, whose two maps are
 * filled and emptied together.
 */
#pragma once

#include "game/town/map/decors/units/DecorUnitEntity.h"
#include "game/town/map/decors/units/DecorViewFactory.h"

namespace town::map {

// Keeps a unit for each decor.
class DecorUnitsLogic final : public BaseDisposable, public IDecorUnits {
 public:
  struct Ctx {
    Ref<DecorViewFactory> ViewFactory;
    Ref<IReadOnlyDecorGrids> Grids;
  };

  explicit DecorUnitsLogic(Ctx ctx) : _ctx(std::move(ctx)) {}

  bool Contains(int64_t id) const override { return _units.contains(id); }
  Ref<IDecorUnit> Get(const Ref<DecorContainerView>& view) const override { return Get(_ids.at(view.Identity())); }
  Ref<IDecorUnit> Get(int64_t id) const override { return _units.at(id); }
  std::vector<Ref<IDecorUnit>> GetAll() const override;

  Ref<IDecorUnit> Create(Ref<data::ImmovableMapItem> mapItem) override;
  void Remove(int64_t id) override;

 private:
  void OnDispose() override;

  Ctx _ctx;
  tsl::ordered_map<int64_t, Ref<DecorUnitEntity>> _units;
  // From a view's address to its decor's id. An entry must go with its unit, since a released view
  // may be handed out again for another decor.
  std::unordered_map<const Object*, int64_t> _ids;
};

}  // namespace town::map
