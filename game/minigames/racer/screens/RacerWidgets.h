#pragma once

#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"
#include "game/minigames/racer/Race.h"
#include "game/minigames/racer/screens/Drawing.h"
#include "game/minigames/racer/screens/WheelExample.h"

namespace minigames::frame {
class ProgressBar;
}

namespace minigames::racer {

namespace CabboWidgetId {
inline constexpr auto LevelProgressBar = "LevelProgressBar", DrawToStart = "DrawToStart", DrawCanvas = "DrawCanvas";
}

class DrawCanvasWidgetView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  void ShowExample(std::optional<Sketch> sketch);

  Ref<racer::Drawing> Drawing;
  Ref<WheelExample> Example;
};

// The sheet at the bottom of the screen. One can draw once it is there, and it shows what to draw to whoever is stuck.
class DrawCanvasWidget final : public frame::SimpleWidget<DrawCanvasWidgetView> {
 public:
  DrawCanvasWidget(Ref<DrawCanvasWidgetView> view, const Ref<Command<std::vector<Vec2>>>& drawComplete,
                   const Ref<ReadOnlyProperty<frame::GameState>>& gameState,
                   const Ref<ReadOnlyProperty<std::optional<Sketch>>>& advice);

  void Show(Callback onComplete) override;
  void Hide(Callback onComplete) override;
};

// Both cars on their way to the finish.
class RaceProgressWidgetView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  void SetProgress(const RideProgress& progress);

  Ref<frame::ProgressBar> ProgressBar;
  Ref<RectTransform> Player, Bot;
};

class RaceProgressWidget final : public frame::SimpleWidget<RaceProgressWidgetView> {
 public:
  RaceProgressWidget(Ref<RaceProgressWidgetView> view, const Ref<ReadOnlyProperty<RideProgress>>& progress);
};

class DrawToStartWidgetView final : public frame::AlphaWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<CanvasGroup> FadeGroup;
  Ref<WheelExample> Example;

 private:
  void OnAlphaChanged(float alpha) override { FadeGroup->Alpha = alpha; }
};

// Shows how to begin, and with which wheel.
class DrawToStartWidget final : public frame::SimpleWidget<DrawToStartWidgetView> {
 public:
  DrawToStartWidget(Ref<DrawToStartWidgetView> view, const Ref<ReadOnlyProperty<std::optional<Sketch>>>& advice);
};

}  // namespace minigames::racer
