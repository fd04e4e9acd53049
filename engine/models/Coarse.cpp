#include "engine/models/Coarse.h"

#include <meshoptimizer.h>

namespace engine {

namespace {

// The mean of the corners in a cell, each counted by the surface around it.
struct CornerSum {
  Vec3 Position{0}, Normal{0}, Tint{0};
  Vec4 Glow{0};
  float Weight = 0;

  void Add(const ModelVertex& vertex, float weight) {
    Position += vertex.Position * weight;
    Normal += Vec3(vertex.Normal) * weight;
    Tint += Vec3(vertex.Tint) * weight;
    Glow += Vec4(Vec3(vertex.Glow) * float(vertex.Glow.w), vertex.Glow.w) * weight;
    Weight += weight;
  }

  // Means lie inside of what is round, so they are moved out again.
  ModelVertex Mean(float swelling) const {
    Vec3 outwards = glm::length(Normal) > 0 ? glm::normalize(Normal) : Vec3(0, 1, 0);
    ModelVertex mean{.Position = Position / Weight + outwards * swelling, .Tint = Tint / Weight};
    mean.SetNormal(outwards);
    if (Glow.w > 0) mean.Glow = Vec4(Vec3(Glow) / Glow.w, Glow.w / Weight);
    return mean;
  }
};

// For each corner, the one that stands for its thing. Corners in one place belong together, as at a sharp edge.
std::vector<uint32_t> ThingsOf(const ModelMesh& mesh) {
  std::vector<uint32_t> things;
  std::map<std::array<float, 3>, uint32_t> firstAt;
  for (auto& vertex : mesh.Vertices) {
    Vec3 at = vertex.Position;
    things.push_back(firstAt.try_emplace({at.x, at.y, at.z}, uint32_t(things.size())).first->second);
  }
  auto thingOf = [&](uint32_t corner) {
    while (things[corner] != corner) corner = things[corner] = things[things[corner]];
    return corner;
  };
  for (size_t i = 0; i < mesh.Indices.size(); ++i) {
    uint32_t thing = thingOf(mesh.Indices[i - i % 3]);
    things[thingOf(mesh.Indices[i])] = thing;
  }
  for (uint32_t corner = 0; corner < things.size(); ++corner) things[corner] = thingOf(corner);
  return things;
}

float AreaOfTriangle(const ModelMesh& mesh, size_t firstIndex) {
  auto place = [&](int k) { return mesh.Vertices[mesh.Indices[firstIndex + k]].Position; };
  return glm::length(glm::cross(place(1) - place(0), place(2) - place(0))) / 2;
}

// Where the corners are, each lifted off its surface by how bright it is, so that a surface with shades is no longer
// flat. Corners in one place stay together.
std::vector<Vec3> LiftedByBrightness(const ModelMesh& mesh, float height) {
  std::vector<Vec3> places;
  for (auto& vertex : mesh.Vertices) places.push_back(vertex.Position);
  if (height == 0) return places;
  std::vector<uint32_t> spots(places.size());
  size_t count =
      meshopt_generateVertexRemap(spots.data(), nullptr, places.size(), places.data(), places.size(), sizeof(Vec3));

  std::vector<Vec4> lifts(count, Vec4(0));
  for (size_t i = 0; i < spots.size(); ++i) {
    auto& vertex = mesh.Vertices[i];
    float brightness = glm::dot(Vec3(vertex.Tint) / 255.0f, {0.3f, 0.59f, 0.11f});
    lifts[spots[i]] += Vec4(Vec3(vertex.Normal) / 127.0f * brightness, 1);
  }
  for (size_t i = 0; i < spots.size(); ++i) places[i] += Vec3(lifts[spots[i]]) / lifts[spots[i]].w * height;
  return places;
}

// Gives each corner that is left the mean tint of the surface around it, halfway to the next. Its own is often in the
// shade of something that stands there, and would darken all between them.
void KeepColors(ModelMesh& mesh, std::span<const uint32_t> left) {
  // No shade is wider. What is farther away differs by its paint, as a sky does.
  constexpr float Reach = 2;
  auto& [vertices, indices] = mesh;
  std::vector<uint32_t> nearest(vertices.size());
  std::iota(nearest.begin(), nearest.end(), 0);
  std::vector<float> ways(vertices.size(), Reach);
  for (uint32_t corner : left) ways[corner] = 0;
  for (bool isDone = false; !isDone;) {
    isDone = true;
    for (size_t i = 0; i < indices.size(); ++i) {
      for (size_t first = i - i % 3, k = first; k < first + 3; ++k) {
        uint32_t from = indices[i], to = indices[k];
        float way = ways[from] + glm::distance(vertices[from].Position, vertices[to].Position);
        if (way >= ways[to]) continue;
        ways[to] = way;
        nearest[to] = nearest[from];
        isDone = false;
      }
    }
  }

  std::vector<CornerSum> sums(vertices.size());
  for (size_t i = 0; i < indices.size(); ++i) {
    sums[nearest[indices[i]]].Add(vertices[indices[i]], AreaOfTriangle(mesh, i - i % 3) + 1e-9f);
  }
  for (uint32_t corner : left) vertices[corner].Tint = glm::round(sums[corner].Tint / sums[corner].Weight);
}

}  // namespace

ModelMesh CoarseCopy(const ModelMesh& mesh, float cellSize) {
  std::map<std::array<int, 3>, uint32_t> cells;
  std::vector<CornerSum> sums;
  std::set<std::array<uint32_t, 3>> triangles;
  for (size_t i = 0; i < mesh.Indices.size(); i += 3) {
    auto corner = [&](int k) -> auto& { return mesh.Vertices[mesh.Indices[i + k]]; };
    float area = AreaOfTriangle(mesh, i) + 1e-9f;
    std::array<uint32_t, 3> merged;
    for (int k = 0; k < 3; ++k) {
      glm::ivec3 cell = glm::floor(corner(k).Position / cellSize);
      merged[k] = cells.try_emplace({cell.x, cell.y, cell.z}, uint32_t(cells.size())).first->second;
      sums.resize(cells.size());
      sums[merged[k]].Add(corner(k), area);
    }
    if (merged[0] == merged[1] || merged[1] == merged[2] || merged[2] == merged[0]) continue;
    std::ranges::rotate(merged, std::ranges::min_element(merged));
    triangles.insert(merged);
  }

  ModelMesh coarse;
  for (auto& sum : sums) coarse.Vertices.push_back(sum.Mean(cellSize * 0.15f));
  for (auto& triangle : triangles) coarse.Indices.insert(coarse.Indices.end(), triangle.begin(), triangle.end());
  return coarse;
}

ModelMesh WithoutSmallThings(const ModelMesh& mesh, float leastArea) {
  auto things = ThingsOf(mesh);
  std::vector<float> areas(things.size());
  for (size_t i = 0; i < mesh.Indices.size(); i += 3) areas[things[mesh.Indices[i]]] += AreaOfTriangle(mesh, i);

  ModelMesh kept;
  std::vector<std::optional<uint32_t>> newIndices(things.size());
  for (uint32_t index : mesh.Indices) {
    if (areas[things[index]] < leastArea) continue;
    if (!newIndices[index]) {
      newIndices[index] = uint32_t(kept.Vertices.size());
      kept.Vertices.push_back(mesh.Vertices[index]);
    }
    kept.Indices.push_back(*newIndices[index]);
  }
  return kept;
}

ModelMesh Simplified(ModelMesh mesh, float tolerance, Shades shades) {
  if (mesh.Indices.empty()) return mesh;
  // As brightness goes from 0 to 1, a sixteenth of it is missed as soon as a whole tolerance.
  constexpr float Steps = 16;
  auto places = LiftedByBrightness(mesh, shades == Shades::Kept ? Steps * tolerance : 0);
  auto& [vertices, indices] = mesh;
  float extent = meshopt_simplifyScale(&places.front().x, places.size(), sizeof(Vec3));
  std::vector<uint32_t> left(indices.size());
  left.resize(meshopt_simplify(left.data(), indices.data(), indices.size(), &places.front().x, places.size(),
                               sizeof(Vec3), 0, tolerance / extent, 0, nullptr));
  if (shades == Shades::Free) KeepColors(mesh, left);
  indices = std::move(left);
  vertices.resize(meshopt_optimizeVertexFetch(vertices.data(), indices.data(), indices.size(), vertices.data(),
                                              vertices.size(), sizeof(ModelVertex)));
  return mesh;
}

}  // namespace engine
