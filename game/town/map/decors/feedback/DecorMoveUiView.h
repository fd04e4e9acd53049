#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class CanvasGroup;
class Graphic;
class Tween;
}  // namespace engine

namespace ui::quor {
class UiSceneConstraint;
}

namespace town::map {

// The marker over a decor that is being pressed. It fills, and pops when the decor comes loose.
class DecorMoveUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override { Reset(); }
  void OnDisable() override { Reset(); }

  const Ref<ui::quor::UiSceneConstraint>& SceneConstraint() const { return _sceneConstraint; }

  void PlayShow(std::function<void()> onComplete = {});
  void PlayCancel(std::function<void()> onComplete = {});

 private:
  void Reset();

  Ref<RectTransform> _rootRect, _arrowRect;
  Ref<Graphic> _filledButtonGraphic;
  Ref<CanvasGroup> _alphaGroup;
  Ref<ui::quor::UiSceneConstraint> _sceneConstraint;
  // Stretches all of the show, so that it can be made as long as a hold is.
  float _sequenceTimeScale = 1;
  float _delayDuration = 0.2f;
  float _showDuration = 0.15f;
  float _riseDuration = 0.65f;
  float _hideDuration = 0.1f;
  Ref<Tween> _tween;
};

}  // namespace town::map
