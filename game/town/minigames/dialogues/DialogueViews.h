/*
 * Holds what the minigames' dialogues find on their cards: buttons, texts and the settings of the
 * animation. The base of the dialogues reads the animation's settings once, as it is made, so a
 * later change to them doesn't reach it. The views decide nothing themselves and leave the clicks
 * to the dialogues.
 */
#pragma once

#include "engine/math/Curve.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class BaseTargets;
class UiButton;
}  // namespace ui::quor

namespace town::minigames {

// A card over the minigames' screen, with a way back.
class MiniGameDialogueView : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  std::vector<Ref<ui::quor::BaseTargets>> AnimationTargets;
  // Serves for showing and hiding alike, so the two differ just by their curves.
  float AnimationDuration = 0;
  Curve ShowCurve, HideCurve;
  Ref<ui::quor::UiButton> BackButton;
};

class NoEnergyDialogueView final : public MiniGameDialogueView {};

class Match3LevelsCompletedDialogueView final : public MiniGameDialogueView {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ui::quor::UiButton> ConfirmButton;
};

class PlayMiniGameDialogueView final : public MiniGameDialogueView {
 public:
  void Fields(engine::Fields& f) override;

  void SetPlayEnergyCost(int cost);
  void SetHardMarkerVisible(bool isVisible, int additionalCoins);

  Ref<ui::quor::UiButton> PlayButton;

 private:
  Ref<Text> _energyCostText, _additionalCoinsText;
  Ref<SceneObject> _hardLevelMarker;
};

}  // namespace town::minigames
