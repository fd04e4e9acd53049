/*
 * Keeps one button for each booster type and fades the hint that belongs to it. Buttons are made
 * on first request and then reused from the cache, which the second ShowInHand walks to restyle
 * them all at once.
 */
#include "game/minigames/match3/boosters/BoosterPanelUiView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"

namespace match3 {

COMPONENT(BoosterPanelUiView)

void BoosterPanelUiView::Fields(engine::Fields& f) {
  SlidingPanel::Fields(f);
  f("ButtonTemplate", ButtonTemplate);
  f("Buttons", Buttons);
  f("Hints", Hints);
  f("Interval", Interval);
  f("HintDuration", HintDuration);
}

Ref<BoosterUiButtonView> BoosterPanelUiView::AddOrGetButton(BoosterType type) {
  // A reference to the map's own slot, so that the assignment below also stores the new button.
  auto& button = _buttonsCache[type];
  if (!button && ButtonTemplate) button = Instantiate(ButtonTemplate, Buttons.Get());
  return button;
}

void BoosterPanelUiView::ShowInHand(BoosterType type, bool isInHand) {
  AddOrGetButton(type)->PlayScaleAnimation(isInHand);
  ShowHint(type, isInHand);
}

void BoosterPanelUiView::ShowInHand(std::optional<BoosterType> type) {
  for (auto& [one, button] : _buttonsCache) {
    button->PlayScaleAnimation(one == type, type.has_value());
    ShowHint(one, one == type);
  }
}

void BoosterPanelUiView::ShowHint(BoosterType type, bool isShown) {
  if (!Hints.contains(type)) return;
  // A fade still under way would pull the same alpha the other way.
  KillTweens(Hints.at(type).Get());
  FadeTo(Hints.at(type), isShown ? 1 : 0, HintDuration);
}

}  // namespace match3
