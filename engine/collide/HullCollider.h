#pragma once

#include "engine/collide/ConvexCollider.h"

namespace engine {

class Model;

// Fits closely around a model, but bridges its dents and cuts its finest corners. Without a model of its own, it takes
// the one that the object's `ModelRenderer` shows when it is first enabled.
class HullCollider final : public ConvexCollider {
 public:
  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override { SetModel(_model); }
  void OnEnable() override;

  void SetModel(Ref<Model> model);

  Convex InWorld() const override;
  std::vector<SolidShape> MakeShapes(Vec3 scale) const override;

 private:
  Ref<Model> _model;
  std::vector<Vec3> _points;
};

}  // namespace engine
