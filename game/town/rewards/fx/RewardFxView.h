#pragma once

#include "game/core/view/UiComponent.h"
#include "game/ui/quor/animation/TweenEase.h"

namespace engine {
class AttractedParticles;
class CanvasGroup;
class Image;
class Text;
class Tween;
}  // namespace engine

namespace town {

// A reward on its way: first its picture and its amount, then the particles into which the picture bursts.
class RewardFxView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  // Comes, the later the greater the index.
  Ref<Tween> PlayShow(int index);
  // The picture is gone at once; the amount fades.
  Ref<Tween> PlayHide();

  Ref<Image> IconImage;
  Ref<Text> AmountText;
  Ref<AttractedParticles> Particles;
  // Fewer fly for a smaller amount.
  int MostParticles = 8;

 private:
  Ref<CanvasGroup> _origin;
  // Whether it grows from nothing on its way.
  bool _growsIn = false;
  Vec2 _moveStartPosition{0, 0};
  ui::quor::TweenEase _moveEase;
  float _overshoot = UsualOvershoot;
  float _moveDuration = 0, _moveDelay = 0;
  float _liftUpHeight = 0, _fadeDuration = 0;
  Ref<Tween> _tween;
};

}  // namespace town
