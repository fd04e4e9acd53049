#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/decorgrids/IDecorGrids.h"
#include "game/town/map/decors/units/IDecorUnit.h"

namespace town::map {

// Keeps three things in step: the cells that a decor takes, the place in its map item, and where its model stands.
class DecorUnitEntity final : public BaseDisposable, public IDecorUnit {
 public:
  struct Ctx {
    Ref<data::ImmovableMapItem> MapItem;
    Ref<DecorContainerView> View;
    Ref<IReadOnlyDecorGrids> Grids;
  };

  explicit DecorUnitEntity(Ctx ctx);

  const Ref<DecorContainerView>& View() const override { return _ctx.View; }
  IntVec2 Size() const override { return _gridItem.Size(); }
  std::optional<DecorPlace> Place() const override { return _place; }
  const Ref<data::ImmovableMapItem>& MapItem() const override { return _ctx.MapItem; }

  void SetPlace(DecorPlace place) override;
  void UnsetPlace() override;
  std::optional<DecorPlace> SetApproximatePlace(DecorPlace desiredPlace) override;
  void SetVisibility(bool visible) override { _ctx.View->Owner().SetActive(visible); }
  void Refresh() override;

 private:
  void OnDispose() override { UnsetPlace(); }

  Grid& GridOf(int64_t districtId) const { return *_ctx.Grids->GetGrid(districtId)->GetGrid(); }
  bool StandsAt(DecorPlace place) const;
  void MoveTo(DecorPlace place);
  void LeaveCells();

  Ctx _ctx;
  GridItem _gridItem;
  std::optional<DecorPlace> _place;
};

// Where a map item says that it stands; nothing unless it names both district and cell.
std::optional<DecorPlace> PlaceOf(const data::ImmovableMapItem& item, const IReadOnlyDecorGrids& grids);

}  // namespace town::map
