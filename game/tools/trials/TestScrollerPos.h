#pragma once

#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
class ScrollRect;
}  // namespace engine

namespace tools {

// Scrolls a list to one of the things in it, and tells the log from where and to where.
class TestScrollerPos final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

 private:
  bool _scrollTo = false;
  Ref<ScrollRect> _scroller;
  Ref<RectTransform> _target;
};

}  // namespace tools
