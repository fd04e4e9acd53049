#pragma once

#include "engine/draw/Picture.h"
#include "engine/math/Bounds.h"

namespace engine {

// A corner of a model. The sun is added when it is drawn, from the normal, so that a model may turn; what is baked into
// the tint is how its own parts shade it.
struct ModelVertex {
  Vec3 Position{0, 0, 0};  // in the model, with all parts at rest
  glm::i8vec3 Normal{0, 127, 0};
  uint8_t Part = 0;  // 0 for the model itself, 1 for the first of its `Parts`
  glm::u8vec3 Tint{255, 255, 255};
  uint8_t Ground = 0;  // 255 where people walk (paving, lawn, a plinth's top): shadows and lamps' light fall there
  ByteColor Glow{0, 0, 0, 0};  // its colour at night, and how much that takes the place of the tint

  void SetNormal(Vec3 direction) { Normal = glm::i8vec3(glm::round(direction * 127.0f)); }
  bool operator==(const ModelVertex&) const = default;
};

// Triangles that are seen from one side only.
struct ModelMesh {
  std::vector<ModelVertex> Vertices;
  std::vector<uint32_t> Indices;

  // In any order: it is seen from where the normals of its corners point. One without an area is left out.
  void AddTriangle(uint32_t a, uint32_t b, uint32_t c);

  bool operator==(const ModelMesh&) const = default;
};

// A piece that moves by itself: a wheel, a leg. In a scene it is a child object of this name, unturned at its pivot.
struct ModelPart {
  std::string Name;
  uint8_t Parent = 0;   // counted as in a vertex; it comes earlier in the list
  Vec3 Pivot{0, 0, 0};  // in the model

  bool operator==(const ModelPart&) const = default;
};

// A picture of the art package that stands upright and faces the viewer: a tree, a sign. It throws a shadow by itself.
struct ModelCard {
  std::string Sprite;
  Vec3 Foot{0, 0, 0};
  float Width = 1;
  uint8_t Part = 0;
  ByteColor Tint{255, 255, 255, 255};

  bool operator==(const ModelCard&) const = default;
};

// A pool of light on the ground at night.
struct ModelLamp {
  Vec3 Center{0, 0, 0};
  float Radius = 1.6f;
  ByteColor Tint{255, 200, 110, 255};

  bool operator==(const ModelLamp&) const = default;
};

// What a model darkens of the ground. Where shadows meet, the darkest counts.
struct ModelShadow {
  // All of one size are drawn together.
  static constexpr int UsualSize = 128;

  Rect Area;  // x and z in the model; there is no shadow when it has no size
  float Height = 0;
  // Its opacity is how much of the shadows' colour covers the ground; rows go along z. Without one it is a soft blot
  // that falls away from the sun however the model turns.
  engine::Picture Picture;

  bool operator==(const ModelShadow&) const = default;
};

// The model as the town's camera sees it, which is drawn in its place far away and on the low quality tier. It is made
// by `MakeStandIn` (StandIn.h). What turns has none, and neither has the ground.
struct ModelStandIn {
  Rect Area;  // to the right of the model's origin and above it, as seen
  engine::Picture Picture;

  bool operator==(const ModelStandIn&) const = default;
};

// A toy model as the workshop makes it and a file `KEY.model` holds it.
struct ModelData {
  static constexpr int MostParts = 31;

  ModelMesh Mesh;
  // The same with fewer triangles: as round as a screen shows it that has one pixel for each point. Many models have
  // none.
  ModelMesh PlainMesh;
  // It goes about, like a person or a car. Far away, a coarse copy of its mesh is drawn.
  bool Turns = false;
  std::vector<ModelPart> Parts;
  std::vector<ModelCard> Cards;
  std::vector<ModelLamp> Lamps;
  ModelShadow Shadow;
  ModelStandIn StandIn;

  std::string Encode() const;
  // Throws `ModelError` for anything but a whole and sound model.
  static ModelData Decode(std::string_view file);

  bool operator==(const ModelData&) const = default;
};

// A file that was to be a model is none, or is broken.
class ModelError : public BadData {
 public:
  using BadData::BadData;
};

}  // namespace engine
