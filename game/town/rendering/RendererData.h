#pragma once

#include "engine/scene/Component.h"
#include "game/town/rendering/BlurFeature.h"
#include "game/town/rendering/LookupTableFeature.h"

namespace town {

// The effects on the town's picture; either may be missing.
struct RendererData final : Object {
  Ref<LookupTableFeature> LookupTable;
  Ref<BlurFeature> Blur;

  void Fields(engine::Fields& f);
};

// Lets those that are active work on the pictures of the camera on its object.
class CameraEffects final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  class Effects;

  Ref<RendererData> _data;
  Ref<RenderFeature> _effects;
};

}  // namespace town
