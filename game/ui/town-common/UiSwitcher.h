#pragma once

#include "game/core/animation/Keys.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Graphic;
class Tween;
}  // namespace engine

namespace ui::town {

// Shows whether something is on or off.
class UiSwitcher final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  void SetValue(bool isOn);
  // From wherever it is.
  void PlayValue(bool isOn);
  bool IsPlaying() const;

 private:
  Ref<Graphic> _enabledBackground;
  Ref<RectTransform> _handleRect;
  // Off, then on.
  Ref<Vector2Keys> _handlePositionKeys;
  float _switchDuration = 0;
  Ref<Tween> _tween;
};

}  // namespace ui::town
