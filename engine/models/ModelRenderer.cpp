#include "engine/models/ModelRenderer.h"

#include "engine/draw/Device.h"
#include "engine/frame/Clock.h"
#include "engine/models/ModelBatch.h"
#include "engine/models/ModelMaterials.h"
#include "engine/models/ModelQueue.h"
#include "engine/models/SunShadow.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace engine {

COMPONENT(ModelRenderer)

// Those who have come, moved or changed since the last picture. Tiles are taken from a pool, put below their district
// and placed one step after the other, so only the end of it counts.
class UnsettledModels final : public Module {
 public:
  UnsettledModels() : _preparing(The<Stage>().Preparing().Add([this] { SettleAll(); })) {}
  // The listener holds a bare `this`, so it must not outlive this object.
  ~UnsettledModels() override { _preparing->Dispose(); }

  std::vector<Ref<ModelRenderer>> Renderers;

 private:
  void SettleAll() {
    for (auto& renderer : Renderers) {
      if (renderer) renderer->Settle();
    }
    Renderers.clear();
  }

  Ref<Listening> _preparing;
};

namespace {

// Parts that move may reach a little beyond where they rest.
constexpr float RoomToMove = 1.15f;
// The ball around what is wider is often seen when the thing itself is not. If it has parts that move, only the ground
// is sure to keep to its box.
constexpr float WideModel = 4, WideGround = 16;

// The search starts at the object itself and passes over batches that aren't running, so one
// further up may still be found.
ModelBatch* BatchAbove(const Transform& transform) {
  for (auto* above = &transform; above; above = above->Parent()) {
    auto batch = above->Owner().GetComponent<ModelBatch>();
    if (batch && batch->IsRunning()) return batch.Get();
  }
  return nullptr;
}

}  // namespace

ModelRenderer::ModelRenderer() : Renderer(The<ModelMaterials>().Toy) {}

void ModelRenderer::Fields(engine::Fields& f) {
  Renderer::Fields(f);
  f("Model", _model);
  f("HasAttachments", HasAttachments);
}

void ModelRenderer::OnFieldsSet() {
  Renderer::OnFieldsSet();
  SetModel(_model);
}

void ModelRenderer::SetModel(Ref<Model> model) {
  _model = std::move(model);
  MakeParts();
  Unsettle();
}

void ModelRenderer::MakeParts() {
  _parts.clear();
  if (!_model) return;
  auto& parts = _model->Data().Parts;
  for (auto& part : parts) {
    Transform& parent = part.Parent ? *_parts[part.Parent - 1] : GetTransform();
    Ref<Transform> place = parent.Find(part.Name);
    if (!place) {
      auto object = New<SceneObject>(part.Name);
      object->GetTransform().SetParent(&parent, Transform::Keep::LocalPlace);
      place = &object->GetTransform();
    }
    // Pivots are given in the model's space, but a child's position is relative to its parent.
    // With pivots of {0, 1, 0} for a body and {0, 2, 0} for the head on it, the head goes to {0,
    // 1, 0}.
    place->SetLocalPosition(part.Pivot - (part.Parent ? parts[part.Parent - 1].Pivot : Vec3(0)));
    _parts.push_back(place);
  }
}

void ModelRenderer::OnEnable() {
  GetTransform().Add(*this);
  Unsettle();
  // `Unsettle` leaves out what can't join a batch, so that has to be shown here. The rest waits
  // for `Settle`.
  if (!_isUnsettled) The<Stage>().Show(*this);
}

void ModelRenderer::OnDisable() {
  GetTransform().Remove(*this);
  LeaveBatch();
  Renderer::OnDisable();
}

void ModelRenderer::Unsettle() {
  // Only still models can join a batch, but one that has just been given moving parts must still
  // get out of its old one.
  if (!IsRunning() || !(IsStill() || _batch)) return;
  // The flag keeps a renderer from being listed twice, however often it moves before the next
  // picture.
  if (!std::exchange(_isUnsettled, true)) The<UnsettledModels>().Renderers.emplace_back(this);
}

void ModelRenderer::Settle() {
  _isUnsettled = false;
  if (!IsRunning()) return;
  LeaveBatch();
  // Asking for the place is also what has `OnMoved` called the next time.
  GetTransform().LocalToWorld();
  auto* batch = IsStill() && HasUsualLook() ? BatchAbove(GetTransform()) : nullptr;
  if (!batch) return The<Stage>().Show(*this);
  The<Stage>().Hide(*this);
  batch->Take(*this);
}

