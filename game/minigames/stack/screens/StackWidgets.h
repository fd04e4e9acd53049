#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "engine/text/Text.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"
#include "game/minigames/stack/rules/Score.h"

namespace minigames::frame {
class ScoreView;
class TimerPlate;
}  // namespace minigames::frame

namespace minigames::stack {

namespace StackWidgetId {
inline constexpr auto Score = "Score", PressStart = "PressStart", Boost = "Boost", Sign = "Sign", Done = "Done";
}

class ScoreWidgetView final : public frame::AlphaWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<CanvasGroup> FadeGroup;
  Ref<frame::ScoreView> ScoreView;
  // The points that win the level, on a plate, and a mark as soon as there are that many. Play goes on.
  Ref<SceneObject> Plate;
  Ref<Text> Goal;
  Ref<SceneObject> Mark;

 private:
  void OnAlphaChanged(float alpha) override { FadeGroup->Alpha = alpha; }
};

class ScoreWidget final : public frame::SimpleWidget<ScoreWidgetView> {
 public:
  ScoreWidget(Ref<ScoreWidgetView> view, const Ref<StackScore>& score, const Ref<ReadOnlyProperty<StackLevel>>& level,
              const Ref<ReadOnlyProperty<frame::GameState>>& state);
};

// How to begin: words that slide in, and a finger that shows it.
class PressStartWidgetView final : public frame::WidgetView {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override { Cancel(_tapping); }

  Ref<RectTransform> Text, Finger;
  // The hidden place, then the shown one.
  std::vector<Vec2> TextPositions{{0, 0}, {0, 0}}, FingerPositions{{0, 0}, {0, 0}};

 private:
  Ref<Tween> TweenTo(int pose, float duration) override;
  void PutTo(int pose) override { MoveTo(float(pose)); }
  void MoveTo(float pose);

  float _pose = 0;
  Ref<Tween> _tapping;
};

class BoostWidgetView final : public frame::WidgetView {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override;

  Ref<frame::TimerPlate> Timer;
  float PulseScale = 0.95f;

 private:
  static constexpr float PulseDuration = 0.8f;

  Ref<Tween> TweenTo(int pose, float duration) override;
  void PutTo(int pose) override;

  Ref<Tween> _pulse;
};

class BoostWidget final : public frame::SimpleWidget<BoostWidgetView> {
 public:
  BoostWidget(Ref<BoostWidgetView> view, const Ref<StackScore>& score);
};

}  // namespace minigames::stack
