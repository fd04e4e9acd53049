#pragma once

#include "engine/canvas/Graphic.h"

namespace minigames::racer {

// A grid of dots that fills its rectangle, for whoever draws on it.
class DottedPaper final : public Graphic {
 public:
  void Fields(engine::Fields& f) override;
  void OnPopulateMesh(Geometry& mesh) override;

  float Gap = 32, DotSize = 3;

 protected:
  Ref<Material> UsualMaterial() const override;
};

}  // namespace minigames::racer
