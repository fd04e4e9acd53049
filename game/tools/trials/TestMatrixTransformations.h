#pragma once

#include "engine/scene/Component.h"

namespace tools {

// Keeps a marker where another one would be if its frame, an origin and three axes, were turned into a second frame.
// Only the directions of the axes count, not where the frames lie.
class TestMatrixTransformations final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  // At least four each.
  std::vector<Ref<Transform>> _systemTransformsFrom, _systemTransformsTo;
  Ref<Transform> _markerFrom, _markerTo;
  bool _canExecute = false;
};

}  // namespace tools
