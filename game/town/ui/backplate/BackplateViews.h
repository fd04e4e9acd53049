#pragma once

#include "engine/canvas/RawImage.h"
#include "game/town/ui/widgets/GraphicFade.h"

namespace town {

// The still picture of the town behind a screen.
class BackplateUiView final : public UiComponent {
 public:
  Ref<RawImage> Image;
  Ref<GraphicFade> Animation;

  void Fields(engine::Fields& f) override;
};

// The veil that dims what is behind a screen or a popup.
class BackgroundUiView final : public UiComponent {
 public:
  Ref<GraphicFade> Animation;

  void Fields(engine::Fields& f) override;
};

}  // namespace town
