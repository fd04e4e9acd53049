#pragma once

#include "engine/draw/Renderer.h"
#include "engine/models/Model.h"
#include "engine/scene/Transform.h"

namespace engine {

class ModelBatch;

// Shows a toy model. Each of the model's parts follows a child object of its name, which is made if the template has
// none: turn that, and the wheel turns; deactivate it, and the part is gone.
//
// A model without parts that doesn't turn and has no look of its own is left to the nearest `ModelBatch` above it.
class ModelRenderer final : public Renderer, private IFollower {
 public:
  ModelRenderer();

  // Something is fixed to it that its stand-in would hide, such as a poster. So it has none until all is tiny.
  bool HasAttachments = false;

  const Ref<Model>& GetModel() const { return _model; }
  void SetModel(Ref<Model> model);
  // Where the model and each of its parts are now, as what carries their corners from rest into the world.
  using Joints = std::array<Mat4, ModelData::MostParts + 1>;
  std::span<const Mat4> FindJoints(Joints& room) const;

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override;
  void OnEnable() override;
  void OnDisable() override;
  Bounds LocalBounds() const override { return _model ? _model->Bounds() : Bounds(); }
  bool IsWatched() const override;

 private:
  friend class ModelBatch;
  friend class UnsettledModels;

  void AddTo(RenderQueue& queue) override;
  bool ThrowShadow(RenderQueue& queue, Vec3 middle, float radius) const;
  void OnLookChanged() override { Unsettle(); }
  void OnMoved() override { Unsettle(); }

  void MakeParts();
  bool HasUsualLook() const;
  bool IsStill() const { return _model && _parts.empty() && !_model->Data().Turns; }
  // Whether it belongs to a batch, and to which, is found out again before the next picture.
  void Unsettle();
  void Settle();
  void LeaveBatch();

  Ref<Model> _model;
  std::vector<Ref<Transform>> _parts;
  ModelBatch* _batch = nullptr;
  size_t _placeInBatch = 0;
  bool _isUnsettled = false;
  int _watchedInFrame = std::numeric_limits<int>::min();
};

}  // namespace engine
