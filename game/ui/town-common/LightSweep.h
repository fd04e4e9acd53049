#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Material;
}

namespace ui::town {

// Lets the light of the image beside it cross that image again and again.
class LightSweep final : public UiComponent {
 public:
  void OnStart() override;
  void OnUpdate() override;

 private:
  Ref<Material> _light;
  Vec4 _ramp{0, 0, 0, 0};
};

}  // namespace ui::town
