#pragma once

#include "engine/canvas/Canvas.h"
#include "engine/streams/SerialDisposable.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class BlurImage;
class BlurSource;
}  // namespace engine

namespace minigames::frame {

class BackplateView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<engine::Canvas> Canvas;
  Ref<BlurImage> TintImage;
};

// Lets what the camera sees run out of focus behind the interface. It is blurred anew only while that changes.
class BackplateEntity final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<frame::BackplateView> BackplateView;
    Ref<engine::BlurSource> BlurSource;
    // From 0, sharp, to 1.
    Ref<ReadOnlyProperty<float>> BlurBlend;
    Ref<ReadOnlyProperty<bool>> Enabled;
  };

  explicit BackplateEntity(Ctx ctx);

 private:
  static constexpr int BlurIterationCount = 2;
  static constexpr float BlurStrength = 4;

  void OnDispose() override;
  void Refresh();

  Ctx _ctx;
  Ref<SerialDisposable> _rest = AddTo(this, New<SerialDisposable>());
};

}  // namespace minigames::frame
