/*
 * Joins a view from its own pool with a model from the remote pool, and gives both back together.
 */
#include "game/legacy/traffic/vehicles/VehicleViewBuilder.h"

#include "game/content/TransformContent.h"

namespace legacy {

VehicleViewBuilder::VehicleViewBuilder(Ctx ctx) : _ctx(std::move(ctx)) {
  auto container = AddTo(this, New<content::TransformContent>("VehiclePool"))->Get();
  _pool = AddTo(this, New<content::TemplatePool<VehicleView>>(_ctx.VehicleViewTemplate, container.Get(), true));
}

Task<Ref<VehicleView>> VehicleViewBuilder::SpawnAsync(std::string assetKey) {
  auto asset = co_await _ctx.RemotePool->GetAsync(assetKey);
  // The builder may have been disposed during the wait. The model then goes back at once, and the
  // exchange leaves null, so the next line ends without a view.
  if (IsDisposed()) _ctx.RemotePool->Release(std::exchange(asset, nullptr));
  if (!asset) co_return nullptr;
  auto view = _pool->Get();
  view->AssignAssetView(asset);
  view->Owner().SetName(asset->Name());
  co_return view;
}

void VehicleViewBuilder::Release(const Ref<VehicleView>& view) {
  if (!view) return;
  _ctx.RemotePool->Release(view->Asset());
  _pool->Release(view);
}

}  // namespace legacy
