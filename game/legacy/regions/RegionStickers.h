#pragma once

#include "engine/math/Curve.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class RectTransform;
}
namespace ui::zorvik {
class EulerRotationTargets;
}

namespace legacy {

// Shows the sticker of a region.
class RegionStickerSimpleUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Or none.
  void SetStickerTemplate(const Ref<SceneObject>& sticker);

 private:
  Ref<RectTransform> _regionStickerMountPoint;
  Ref<SceneObject> _template;
};

// The same as a card, which turns over to the next sticker. It can carry a counter.
class RegionStickerAnimatedUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  // Answers whether it turns now. During a turn it only remembers which sticker is to come after that.
  bool SetStickerTemplate(const Ref<SceneObject>& sticker);

  // One that it had before goes to the card's back, and with that at the next turn.
  void SetCounter(const Ref<UiComponent>& counter);
  const Ref<UiComponent>& Counter() const { return _counter; }

 private:
  bool StartChangeTemplate();

  Ref<ui::zorvik::EulerRotationTargets> _rootRotation;
  Ref<RectTransform> _oldStickerMountPoint, _oldCounterMountPoint, _newStickerMountPoint, _newCounterMountPoint;
  float _animationTime = 0.3f;
  Curve _animationCurve;

  Ref<SceneObject> _currTemplate, _orderedTemplate;
  bool _isOnAnimation = false;
  Ref<UiComponent> _counter;
};

}  // namespace legacy
