#pragma once

#include "engine/canvas/Graphic.h"

namespace engine {

class BlurSource;

// Looks like frosted glass: shows what a camera sees behind it, blurred and tinted.
class BlurImage final : public Graphic {
 public:
  BlurImage();

  float CornerRadius = 0;

  const Ref<BlurSource>& Source() const { return _source; }
  void SetSource(Ref<BlurSource> source);

  // How much of its own colour covers what is behind: from 0, none, to 1, all.
  float Blending() const { return _blending; }
  void SetBlending(float blending);

  void Fields(engine::Fields& f) override;
  void OnFieldsSet() override;
  void OnPopulateMesh(Geometry& mesh) override;

 protected:
  Ref<Material> UsualMaterial() const override { return _glass; }

 private:
  Ref<BlurSource> _source;
  float _blending = 0;
  Ref<Material> _glass;
};

}  // namespace engine
