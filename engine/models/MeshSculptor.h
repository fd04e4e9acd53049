#pragma once

#include "engine/math/Color.h"
#include "engine/models/ModelData.h"

namespace engine {

inline glm::u8vec3 ToTint(const Color& color) { return glm::u8vec3(Vec3(color.R, color.G, color.B) * 255.0f); }

// Makes the mesh of a model that only the game knows, such as what a player has drawn. Corners count from 0.
class MeshSculptor {
 public:
  uint32_t Count() const { return uint32_t(_mesh.Vertices.size()); }

  void Add(Vec3 position, Vec3 normal, glm::u8vec3 tint) {
    ModelVertex corner{.Position = position, .Tint = tint};
    corner.SetNormal(normal);
    _mesh.Vertices.push_back(corner);
  }
  void AddTriangle(uint32_t a, uint32_t b, uint32_t c) { _mesh.AddTriangle(a, b, c); }
  // Going round it.
  void AddQuad(uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
    _mesh.AddTriangle(a, b, c);
    _mesh.AddTriangle(a, c, d);
  }

  // For what turns and has no parts.
  ModelData Finish() { return {.Mesh = std::move(_mesh), .Turns = true}; }

 private:
  ModelMesh _mesh;
};

}  // namespace engine
