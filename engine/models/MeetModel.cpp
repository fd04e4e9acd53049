#include "engine/models/MeetModel.h"

#include <glm/gtx/intersect.hpp>

#include "engine/models/ModelRenderer.h"

namespace engine {

namespace {

bool PassesNear(const Ray& ray, Vec3 center, float radius) {
  Vec3 way = center - ray.Origin;
  return glm::length(way - ray.Direction * glm::dot(way, ray.Direction)) < radius;
}

}  // namespace

std::optional<float> MeetModel(const Ray& ray, const ModelRenderer& thing) {
  if (!thing.GetModel()) return {};
  Bounds bounds = thing.WorldBounds();
  if (!PassesNear(ray, bounds.Center(), glm::length(bounds.Size()) / 2)) return {};

  ModelRenderer::Joints room;
  auto joints = thing.FindJoints(room);
  auto& mesh = thing.GetModel()->Data().Mesh;
  auto corner = [&](size_t index) {
    auto& vertex = mesh.Vertices[mesh.Indices[index]];
    return Vec3(joints[vertex.Part] * Vec4(vertex.Position, 1));
  };
  std::optional<float> nearest;
  for (size_t i = 0; i + 2 < mesh.Indices.size(); i += 3) {
    glm::vec2 where;
    float distance = 0;
    if (!glm::intersectRayTriangle(ray.Origin, ray.Direction, corner(i), corner(i + 1), corner(i + 2), where, distance))
      continue;
    if (distance > 0 && (!nearest || distance < *nearest)) nearest = distance;
  }
  return nearest;
}

}  // namespace engine
