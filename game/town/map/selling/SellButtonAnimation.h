#pragma once

#include "game/core/animation/Keys.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
class Tween;
}  // namespace engine

namespace town::map {

// The bin on the item card, which opens with the question whether to sell. Key 0 is closed, key 1 open.
class SellButtonAnimation final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  void PlayOpen() { Play(1); }
  void PlayClose() { Play(0); }
  void ResetToClose();

 private:
  void Play(int key);

  Ref<RectTransform> _topRect, _bottomRect;
  Ref<Image> _topImage, _bottomImage;
  Ref<Vector3Keys> _topRotateKeys, _bottomRotateKeys;
  Ref<ColorKeys> _colorKeys;
  float _duration = 0;
  Ref<Tween> _tween;
};

}  // namespace town::map
