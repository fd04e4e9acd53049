#pragma once

#include "engine/canvas/RectTransform.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/frame/help/MiniGamePause.h"
#include "game/ui/quor/common/UiButton.h"

namespace minigames::frame {

// The button with which a player asks for help.
struct OnboardButtonView final : Component {
  void Fields(engine::Fields& f) override { f("Button", Button); }

  Ref<ui::quor::UiButton> Button;
};

// What they get: the rules of the game, and the way on.
struct OnboardPanelView final : Component {
  void Fields(engine::Fields& f) override { f("ContinueButton", ContinueButton); }

  Ref<ui::quor::UiButton> ContinueButton;
};

// Gives the play screen of an arcade game a help button. While the help is open, the game and its sounds stand still.
class OnboardBoot final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

  // For games that wait with it, which leave `InitOnStart` off.
  void Init();

  bool InitOnStart = true;
  Ref<OnboardButtonView> OnboardButton;
  Ref<OnboardPanelView> OnboardPanel;
  // Where both are put.
  Ref<RectTransform> UIRoot;
  // Of the play screen, hidden while the help is open.
  std::vector<Ref<SceneObject>> VisibleObjects;
  Ref<MiniGamePause> Pause;
};

}  // namespace minigames::frame
