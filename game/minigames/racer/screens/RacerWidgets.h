/*
 * Declares the views for the drawing sheet, the race progress and the opening hint, and the
 * widgets that drive the first two. Views hold references that are filled through `Fields`;
 * widgets pass data between their view and the command or properties given to their constructor.
 */
#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "game/minigames/frame/shell/GameState.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"
#include "game/minigames/racer/Race.h"
#include "game/minigames/racer/screens/Drawing.h"

namespace minigames::frame {
class ProgressBar;
}

namespace minigames::racer {

namespace CabboWidgetId {
inline constexpr auto LevelProgressBar = "LevelProgressBar", DrawToStart = "DrawToStart", DrawCanvas = "DrawCanvas",
                      Sign = "Sign";
}

class DrawCanvasWidgetView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  // Has to be set before the widget is made, since its constructor subscribes to it.
  Ref<racer::Drawing> Drawing;
};

// The sheet at the bottom of the screen. One can draw once it is there.
class DrawCanvasWidget final : public frame::SimpleWidget<DrawCanvasWidgetView> {
 public:
  DrawCanvasWidget(Ref<DrawCanvasWidgetView> view, const Ref<Command<std::vector<Vec2>>>& drawComplete,
                   const Ref<ReadOnlyProperty<frame::GameState>>& gameState);

  // Drawing becomes possible when showing is complete, just before `onComplete` runs.
  void Show(Callback onComplete) override;
  void Hide(Callback onComplete) override;
};

// Both cars on their way to the finish.
class RaceProgressWidgetView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  // Takes shares of the way, with 1 at the full width. The bar gets the player's share unclamped,
  // the heads don't.
  void SetProgress(const RideProgress& progress);

  Ref<frame::ProgressBar> ProgressBar;
  // `SetProgress` changes only their x and keeps their height.
  Ref<RectTransform> Player, Bot;
};

class RaceProgressWidget final : public frame::SimpleWidget<RaceProgressWidgetView> {
 public:
  RaceProgressWidget(Ref<RaceProgressWidgetView> view, const Ref<ReadOnlyProperty<RideProgress>>& progress);
};

// Shows how to begin.
class DrawToStartWidgetView final : public frame::AlphaWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<CanvasGroup> FadeGroup;

 private:
  void OnAlphaChanged(float alpha) override { FadeGroup->Alpha = alpha; }
};

}  // namespace minigames::racer
