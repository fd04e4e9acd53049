#include "engine/draw/Mesh.h"

#include "engine/data/Register.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(MeshFilter)
COMPONENT(MeshRenderer)

Mesh::Mesh(std::vector<Geometry> parts, std::string name) : _name(std::move(name)), _parts(std::move(parts)) {
  for (auto& part : _parts) {
    for (auto& vertex : part.Vertices) _bounds.Add(vertex.Position);
  }
}

void MeshFilter::Fields(engine::Fields& f) { f("Mesh", Mesh); }

MeshRenderer::MeshRenderer() : Renderer(The<StandardMaterials>().Ground) {}

Bounds MeshRenderer::LocalBounds() const {
  auto filter = Owner().GetComponent<MeshFilter>();
  return filter && filter->Mesh ? filter->Mesh->Bounds() : Bounds();
}

void MeshRenderer::AddTo(RenderQueue& queue) {
  auto filter = Owner().GetComponent<MeshFilter>();
  if (!filter || !filter->Mesh) return;
  auto& parts = filter->Mesh->Parts();
  for (size_t i = 0; i < parts.size(); ++i) {
    queue.Add(Order(queue), MakeItem(parts[i], GetTransform().LocalToWorld(), i));
  }
}

}  // namespace engine
