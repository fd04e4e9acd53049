#pragma once

#include "engine/scene/Component.h"
#include "engine/tweens/Tween.h"

namespace engine {
class CardRenderer;
}

namespace town::scenery {

// Makes a card feel like a rubber toy: it gives way under a finger and hops when it is let go.
class Rubber final : public Component {
 public:
  float HopHeight = 0.45f;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnDisable() override;

  void Press();
  void Release();
  void Hop();

 private:
  // Flat below 0 and tall above it, with as much rubber as ever.
  float Stretch() const { return _stretch; }
  void SetStretch(float stretch);
  Ref<Tween> StretchTo(float stretch, float duration);
  void Play(Ref<Tween> tween);

  Ref<CardRenderer> _card;
  Vec3 _scale{1, 1, 1};
  float _stretch = 0;
  Ref<Tween> _tween;
};

}  // namespace town::scenery
