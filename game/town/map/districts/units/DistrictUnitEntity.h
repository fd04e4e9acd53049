/*
 * Gives the town one interface over a district's data and its model. No copy of the position is
 * kept: Coord reads the item's PlacedCoord on each call, and RefreshBridges hands that same value
 * to the bridges. The bubble bounds and the mining indicator are looked up through Model, which
 * follows the container to the model it holds at that moment.
 */
#pragma once

#include "game/town/map/districts/bridges/DistrictBridgesLogic.h"
#include "game/town/map/districts/spots/DistrictGridConfig.h"
#include "game/town/map/districts/units/IDistrictUnits.h"

namespace town::map {

// Keeps a district's item, its view and its spot on the grid in step.
class DistrictUnitEntity final : public BaseDisposable, public IDistrictUnit {
 public:
  struct Ctx {
    Ref<DistrictContainerView> View;
    Ref<DistrictGridLogic> Grid;
    Ref<data::DistrictMapItem> MapItem;
    DistrictGridConfig GridConfig;
  };

  explicit DistrictUnitEntity(Ctx ctx);

  const Ref<DistrictContainerView>& View() const override { return _ctx.View; }
  std::optional<IntVec2> Coord() const override { return _ctx.MapItem->PlacedCoord; }
  const Ref<data::DistrictMapItem>& MapItem() const override { return _ctx.MapItem; }

  void SetCoord(std::optional<IntVec2> spot) override;
  void SetBridgesVisible(bool visible) override { _bridges->SetVisible(visible); }
  void SetSetupMode(bool isOn) override;
  void RefreshBridges() override { _bridges->UpdateForCoord(Coord()); }
  void RefreshPlatform(bool isWaterEnabled) override;
  void RefreshWater(bool isWaterEnabled) override;

  std::vector<Ref<population::ISplinePath>> GetPaths() const override;
  std::vector<population::SpawnPointConfig> GetSpawnPoints() const override;
  std::vector<Ref<population::INavSurfaceView>> GetNavSurfaces() const override;
  std::vector<Ref<Collider>> GetBubbleVisibilityBounds() const override { return Model().BubbleVisibilityBounds; }
  Ref<attractions::MiningIndicatorView> GetMiningIndicator() const override { return Model().MiningIndicator; }

 private:
  // DistrictUnitsLogic::Remove disposes the unit before it releases the view, so the spot is given
  // up while the container still belongs to this unit.
  void OnDispose() override { SetCoord(std::nullopt); }
  // Follows both pointers unchecked, and the factory's TearDown sets the second to null, so a call
  // needs a container that holds a model.
  DistrictView& Model() const { return *_ctx.View->DistrictView; }

  Ctx _ctx;
  Ref<DistrictBridgesLogic> _bridges;
};

}  // namespace town::map
