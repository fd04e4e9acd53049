#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class CanvasGroup;
class Tween;
}  // namespace engine

namespace town {

// The stage on which rewards are handed over: it only tells them where to stand.
class RewardObtainUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnDisable() override;

  // It is whole again when it is next enabled.
  void FadeOut(std::function<void()> completed);
  // So many points of the screen, in rows that are centred and about equally long.
  std::vector<Vec3> GetCells(int count) const;

 private:
  Ref<RectTransform> _layout;
  Vec2 _cellSize{0, 0};
  int _mostInRow = 3;
  Ref<CanvasGroup> _group;
  float _fadeDuration = 0;
  Ref<Tween> _fade;
};

}  // namespace town
