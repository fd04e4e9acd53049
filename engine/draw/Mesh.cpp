/*
 * Makes meshes for asset keys and puts their parts into the render queue. A key names a built-in
 * shape or else a `Lathe`, which is turned on loading. The renderer looks up the object's
 * `MeshFilter` whenever it needs bounds or draws, so a mesh can be exchanged without telling it.
 */
#include "engine/draw/Mesh.h"

#include "engine/assets/Assets.h"
#include "engine/draw/Lathe.h"
#include "engine/draw/Shading.h"
#include "engine/draw/StandardMaterials.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace engine {

COMPONENT(MeshFilter)
COMPONENT(MeshRenderer)

namespace {

// One unit long each way, around the origin.
Geometry MakeCube() {
  Geometry cube;
  for (int side = 0; side < 6; ++side) {
    Vec3 out(0), right(0), up(0);
    // Two sides for each axis, the odd one in the positive direction. Side 3 faces +y, with
    // `right` along z and `up` along x.
    out[side / 2] = side % 2 ? 1 : -1;
    // Half a unit long, so that -1 and 1 in `corner` reach the edges; the texture place turns the
    // same numbers into 0 and 1.
    right[(side / 2 + 1) % 3] = up[(side / 2 + 2) % 3] = 0.5f;
    auto corner = [&](int x, int y) {
      return Vertex{.Position = out * 0.5f + right * float(x) + up * float(y),
                    .Tint = Shade({}, out),
                    .Uv0 = Vec4(x + 1, y + 1, 0, 0) * 0.5f};
    };
    cube.AddQuad(corner(-1, -1), corner(-1, 1), corner(1, 1), corner(1, -1));
  }
  return cube;
}

// The same in x and y, and flat. Its picture is the right way round for who looks along z.
Geometry MakeQuad() {
  Geometry quad;
  quad.AddRect({{-0.5f, -0.5f}, {1, 1}}, {{0, 0}, {1, 1}});
  return quad;
}

Ref<Mesh> LoadMesh(std::string_view key) {
  // Built-in names come first, so a `Lathe` under one of these keys is never looked for. A key
  // that fits nothing gives null.
  if (key == "Quad") return New<Mesh>(MakeQuad(), "Quad");
  if (key == "Cube") return New<Mesh>(MakeCube(), "Cube");
  auto lathe = The<Assets>().Find<Lathe>(key);
  return lathe ? lathe->Turn(std::string(key)) : nullptr;
}

}  // namespace

ASSET(Mesh, LoadMesh)

Mesh::Mesh(std::vector<Geometry> parts, std::string name) : _name(std::move(name)), _parts(std::move(parts)) {
  // Computed once over all parts, which is enough because a mesh has no way to change them later.
  for (auto& part : _parts) {
    for (auto& vertex : part.Vertices) _bounds.Add(vertex.Position);
  }
}

void MeshFilter::Fields(engine::Fields& f) { f("Mesh", Mesh); }

MeshRenderer::MeshRenderer() : Renderer(The<StandardMaterials>().Solid) {}

Bounds MeshRenderer::LocalBounds() const {
  // An object without a filter, or with an empty one, has empty bounds and draws nothing.
  auto filter = Owner().GetComponent<MeshFilter>();
  return filter && filter->Mesh ? filter->Mesh->Bounds() : Bounds();
}

void MeshRenderer::AddTo(RenderQueue& queue) {
  auto filter = Owner().GetComponent<MeshFilter>();
  if (!filter || !filter->Mesh) return;
  // The box is moved into the world first, and one test decides for all parts together.
  if (!queue.CanShow(filter->Mesh->Bounds().Transformed(GetTransform().LocalToWorld()))) return;
  auto& parts = filter->Mesh->Parts();
  for (size_t i = 0; i < parts.size(); ++i) {
    queue.Add(Order(queue), MakeItem(parts[i], GetTransform().LocalToWorld(), i));
  }
}

}  // namespace engine
