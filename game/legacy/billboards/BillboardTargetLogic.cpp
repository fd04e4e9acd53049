/*
 * Turns surfaces of spawned buildings into billboards and reports them to the callbacks of its
 * context. Messages about product views drive it, and SurfacesOf tells both handlers which objects
 * in a model to look at. It keeps no list of what it made: on the way out, the views are found
 * again by name.
 */
#include "game/legacy/billboards/BillboardTargetLogic.h"

#include "engine/streams/MessageBroker.h"
#include "game/core/ext/TransformExtensions.h"
#include "game/legacy/products/Products.h"
#include "game/ui/billboards/BillboardSurfaces.h"
#include "game/ui/billboards/PosterChangeLogic.h"

namespace legacy {

BillboardTargetLogic::BillboardTargetLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& messages = The<MessageBroker>();
  AddTo(this,
        messages.Receive<ProductViewSpawnCallback>().Subscribe([this](auto& spawned) { OnSpawned(spawned.View); }));
  AddTo(this, messages.Receive<ProductViewDespawnCallback>().Subscribe([this](auto& gone) { OnDespawned(gone.View); }));
}

const std::vector<std::string>& BillboardTargetLogic::SurfacesOf(const IProductView& product) const {
  // The result is a reference, so the empty list has to outlive the call.
  static const std::vector<std::string> none;
  auto& targets = _ctx.Targets->Targets;
  auto target = std::ranges::find(targets, product.AssetKey, &BillboardTarget::AssetKey);
  return target == targets.end() ? none : target->Surfaces;
}

// The last time that this is told of a building, its model is there.
void BillboardTargetLogic::OnSpawned(const Ref<IProductView>& product) const {
  auto building = product.As<Component>();
  // Temporary products get no billboards, nor do those that aren't components and so have no
  // object to search.
  if (product->Temporary || !building) return;
  for (auto& id : SurfacesOf(*product)) {
    auto isValid = [](const Material& material) { return ui::billboards::PosterProperties().AreIn(material); };
    auto view = ui::billboards::MakeBillboard(building->Owner(), product->AssetKey, id, isValid);
    // MakeBillboard may come back with nothing, for instance for a surface whose material doesn't
    // know posters. The other surfaces are still tried.
    if (view) TryInvoke(_ctx.LoadBillboard, view);
  }
}

void BillboardTargetLogic::OnDespawned(const Ref<IProductView>& product) const {
  auto building = product.As<Component>();
  if (!building) return;
  for (auto& id : SurfacesOf(*product)) {
    auto* surface = FindChildInHierarchy(building->GetTransform(), id);
    // A surface may be missing from the model or never have become a billboard. Both end up as
    // null here and are passed over.
    auto view = surface ? surface->Owner().GetComponent<ui::billboards::BillboardView>() : nullptr;
    if (view) TryInvoke(_ctx.UnloadBillboard, view);
  }
}

}  // namespace legacy
