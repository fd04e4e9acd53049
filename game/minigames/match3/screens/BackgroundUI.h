#pragma once

#include "engine/canvas/Image.h"
#include "engine/math/Vector.h"
#include "engine/scene/Component.h"

namespace match3 {

// The picture behind the board. Where chips don't fall downwards, it is another one.
class BackgroundUI final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void Init(IntVec2 gravity);

  Ref<Image> BackgroundImage;
  Ref<Sprite> DefaultBackground, GravityBackground;
};

}  // namespace match3
