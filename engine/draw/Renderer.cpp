/*
 * Holds what visible components share: their materials, their place in the order and their own
 * values. Enabling one shows it on the `Stage`; `Draw` then passes it on to `AddTo` if the
 * camera's mask contains its layer. The list of materials must not be empty, as drawing relies on
 * a last one.
 */
#include "engine/draw/Renderer.h"

#include "engine/draw/Camera.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(Renderer)

void Renderer::Fields(engine::Fields& f) {
  f("Materials", _materials);
  f("SortingLayer", SortingLayer);
  f("SortingOrder", SortingOrder);
  f("CastsShadow", CastsShadow);
}

void Renderer::OnFieldsSet() {
  if (_materials.empty()) _materials.push_back(The<StandardMaterials>().Image);
}

void Renderer::OnEnable() { The<Stage>().Show(*this); }
void Renderer::OnDisable() { The<Stage>().Hide(*this); }

void Renderer::Draw(RenderQueue& queue) {
  // Needs a queue that was begun with a viewer.
  if (queue.Viewer()->CullingMask.Contains(Owner().Layer())) AddTo(queue);
}

Bounds Renderer::WorldBounds() const { return LocalBounds().Transformed(GetTransform().LocalToWorld()); }

void Renderer::SetMaterials(std::vector<Ref<Material>> materials) {
  if (materials.empty()) throw ArgumentError("A renderer needs a material");
  _materials = std::move(materials);
  // The new ones may be shared, so the next `OwnMaterials` must copy again.
  _ownsMaterials = false;
  OnLookChanged();
}

const std::vector<Ref<Material>>& Renderer::OwnMaterials() {
  if (!std::exchange(_ownsMaterials, true)) {
    for (auto& material : _materials) material = New<Material>(*material);
    OnLookChanged();
  }
  return _materials;
}

PropertyValues& Renderer::Overrides() {
  // Told beforehand, as the caller changes the values only after this returns.
  OnLookChanged();
  return _overrides;
}

DrawOrder Renderer::Order(const RenderQueue& queue) const {
  return {SortingLayer, SortingOrder, queue.Viewer()->DepthOf(GetTransform().Position())};
}

DrawItem Renderer::MakeItem(const Geometry& shape, const Mat4& place, size_t material) const {
  return {.Shape = &shape,
          .Place = &place,
          .Surface = _materials[std::min(material, _materials.size() - 1)].Get(),
          .Overrides = OwnValues()};
}

}  // namespace engine
