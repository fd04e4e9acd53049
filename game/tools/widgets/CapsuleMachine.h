#pragma once

#include "engine/math/Color.h"
#include "game/core/view/UiComponent.h"

namespace core {
class CanvasMesh;
}
namespace engine {
class Mesh;
class Sprite;
}  // namespace engine
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// Opens a capsule at each click and puts something else into it.
class CapsuleMachine final : public UiComponent {
 public:
  struct Prize {
    Ref<engine::Mesh> Mesh;
    Ref<engine::Sprite> Sprite;
    engine::Color Color;

    void Fields(engine::Fields& f);
  };

  std::vector<Prize> Prizes;
  Ref<CanvasMesh> Content;
  Ref<RectTransform> Lid;
  Ref<ui::quor::UiButton> Button;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  void Open();
  void ShowNext();

  size_t _next = 0;
};

}  // namespace tools::widgets
