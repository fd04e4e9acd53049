/*
 * Finds how far along a ray a posed model is first hit. A sphere around the bounds rules out most
 * misses cheaply; after that the ray is taken into the rest space of each part, so that the
 * vertices can be used unposed.
 */
#include "engine/models/MeetModel.h"

#include <glm/gtx/intersect.hpp>

#include "engine/models/ModelRenderer.h"

namespace engine {

namespace {

// What a ray has on its way through one part of a model, seen from that at rest.
struct LocalRay {
  Vec3 Origin, Direction;
};

// Measures to the whole line, also behind the origin, and needs a direction of length 1.
bool PassesNear(const Ray& ray, Vec3 center, float radius) {
  Vec3 way = center - ray.Origin;
  return glm::length(way - ray.Direction * glm::dot(way, ray.Direction)) < radius;
}

}  // namespace

std::optional<float> MeetModel(const Ray& ray, const ModelRenderer& thing) {
  if (!thing.GetModel()) return {};
  Bounds bounds = thing.LocalBounds();
  const Mat4& place = thing.GetTransform().LocalToWorld();
  // The longest axis, so that the sphere is large enough under uneven scale.
  float scale = std::max({glm::length(Vec3(place[0])), glm::length(Vec3(place[1])), glm::length(Vec3(place[2]))});
  if (!PassesNear(ray, place * Vec4(bounds.Center(), 1), glm::length(bounds.Size()) / 2 * scale)) return {};

  ModelRenderer::Joints room;
  std::array<std::optional<LocalRay>, std::tuple_size_v<ModelRenderer::Joints>> rays;
  for (size_t part = 0; auto& joint : thing.FindJoints(room)) {
    // Lengths along the ray stay those of the world.
    if (auto toRest = InverseOf(joint)) rays[part] = {*toRest * Vec4(ray.Origin, 1), *toRest * Vec4(ray.Direction, 0)};
    // Counts joints without an inverse too, as `Part` indexes this array.
    ++part;
  }
  auto& [vertices, indices] = thing.GetModel()->Data().Mesh;
  std::optional<float> nearest;
  for (size_t i = 0; i + 2 < indices.size(); i += 3) {
    auto &a = vertices[indices[i]], &b = vertices[indices[i + 1]], &c = vertices[indices[i + 2]];
    // The first corner's part decides for the whole triangle.
    auto& local = rays[a.Part];
    glm::vec2 where;
    float distance = 0;
    if (!local || !glm::intersectRayTriangle(local->Origin, local->Direction, a.Position, b.Position, c.Position, where,
                                             distance))
      continue;
    // Distances from different parts compare directly because directions were not normalized: a
    // joint scaled by 2 halves the direction as well.
    if (distance > 0 && (!nearest || distance < *nearest)) nearest = distance;
  }
  return nearest;
}

}  // namespace engine
