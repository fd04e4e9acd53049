#pragma once

#include "engine/draw/Renderer.h"
#include "engine/models/MeshBuffers.h"
#include "engine/models/ModelDetail.h"
#include "engine/models/Quads.h"

namespace engine {

class ModelRenderer;

// Draws the still models below its object as one, with its own material and on its own layer: the tiles and props of a
// district. They stay objects that come, go and move as they like; each such change has the batch made anew before it
// is next seen, and all other frames don't look at them at all.
class ModelBatch final : public Renderer {
 public:
  ModelBatch();

  int MemberCount() const { return int(_members.size()); }

  void OnEnable() override;
  void OnDisable() override;
  // Empty: the members tell their own.
  Bounds LocalBounds() const override { return {}; }

 private:
  friend class ModelRenderer;

  // Members that lie close together, so that those which are out of sight can be left out.
  struct Patch {
    Bounds Reach;
    MeshBuffers::Range Range;
    Quads FlatPieces;
  };

  static constexpr int PatchesAcross = 4;

  // All members in the world, at one level of detail, and with their stand-ins or without.
  struct Baked {
    bool IsUpToDate = false;
    MeshBuffers Mesh;
    std::array<Patch, PatchesAcross * PatchesAcross> Patches;
  };

  void Take(ModelRenderer& member);
  void Release(ModelRenderer& member);
  void MarkChanged();

  void AddTo(RenderQueue& queue) override;
  void Measure();
  int PatchOf(const ModelRenderer& member) const;
  void Bake(Baked& baked, ModelDetail detail, bool hasStandIns) const;

  std::vector<ModelRenderer*> _members;
  std::optional<Bounds> _reach;
  std::array<std::array<Baked, 2>, ModelDetailCount> _baked;
};

}  // namespace engine
