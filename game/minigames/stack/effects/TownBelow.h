#pragma once

#include "engine/canvas/Layout.h"
#include "engine/canvas/RawImage.h"
#include "game/core/view/UiComponent.h"

namespace minigames::stack {

// The town behind the tower, which gets smaller as that grows.
class TownBelow final : public UiComponent, public ISizeListener {
 public:
  void Fields(engine::Fields& f) override { f("Image", Image); }
  void OnEnable() override { OnSizeChanged(); }
  void OnStart() override;
  void OnUpdate() override;
  void OnSizeChanged() override;

  Ref<RawImage> Image;
};

}  // namespace minigames::stack
