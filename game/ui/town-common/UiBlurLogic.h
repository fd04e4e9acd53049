#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"

namespace engine {
class Image;
class Material;
class Texture;
class Tween;
}  // namespace engine

namespace ui::town {

// Lets what is on the screen run out of focus behind something that is more important: a picture of the screen, shown
// through a blurring material.
//
//     co_await _blur->MakeSnapshot();
//     _blur->GetShowTween();
class UiBlurLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // Without it, no picture is taken any more.
    Ref<Component> Owner;
    // Its main texture is the picture; `_Offset` tells how blurred it is.
    Ref<Material> BlurMaterial;
    Ref<Image> BlurImage;
    float BlurStrength = 0;
    float BlurDuration = 0;
  };

  explicit UiBlurLogic(Ctx ctx);

  // Takes the picture when the frame is complete, and shows it.
  Task<> MakeSnapshot();
  Ref<Tween> GetShowTween() { return BlurTo(_ctx.BlurStrength); }
  Ref<Tween> GetHideTween() { return BlurTo(0); }
  void SetBlur(float strength);
  // Shows what is behind again, at once.
  void ResetToHide();

 private:
  void OnDispose() override;
  Ref<Tween> BlurTo(float strength);

  Ctx _ctx;
  Ref<Texture> _defaultTexture;
  float _defaultBlur;
};

}  // namespace ui::town
