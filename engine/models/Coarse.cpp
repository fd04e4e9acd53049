#include "engine/models/Coarse.h"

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

}  // namespace

ModelMesh CoarseCopy(const ModelMesh& mesh, float cellSize) {
  std::map<std::array<int, 3>, uint32_t> cells;
  std::vector<CornerSum> sums;
  std::set<std::array<uint32_t, 3>> triangles;
  for (size_t i = 0; i < mesh.Indices.size(); i += 3) {
    auto corner = [&](int k) -> auto& { return mesh.Vertices[mesh.Indices[i + k]]; };
    Vec3 first = corner(0).Position;
    float area = glm::length(glm::cross(corner(1).Position - first, corner(2).Position - first)) + 1e-9f;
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

}  // namespace engine