void ModelRenderer::LeaveBatch() {
  if (_batch) _batch->Release(*this);
}

bool ModelRenderer::HasUsualLook() const { return SharedMaterial() == The<ModelMaterials>().Toy && !OwnValues(); }

// What was drawn in frame 10 still counts as watched in frame 11. In a batch, `AddTo` isn't what
// draws it, so the frame number says nothing there.
bool ModelRenderer::IsWatched() const {
  return !Device::Current() || _batch || _watchedInFrame + 1 >= The<Clock>().FrameCount();
}

std::span<const Mat4> ModelRenderer::FindJoints(Joints& room) const {
  room[0] = GetTransform().LocalToWorld();
  for (size_t i = 0; i < _parts.size(); ++i) {
    bool isThere = _parts[i] && (_parts[i]->Owner().IsActiveInScene() || !Owner().IsActiveInScene());
    // A zero matrix draws all corners of a missing part into one point, so nothing of it shows.
    // When the whole model is inactive its parts are too, which tells nothing about them, so they
    // stay.
    Mat4& joint = room[i + 1] = isThere ? _parts[i]->LocalToWorld() : Mat4(0);
    // Corners are stored where they rest in the model, so the pivot has to be taken off before the
    // part's own place applies. With a pivot of {0, 2, 0}, a corner at height 2.5 ends up 0.5
    // above the part.
    joint[3] = joint * Vec4(-_model->Data().Parts[i].Pivot, 1);
  }
  return std::span(room).first(_parts.size() + 1);
}

bool ModelRenderer::ThrowShadow(RenderQueue& queue, Vec3 middle, float radius) const {
  auto sun = SunShadow::Current();
  if (!sun || !sun->Reaches(middle, radius)) return false;
  Joints room;
  auto& models = ModelQueue::For(queue);
  models.AddShadow(_model->BuffersAt(models.DetailOfShadows()), FindJoints(room));
  return true;
}

void ModelRenderer::AddTo(RenderQueue& queue) {
  if (!_model || _model->Reach().IsEmpty()) return;
  const Model& model = *_model;
  const Mat4& place = GetTransform().LocalToWorld();
  Vec3 middle = place * Vec4(model.Reach().Center(), 1);
  // The longest axis counts, so that the balls below are never too small: axes of length 1, 2 and
  // 1 give 2.
  float scale =
      std::sqrt(std::max({glm::dot(place[0], place[0]), glm::dot(place[1], place[1]), glm::dot(place[2], place[2])}));
  // What is out of the picture may still throw a shadow into it.
  bool throwsShadow = CastsShadow && ThrowShadow(queue, middle, glm::length(model.Bounds().Size()) / 2 * scale);
  if (!queue.CanShow(middle, glm::length(model.Reach().Size()) / 2 * scale * (_parts.empty() ? 1 : RoomToMove))) return;
  float wide = _parts.empty() ? WideModel : WideGround;
  if (model.Reach().Size().x > wide && !queue.CanShow(model.Reach().Transformed(place))) return;

  auto& models = ModelQueue::For(queue);
  if (CastsShadow) model.AddGroundLight(place, models.FlatPieces(), throwsShadow);
  float size = queue.ShareOfHeight(middle) * scale;
  ModelDetail detail = models.DetailAt(size);
  bool isTiny = models.IsTinyAt(size);
  if (HasUsualLook()) {
    bool mayStandIn = models.HasStandInsAt(size, !_parts.empty()) && (isTiny || !HasAttachments);
    if (mayStandIn && model.HasStandInAt(place)) return model.AddStandIn(place, models.FlatPieces());
    if (isTiny && model.HasCoarseMesh()) return models.AddSmall(model.CoarseMesh(), place);
  }

  _watchedInFrame = The<Clock>().FrameCount();
  Joints room;
  auto joints = FindJoints(room);
  auto& buffers = model.BuffersAt(detail);
  auto sun = SunShadow::Current();
  bool isInSun = sun && sun->Covers(model.Bounds().Transformed(place));
  models.Add({&buffers, buffers.Whole(), SharedMaterial().Get(), OwnValues(), isInSun}, joints);
  model.AddCards(joints, models.FlatPieces());
}

}  // namespace engine
