#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "game/minigames/frame/widgets/SimpleWidget.h"

namespace engine {
class Image;
class RectTransform;
class Text;
}  // namespace engine

namespace minigames::hatch {

// One goal: a grey picture, until a pair of it has been collected.
class GoalSlot final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void Close(const std::string& goal);
  // The picture gets its colours.
  void Open();

  Ref<Image> Grey, Colored;
  // What is seen beside it when it is open.
  Ref<SceneObject> Mark;

 private:
  Ref<Tween> _opening;
};

class GoalsWidgetView final : public frame::SimpleWidgetView {
 public:
  void Fields(engine::Fields& f) override;

  // A template, of which as many lie on the plate as a level has had goals. Those that aren't needed are hidden.
  Ref<GoalSlot> SlotTemplate;
  std::vector<Ref<GoalSlot>> Slots;
  Ref<RectTransform> Plate;
  Ref<Text> LevelNumber, Verdict;
  Ref<CanvasGroup> VerdictPlate;
};

// What the level asks for, and how far the player is.
class GoalsWidget final : public frame::SimpleWidget<GoalsWidgetView> {
 public:
  explicit GoalsWidget(Ref<GoalsWidgetView> view) : SimpleWidget(std::move(view)) {}

  void ShowGoals(const std::vector<std::string>& goals, int levelNumber);
  void Open(size_t slot) { _view->Slots.at(slot)->Open(); }
  // The level is over. How it has ended can still be announced.
  void HideGoals();
  // Says for a moment how the level has ended.
  void Announce(const std::string& verdict);
};

}  // namespace minigames::hatch
