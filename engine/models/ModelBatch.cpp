/*
 * Joins the models that were handed to it into meshes in world space, sorted into 4 by 4 patches.
 * A change of members only marks the reach and the baked meshes as outdated; `AddTo` does the work
 * later. It measures, picks a detail by the size on screen, bakes that variant if it is outdated
 * or gone from the card, and queues the patches in view. Members are plain pointers, and each one
 * stores its own place in the list, so the two must agree.
 */
#include "engine/models/ModelBatch.h"

#include "engine/models/ModelMaterials.h"
#include "engine/models/ModelQueue.h"
#include "engine/models/ModelRenderer.h"
#include "engine/models/ToyLook.h"
#include "engine/scene/ForEachBelow.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(ModelBatch)

namespace {

Bounds ReachOf(const ModelRenderer& member) {
  return member.GetModel()->Reach().Transformed(member.GetTransform().LocalToWorld());
}

void ForEachModelBelow(const Transform& top, const std::function<void(ModelRenderer&)>& act) {
  ForEachBelow(top, [&](SceneObject& object) {
    if (auto renderer = object.GetComponent<ModelRenderer>()) act(*renderer);
  });
}

}  // namespace

ModelBatch::ModelBatch() : Renderer(The<ModelMaterials>().Toy) {}

void ModelBatch::OnEnable() {
  Renderer::OnEnable();
  ForEachModelBelow(GetTransform(), [](ModelRenderer& renderer) { renderer.Unsettle(); });
}

void ModelBatch::OnDisable() {
  Renderer::OnDisable();
  while (!_members.empty()) {
    _members.back()->Unsettle();
    Release(*_members.back());
  }
}

void ModelBatch::Take(ModelRenderer& member) {
  member._batch = this;
  member._placeInBatch = _members.size();
  _members.push_back(&member);
  MarkChanged();
}

// The last member fills the gap, so no other has to move: releasing place 1 of 4 puts the one from
// place 3 there. The member must be in this batch.
void ModelBatch::Release(ModelRenderer& member) {
  _members.back()->_placeInBatch = member._placeInBatch;
  _members[member._placeInBatch] = _members.back();
  _members.pop_back();
  member._batch = nullptr;
  MarkChanged();
}

void ModelBatch::MarkChanged() {
  _reach.reset();
  for (auto& [whole, withStandIns] : _baked) whole.IsUpToDate = withStandIns.IsUpToDate = false;
}

void ModelBatch::Measure() {
  _reach.emplace();
  for (auto* member : _members) _reach->Add(ReachOf(*member));
}

// Needs `_reach` to be measured. A middle at half the width falls in column 2 (0.5 * 4), one at
// the far edge in column 3 because of the cap. The floor under the size keeps a flat batch from a
// division by zero.
int ModelBatch::PatchOf(const ModelRenderer& member) const {
  Vec3 middle = member.GetTransform().ToWorld(member.GetModel()->Reach().Center());
  Vec3 share = (middle - _reach->Min) / glm::max(_reach->Size(), 0.001f);
  auto step = [](float part) { return part > 0 ? int(std::min(part * PatchesAcross, PatchesAcross - 1.0f)) : 0; };
  return step(share.z) * PatchesAcross + step(share.x);
}

void ModelBatch::Bake(Baked& baked, ModelDetail detail, bool hasStandIns) const {
  std::vector<std::pair<int, const ModelRenderer*>> members;
  for (auto* member : _members) members.emplace_back(PatchOf(*member), member);
  // Sorting by patch puts each patch's indices in one unbroken stretch, which its `Range` relies
  // on. The ids make the order within a patch independent of the shuffling in `Release`.
  std::ranges::sort(members, {}, [](auto& member) { return std::pair(member.first, member.second->InstanceId()); });

  for (auto& patch : baked.Patches) {
    patch.Reach = {};
    patch.Range = {};
    patch.FlatPieces.Clear();
  }
  ModelMesh mesh;
  for (auto [index, member] : members) {
    Patch& patch = baked.Patches[index];
    const Model& model = *member->GetModel();
    const Mat4& place = member->GetTransform().LocalToWorld();
    patch.Reach.Add(ReachOf(*member));
    if (member->CastsShadow) model.AddGroundLight(place, patch.FlatPieces);
    if (hasStandIns && model.HasStandInAt(place)) {
      model.AddStandIn(place, patch.FlatPieces);
      continue;
    }
    model.AddCards({&place, 1}, patch.FlatPieces);
    if (patch.Range.Count == 0) patch.Range.First = int(mesh.Indices.size());
    AppendMesh(mesh, model.MeshAt(detail), place);
    patch.Range.Count = int(mesh.Indices.size()) - patch.Range.First;
  }
  baked.Mesh.Fill(mesh);
  baked.IsUpToDate = true;
}

void ModelBatch::AddTo(RenderQueue& queue) {
  if (!_reach) Measure();
  if (!queue.CanShow(*_reach)) return;
  auto& models = ModelQueue::For(queue);
  float size = queue.ShareOfHeight(_reach->Center());
  bool isFar = models.HasStandInsAt(size);
  // Other views than the town's are for a picture now and then, which isn't worth a mesh of its own.
  ModelDetail detail = isFar ? models.DetailAt(size) : ModelDetail::Full;
  Baked& baked = _baked[size_t(detail)][isFar];
  if (!baked.IsUpToDate || !baked.Mesh.IsOnCard()) Bake(baked, detail, isFar);

  // Patches that follow each other are one step. Far away there is so little in them that gaps are not worth one.
  MeshBuffers::Range run;
  auto finishRun = [&] {
    models.Add({&baked.Mesh, std::exchange(run, {}), SharedMaterial().Get(), OwnValues()}, std::array{Mat4(1)});
  };
  for (auto& patch : baked.Patches) {
    if (!queue.CanShow(patch.Reach)) continue;
    models.FlatPieces().Append(patch.FlatPieces);
    if (patch.Range.Count == 0) continue;
    // With ranges 0 to 300 and 600 to 900 in view and the one between them hidden, near by they
    // are two steps. Far away one run from 0 to 900 draws the hidden one too.
    if (!isFar && patch.Range.First != run.First + run.Count) finishRun();
    if (run.Count == 0) run.First = patch.Range.First;
    run.Count = patch.Range.First + patch.Range.Count - run.First;
  }
  finishRun();
}

}  // namespace engine
