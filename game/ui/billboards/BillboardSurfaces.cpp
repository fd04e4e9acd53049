/*
 * Turns a named child of a building's model into a billboard, and hands out the materials to
 * animate on it. One check decides about both: it is asked before a view is made, and again for
 * each renderer when materials are collected.
 */
#include "game/ui/billboards/BillboardSurfaces.h"

#include "game/core/ext/TransformExtensions.h"

namespace ui::billboards {

Ref<BillboardView> MakeBillboard(const SceneObject& building, const std::string& assetKey, const std::string& surfaceId,
                                 const IsMaterialValid& isValid) {
  auto warn = [&](std::string_view why) {
    Log::Warning("Billboard surface {} of {} {}", surfaceId, assetKey, why);
    return nullptr;
  };
  auto* surface = core::FindChildInHierarchy(building.GetTransform(), surfaceId);
  if (!surface) return warn("not found");
  auto renderer = surface->Owner().GetComponent<MeshRenderer>();
  if (!renderer) return warn("has no mesh renderer");
  if (!isValid(*renderer->SharedMaterial())) return warn("is not valid");

  // A second call for the same surface gets the view that is already there and overwrites its id
  // and renderers.
  auto view = surface->Owner().GetOrAddComponent<BillboardView>();
  view->Id = surfaceId;
  view->MeshRenderers = {renderer};
  return view;
}

std::vector<Ref<Material>> OwnMaterialsOf(const BillboardView& view, const IsMaterialValid& isValid) {
  std::vector<Ref<Material>> materials;
  for (auto& renderer : view.MeshRenderers) {
    // Asks about the shared material, so a renderer that fails is not asked for its own.
    if (isValid(*renderer->SharedMaterial())) materials.push_back(renderer->OwnMaterial());
  }
  return materials;
}

}  // namespace ui::billboards
