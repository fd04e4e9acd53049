#pragma once

#include "engine/canvas/CanvasGroup.h"
#include "game/minigames/match3/boosters/BoosterUiButtonView.h"
#include "game/minigames/match3/data/BoosterType.h"
#include "game/minigames/match3/views/SlidingPanel.h"

namespace match3 {

// The bar of boosters below the board.
class BoosterPanelUiView final : public SlidingPanel {
 public:
  void Fields(engine::Fields& f) override;

  // A new one comes last. Nothing without a template.
  Ref<BoosterUiButtonView> AddOrGetButton(BoosterType type);
  // Its button stands out, and a line says what it does.
  void ShowInHand(BoosterType type, bool isInHand);
  // The same for the one in hand, if any, while all others step back.
  void ShowInHand(std::optional<BoosterType> type);

  void PlayShowAnimation() { SlideIn(Interval); }
  void PlayHideAnimation() { SlideOut(2 * Duration); }

  Ref<BoosterUiButtonView> ButtonTemplate;
  Ref<Transform> Buttons;
  std::map<BoosterType, Ref<CanvasGroup>> Hints;
  float Interval = 0.25f, HintDuration = 0.15f;

 private:
  void ShowHint(BoosterType type, bool isShown);

  std::map<BoosterType, Ref<BoosterUiButtonView>> _buttonsCache;
};

}  // namespace match3
