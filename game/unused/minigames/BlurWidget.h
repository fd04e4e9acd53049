#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace engine {
class BlurImage;
}

namespace minigames::frame {

// A pane of frosted glass over what the main camera sees, which goes on moving behind it.
class BlurWidgetView final : public AlphaWidgetView {
 public:
  void Fields(engine::Fields& f) override;
  void PlayShowTween(Callback onComplete) override;

  Ref<engine::BlurImage> BlurImage;
  float BlurStrength = 4;

 private:
  void OnAlphaChanged(float alpha) override;
};

using BlurWidget = SimpleWidget<BlurWidgetView>;

}  // namespace minigames::frame
