#pragma once

#include "engine/draw/Material.h"
#include "engine/draw/RenderQueue.h"
#include "engine/draw/RenderTexture.h"
#include "engine/models/MeshBuffers.h"
#include "engine/models/ModelDetail.h"
#include "engine/models/Quads.h"
#include "engine/models/SunShadow.h"

namespace engine {

enum class ProgramKind;
struct MaterialMask;

// Collects the models of one picture and draws them in few steps.
//
// First all shadows and lamps go into a small picture of their own, in which the darkest shadow counts; the ground
// looks it up. Then come the meshes, all copies of one in one step, and at last the cards.
class ModelQueue final : public Module, public ISolids {
 public:
  struct Item {
    const MeshBuffers* Mesh;
    MeshBuffers::Range Range;
    const Material* Surface;
    const PropertyValues* Overrides = nullptr;
    // Whether there may be shadows on it while there is a `SunShadow`. To look for them is most of what a pixel costs.
    bool IsInSun = true;
  };

  // The one for the picture that this queue is collecting.
  static ModelQueue& For(RenderQueue& queue);

  ModelQueue();

  // Of what is worth drawing where one unit takes up such a share of the picture's height.
  ModelDetail DetailAt(float size) const;
  // Whether figures and vehicles are no more than a few dots there.
  bool IsTinyAt(float size) const;
  ModelDetail DetailOfShadows() const { return _showsLess ? ModelDetail::Reduced : ModelDetail::Full; }
  // Whether stand-ins do for models there. They show only the side that the town's camera sees, and don't move.
  bool HasStandInsAt(float size, bool isMoving = false) const;

  // `joints` are the places of the model and of each of its parts. What the item points to must stay until it is drawn.
  void Add(const Item& item, std::span<const Mat4> joints);
  // Lets something throw a shadow, while there is a `SunShadow`.
  void AddShadow(const MeshBuffers& mesh, std::span<const Mat4> joints);
  // For a mesh so small that copying it is quicker than a step of its own.
  void AddSmall(const ModelMesh& mesh, const Mat4& place) { AppendMesh(_small, mesh, place); }
  Quads& FlatPieces() { return _quads; }

  int Prepare(const RenderQueue& queue, IntVec2 size) override;
  int Draw(const RenderQueue& queue) override;

 private:
  struct Entry : Item {
    ProgramKind Kind;
    int Turn;
    int FirstRow, JointCount;
  };

  void Begin(const RenderQueue& queue);
  Entry MakeEntry(const Item& item, ProgramKind kind, std::span<const Mat4> joints);
  int DrawShadows();
  int DrawMeshes(const Mat4& worldToPicture, std::span<const Entry> entries);
  void DrawCopies(const Mat4& worldToPicture, std::span<const Entry> copies);
  void UseMask(const MaterialMask& mask) const;
  int DrawCards(const RenderQueue& queue);
  int DrawQuads(const RenderQueue& queue, QuadKind kind, const Material& material);

  std::vector<Entry> _entries, _shadows;
  Ref<SunShadow> _sun;
  std::vector<Vec4> _rows, _stageValues;
  ModelMesh _small;
  MeshBuffers _smallBuffers;
  Quads _quads;
  QuadBuffers _quadBuffers;
  // One for each size of picture that was drawn lately.
  std::vector<Ref<RenderTexture>> _groundLights;
  PropertyValues _values;
  bool _seesUsualSide = false, _prefersStandIns = false, _isSparing = false, _showsLess = false, _isSnowy = false;
  bool _skipsEmptyHalves = false;
};

}  // namespace engine
