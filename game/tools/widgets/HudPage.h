#pragma once

#include "engine/math/Curve.h"
#include "game/core/view/UiComponent.h"

namespace ui::quor {
class BaseTargets;
class UiButton;
}  // namespace ui::quor
namespace ui::town {
class FadeAnimation;
class GroupShowHideAnimation;
class SimpleShowHideAnimation;
class UiClickCatcher;
class WidgetShowHideAnimationLogic;
}  // namespace ui::town

namespace tools::widgets {

// What lies over the town leaves when the town is touched, and comes back the next time. One of its buttons opens a
// dialogue.
class HudPage final : public UiComponent {
 public:
  Ref<ui::town::UiClickCatcher> Town;
  std::vector<Ref<ui::town::SimpleShowHideAnimation>> Panels;
  Ref<ui::town::GroupShowHideAnimation> Hint;

  Ref<ui::quor::UiButton> Open;
  std::vector<Ref<ui::quor::UiButton>> Close;
  Ref<ui::town::FadeAnimation> Veil;
  Ref<SceneObject> Dialogue;
  std::vector<Ref<ui::quor::BaseTargets>> DialogueTargets;
  Curve ShowCurve;
  float Duration = 0.35f;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void ShowHud(bool isShown);
  void ShowDialogue();
  void HideDialogue();

  bool _isShown = false;
  // The dialogue.
  bool _isOpen = false;
  Ref<ui::town::WidgetShowHideAnimationLogic> _dialogue;
};

}  // namespace tools::widgets
