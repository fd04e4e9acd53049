#include "engine/collide/HullCollider.h"

#include <BulletCollision/CollisionShapes/btConvexHullShape.h>

#include "engine/collide/Bullet.h"
#include "engine/data/Fields.h"
#include "engine/models/ModelRenderer.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(HullCollider)

namespace {

// The corners that reach farthest towards each edge and corner of a cube: eight for a box. The middle of a side only
// counts if it bulges, or a thing would rock on whatever is stuck to it.
std::vector<Vec3> OutermostOf(const std::vector<ModelVertex>& vertices) {
  constexpr float Bulge = 0.08f;
  std::vector<Vec3> points;
  auto add = [&](Vec3 direction, bool isSide) {
    // Of those that are equally far, always the same one.
    auto reach = [way = direction + Vec3(1e-3f, 2e-3f, 3e-3f)](Vec3 point) { return glm::dot(point, way); };
    auto reachOf = [&](auto& vertex) { return reach(vertex.Position); };
    auto [nearest, farthest] = std::ranges::minmax(vertices, {}, reachOf);
    float room = isSide ? Bulge * (reachOf(farthest) - reachOf(nearest)) : 0;
    auto isBeyond = [&](Vec3 point) { return reachOf(farthest) > reach(point) + room; };
    if (std::ranges::all_of(points, isBeyond)) points.push_back(farthest.Position);
  };
  for (bool areSides : {false, true}) {
    for (int way = 0; way < 27 && !vertices.empty(); ++way) {
      Vec3 direction(way % 3 - 1, way / 3 % 3 - 1, way / 9 - 1);
      float sides = glm::dot(direction, direction);
      if (sides > 0 && (sides == 1) == areSides) add(direction, areSides);
    }
  }
  return points;
}

}  // namespace

void HullCollider::Fields(engine::Fields& f) {
  Collider::Fields(f);
  f("Model", _model);
}

void HullCollider::OnEnable() {
  auto renderer = Owner().GetComponent<ModelRenderer>();
  if (!_model && renderer) SetModel(renderer->GetModel());
  Collider::OnEnable();
}

void HullCollider::SetModel(Ref<Model> model) {
  _model = std::move(model);
  _points = _model ? OutermostOf(_model->Data().Mesh.Vertices) : std::vector<Vec3>();
  MarkChanged();
}

Convex HullCollider::InWorld() const {
  Convex hull{.Count = int(_points.size())};
  const Mat4& place = GetTransform().LocalToWorld();
  for (size_t i = 0; i < _points.size(); ++i) hull.Points[i] = place * Vec4(_points[i], 1);
  return hull;
}

std::vector<SolidShape> HullCollider::MakeShapes(Vec3 scale) const {
  std::vector<SolidShape> shapes;
  if (_points.empty()) return shapes;
  Bounds bounds;
  for (Vec3 point : _points) bounds.Add(point * scale);
  Vec3 size = SolidSize(bounds.Size());
  // Bullet wraps a hull into a skin, without which it rests less well. All points move inwards to make room for it.
  float skin = std::min({size.x, size.y, size.z}) * 0.05f;
  Vec3 shrink = 1.0f - 2 * skin / size;

  auto hull = std::make_unique<btConvexHullShape>();
  for (Vec3 point : _points) hull->addPoint(ToBullet((point * scale - bounds.Center()) * shrink), false);
  hull->setMargin(skin);
  hull->recalcLocalAabb();
  shapes.push_back({.Shape = std::move(hull), .Center = bounds.Center()});
  return shapes;
}

}  // namespace engine
