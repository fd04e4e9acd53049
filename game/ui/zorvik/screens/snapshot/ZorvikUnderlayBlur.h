#pragma once

#include "game/ui/zorvik/screens/snapshot/ZorvikUnderlayImage.h"

namespace engine {
class BlurImage;
class BlurSource;
}  // namespace engine

namespace ui::zorvik {

// An underlay like frosted glass. What is behind it runs out of focus as the tint comes. As that costs much, the glass
// is painted anew only while something moves.
class ZorvikUnderlayBlur final : public ZorvikUnderlayImage {
 public:
  // What grows with the tint: how far colours run in one go, or the effect as a whole.
  enum class BlurType : uint8_t { Strength, Radius };
  BOOST_DESCRIBE_NESTED_ENUM(BlurType, Strength, Radius)

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  using ZorvikUnderlayImage::Init;
  void Init(const Ref<BlurSource>& blurImageSource);

  void Enable() override;
  void Disable() override;

  // Whether it is painted anew with each frame.
  void SetUpdatable(bool updatable);
  void SetIteration(int iterations);
  void SetRadius(float radius);
  void SetStrength(float strength);
  void SetSpriteBlending(float blending);

 private:
  void OnTransitionUpdate() override;

  Ref<BlurSource> _blurSource;
  Ref<BlurImage> _blurImage;
  float _blurStrength = 4;
  BlurType _blurType = BlurType::Strength;
  bool _updatable = true;
  // How many frames have been drawn since everything came to rest.
  int _updateOffFrame = 0;
  IntVec2 _screenSize{0, 0};
};

}  // namespace ui::zorvik
