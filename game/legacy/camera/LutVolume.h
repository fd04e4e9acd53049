#pragma once

#include "engine/math/Curve.h"
#include "engine/scene/Component.h"

namespace engine {
class Texture;
}
namespace town {
struct RendererData;
}

namespace legacy {

// A look of the region map's picture while it is enabled: how bright each part of a colour becomes, and a fog over all.
class LutVolume final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  Ref<Texture> MakeTable() const;

  // Of the map's camera.
  Ref<town::RendererData> _rendererData;
  float _lutIntensity = 0;
  Curve _red, _green, _blue;
  float _fogIntensity = 0;
  Color _fogColor, _fogNightColor;
};

}  // namespace legacy
