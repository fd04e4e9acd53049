#pragma once

#include "engine/draw/Sprite.h"
#include "engine/models/MeshBuffers.h"
#include "engine/models/ModelDetail.h"

namespace engine {

class Quads;

// A toy model that is ready to be drawn; its key is that of its file without ".model". A `ModelRenderer` shows it.
class Model final : public Object {
 public:
  // Throws when one of its cards has a picture that doesn't exist.
  explicit Model(ModelData data, std::string name = "");

  const std::string& Name() const { return _name; }
  // Without the pictures, which have become textures.
  const ModelData& Data() const { return _data; }
  // Around its mesh and its cards, at rest.
  const engine::Bounds& Bounds() const { return _bounds; }
  // Around all that it changes of a picture, its shadow and the light of its lamps too.
  const engine::Bounds& Reach() const { return _reach; }
  // How a card lies around its foot, as seen.
  Rect AreaOfCard(size_t index) const;

  // The rest is for what draws, while there is a graphics card.
  const ModelMesh& MeshAt(ModelDetail detail) const;
  const MeshBuffers& BuffersAt(ModelDetail detail) const;
  // Only figures, vehicles and the like have one: on what is larger, everybody would see how coarse it is.
  bool HasCoarseMesh() const;
  const ModelMesh& CoarseMesh() const;
  // A stand-in shows one side only, so it is of no use for a model that is turned.
  bool HasStandInAt(const Mat4& place) const;

  // `joints` are the places of the model and of its parts; a part that is missing there is at rest.
  void AddCards(std::span<const Mat4> joints, Quads& quads) const;
  void AddStandIn(const Mat4& place, Quads& quads) const;
  // Its shadows and the pools of its lamps. What turns has no shadow of its own here where models throw theirs.
  void AddGroundLight(const Mat4& place, Quads& quads, bool throwsShadow = false) const;

 private:
  struct Level {
    // None for the whole one.
    std::optional<ModelMesh> Mesh;
    MeshBuffers Buffers;
  };

  void Measure();
  void AddOwnShadow(const Mat4& place, Quads& quads) const;
  void AddCardShadow(size_t index, const Mat4& place, Quads& quads) const;

  std::string _name;
  ModelData _data;
  std::vector<Ref<Sprite>> _sprites;  // of the cards
  Ref<Texture> _shadow, _standIn;
  engine::Bounds _bounds, _reach;
  // The stand-in is folded around the model's nearest corner, so that it hides who walks behind the model and not who
  // walks along its front: a lower and an upper point of its left edge, its fold and its right edge.
  std::array<std::pair<Vec3, Vec2>, 6> _standInCorners;
  mutable std::array<Level, ModelDetailCount> _levels;
  mutable std::optional<ModelMesh> _coarse;
};

}  // namespace engine
