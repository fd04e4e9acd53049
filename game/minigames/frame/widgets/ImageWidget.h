#pragma once

#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace engine {
class Graphic;
}

namespace minigames::frame {

class ImageWidgetView final : public AlphaWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<Graphic> Image;

 private:
  void OnAlphaChanged(float alpha) override;
};

// Something that is only to be seen, such as the tint behind a dialogue.
using ImageWidget = SimpleWidget<ImageWidgetView>;

}  // namespace minigames::frame
