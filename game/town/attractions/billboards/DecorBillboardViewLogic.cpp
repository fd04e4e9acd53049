#include "game/town/attractions/billboards/DecorBillboardViewLogic.h"

#include "game/core/ext/TransformExtensions.h"

namespace town::attractions {

DecorBillboardViewLogic::DecorBillboardViewLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this,
        _ctx.DecorViewCreated.Subscribe([this](const map::DecorViewEvent& decor) { TryCreateDecorBillboards(decor); }));
}

void DecorBillboardViewLogic::TryCreateDecorBillboards(const map::DecorViewEvent& decor) {
  auto& configs = _ctx.Config->AssetsConfigs;
  auto config = std::ranges::find(configs, decor.AssetKey, &BillboardAssetConfig::AssetKey);
  if (config == configs.end()) return;
  for (auto& surfaceId : config->SurfaceIds) CreateBillboardView(decor, surfaceId);
}

void DecorBillboardViewLogic::CreateBillboardView(const map::DecorViewEvent& decor, const std::string& surfaceId) {
  auto warn = [&](std::string_view why) {
    Log::Warning("Billboard surface {} of {} {}", surfaceId, decor.AssetKey, why);
  };
  auto* surface = FindChildInHierarchy(decor.Asset->GetTransform(), surfaceId);
  if (!surface) return warn("not found");
  auto renderer = surface->Owner().GetComponent<MeshRenderer>();
  if (!renderer) return warn("has no mesh renderer");
  if (!_ctx.Config->IsMaterialValid(*renderer->SharedMaterial())) return warn("is not valid");

  auto view = surface->Owner().GetOrAddComponent<ui::billboards::BillboardView>();
  view->Id = surfaceId;
  view->MeshRenderers = {renderer};
}

}  // namespace town::attractions
