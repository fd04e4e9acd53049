/*
 * Flattens a mesh into a list of triangles in the mesh's own space and answers rays, overlaps and
 * physics from it. `SetMesh` fills the list and then a bounds tree whose entries point into that
 * list, so the two must be rebuilt together. Rays and solids are brought into local space to
 * search the tree, and what is found is turned back into world terms.
 */
#include "engine/collide/MeshCollider.h"

#include <BulletCollision/CollisionShapes/btBvhTriangleMeshShape.h>
#include <BulletCollision/CollisionShapes/btTriangleMesh.h>

#include <glm/gtx/intersect.hpp>

#include "engine/collide/Bullet.h"
#include "engine/collide/Convex.h"
#include "engine/data/Fields.h"
#include "engine/draw/Mesh.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(MeshCollider)

namespace {

// Bullet's shape keeps a bare pointer to its triangles, so this one owns them and both live
// equally long.
class TrianglesShape final : public btBvhTriangleMeshShape {
 public:
  // The base is initialised before the member, so `get()` still sees the triangles that are moved
  // away afterwards.
  explicit TrianglesShape(std::unique_ptr<btTriangleMesh> triangles)
      : btBvhTriangleMeshShape(triangles.get(), true), _triangles(std::move(triangles)) {}

 private:
  std::unique_ptr<btTriangleMesh> _triangles;
};

}  // namespace

void MeshCollider::Fields(engine::Fields& f) {
  Collider::Fields(f);
  f("Mesh", _mesh);
}

void MeshCollider::OnEnable() {
  auto filter = Owner().GetComponent<MeshFilter>();
  if (!_mesh && filter) SetMesh(filter->Mesh);
  // Comes last, so that the triangles are there when the base class enables the collider.
  Collider::OnEnable();
}

void MeshCollider::SetMesh(Ref<Mesh> mesh) {
  _mesh = std::move(mesh);
  _triangles.clear();
  _tree = std::make_unique<BoundsTree>();
  // Stands before the early return, so that taking the mesh away counts as a change too.
  MarkChanged();
  if (!_mesh) return;

  for (auto& [vertices, indices] : _mesh->Parts()) {
    // Leftover indices that make no whole triangle are dropped: of 7, those at 0 to 5 give two
    // triangles.
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
      auto corner = [&](size_t number) { return vertices[indices[i + number]].Position; };
      _triangles.push_back({corner(0), corner(1), corner(2)});
    }
  }
  // A second loop, because growing the list moves its elements and would leave the tree with
  // dangling pointers.
  for (auto& triangle : _triangles) {
    Bounds bounds;
    for (Vec3 corner : triangle) bounds.Add(corner);
    _tree->Add(bounds, &triangle);
  }
}

Bounds MeshCollider::WorldBounds() const {
  if (!_mesh || _mesh->Bounds().IsEmpty()) return {.Min = GetTransform().Position(), .Max = GetTransform().Position()};
  return _mesh->Bounds().Transformed(GetTransform().LocalToWorld());
}

std::optional<float> MeshCollider::DistanceAlong(const Ray& ray) const {
  auto toLocal = InverseOf(GetTransform().LocalToWorld());
  if (!_tree || !toLocal) return {};
  Vec3 direction = *toLocal * Vec4(ray.Direction, 0);
  // Scaling changes lengths along the ray. At scale 2 a direction of length 1 becomes 0.5 long, so
  // a local hit at 3 is 3 / 0.5 = 6 away in the world.
  float stretch = glm::length(direction);
  Ray local{.Origin = *toLocal * Vec4(ray.Origin, 1), .Direction = direction / stretch};

  float nearest = std::numeric_limits<float>::infinity();
  _tree->Visit(local, nearest, [&](void* thing) {
    auto& [a, b, c] = *static_cast<Triangle*>(thing);
    glm::vec2 where;
    float distance = 0;
    if (!glm::intersectRayTriangle(local.Origin, local.Direction, a, b, c, where, distance)) return;
    // Drops triangles behind the origin or touching it.
    if (distance > 0) nearest = std::min(nearest, distance);
  });
  return std::isinf(nearest) ? std::nullopt : std::optional(nearest / stretch);
}

bool MeshCollider::Overlaps(const Convex& solid) const {
  const Mat4& place = GetTransform().LocalToWorld();
  auto toLocal = InverseOf(place);
  if (!_tree || !toLocal) return false;
  Bounds around;
  for (int i = 0; i < solid.Count; ++i) around.Add(Vec3(*toLocal * Vec4(solid.Points[size_t(i)], 1)));

  bool isTouched = false;
  _tree->Visit(around, [&](void* thing) {
    // The visitor can't end the visit, so after the first touch it only skips the costly test.
    if (isTouched) return;
    Convex triangle{.Count = 3};
    for (size_t i = 0; i < 3; ++i) triangle.Points[i] = place * Vec4((*static_cast<Triangle*>(thing))[i], 1);
    isTouched = Overlap(solid, triangle);
  });
  return isTouched;
}

std::vector<SolidShape> MeshCollider::MakeShapes(Vec3 scale) const {
  std::vector<SolidShape> shapes;
  if (_triangles.empty()) return shapes;
  auto mesh = std::make_unique<btTriangleMesh>();
  // The scale goes into the corners themselves, so the shape needs none of its own.
  for (auto& [a, b, c] : _triangles) mesh->addTriangle(ToBullet(a * scale), ToBullet(b * scale), ToBullet(c * scale));
  shapes.push_back({.Shape = std::make_unique<TrianglesShape>(std::move(mesh))});
  return shapes;
}

}  // namespace engine
