/*
 * Waits for decors to appear, looks each one up by its asset key and makes a billboard of every
 * surface listed for it.
 */
#include "game/town/attractions/billboards/DecorBillboardViewLogic.h"

#include "game/ui/billboards/BillboardSurfaces.h"

namespace town::attractions {

DecorBillboardViewLogic::DecorBillboardViewLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this,
        _ctx.DecorViewCreated.Subscribe([this](const map::DecorViewEvent& decor) { TryCreateDecorBillboards(decor); }));
}

void DecorBillboardViewLogic::TryCreateDecorBillboards(const map::DecorViewEvent& decor) {
  auto& configs = _ctx.Config->AssetsConfigs;
  auto config = std::ranges::find(configs, decor.AssetKey, &BillboardAssetConfig::AssetKey);
  // A decor without an entry is left alone; of several entries with one key the first counts.
  if (config == configs.end()) return;
  auto isValid = std::bind_front(&BillboardsConfig::IsMaterialValid, _ctx.Config);
  for (auto& surfaceId : config->SurfaceIds) {
    ui::billboards::MakeBillboard(*decor.Asset, decor.AssetKey, surfaceId, isValid);
  }
}

}  // namespace town::attractions
