#pragma once

#include "engine/scene/Component.h"

namespace engine {

// Shows what is below its object only where the object's own graphic is: inside a picture of any shape, or the part of
// it that is filled.
class Mask final : public Component {
 public:
  // Whether the graphic itself is seen as well.
  bool ShowsGraphic = true;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace engine
