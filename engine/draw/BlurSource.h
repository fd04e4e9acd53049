#pragma once

#include "engine/draw/RenderFeature.h"
#include "engine/scene/Component.h"

namespace engine {

class Material;

// Keeps a blurred copy of what the camera on its object sees, for what is to look like frosted glass before it.
class BlurSource final : public Component {
 public:
  struct Settings {
    // How far colours run with the first iteration, in pixels of a screen of the usual height. At 0 the copy is sharp.
    float Radius = 4;
    int Iterations = 2;

    // The same as a measure of the whole effect.
    float Strength() const { return Radius * float(Iterations); }
    void SetStrength(float strength) { Radius = strength / float(std::max(1, Iterations)); }

    void Fields(engine::Fields& f);
  };

  BlurSource();
  ~BlurSource() override;

  Settings Blur;
  // How often the copy is made anew, in times a second: with every picture at infinity, and not at all at 0.
  float MaximumUpdateRate = std::numeric_limits<float>::infinity();

  const Ref<RenderTexture>& Picture() const { return _picture; }

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  class Feature;
  class Pass;

  bool IsDue() const;
  void Update(const RenderTexture& seen);

  Ref<Feature> _feature;
  Ref<Material> _material;
  Ref<RenderTexture> _picture, _between;
  double _lastUpdate = -std::numeric_limits<double>::infinity();
};

}  // namespace engine
