#pragma once

#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
}

namespace tools {

// Lays one rectangle over another that has a different parent, and shows the places that this takes.
class TestRT final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  Ref<RectTransform> _rt1, _rt2;
  Vec3 _anchoredPosition1{0, 0, 0}, _anchoredPosition2{0, 0, 0}, _anchoredPosition2Centered{0, 0, 0};
};

}  // namespace tools
