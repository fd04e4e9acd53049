/*
 * Binds the views of the minigame sheet to their named scene fields and writes values into them.
 * Each card class adds its own fields to those of its base, and the entity that owns the sheet
 * pushes in the numbers, the states and a click handler.
 */
#include "game/town/minigames/screen/MiniGamesUiView.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::minigames {

COMPONENT(MiniGamesUiView)
COMPONENT(MiniGamesScrollerCellView)
COMPONENT(MiniGameCellView)
COMPONENT(Match3GameCellView)
COMPONENT(SnailGameCellView)

void MiniGamesUiView::Fields(engine::Fields& f) {
  f("Scroller", Scroller);
  f("Spinner", Spinner);
}

void MiniGamesScrollerCellView::Fields(engine::Fields& f) {
  // The base's fields come along only through this call, and the same holds for the classes below.
  ListCellView::Fields(f);
  f("Button", _button);
}

void MiniGamesScrollerCellView::OnAwake() {
  // The handler is looked up on each click, so `SetHandler` can replace it at any time without
  // subscribing again. An empty one makes the tap do nothing.
  if (_button) AddTo(this, _button->Clicked().Subscribe([this] { TryInvoke(_handler); }));
}

float MiniGamesScrollerCellView::GetCellHeight() const { return RectOf(*this).Size().y; }

void MiniGameCellView::Fields(engine::Fields& f) {
  MiniGamesScrollerCellView::Fields(f);
  f("EnergyCostTexts", _energyCostTexts);
  f("CurrentLevelText", _currentLevelText);
  f("PlayButtonEnabledState", _playButtonEnabledState);
  f("PlayButtonDisabledState", _playButtonDisabledState);
}

void MiniGameCellView::SetEnergyCost(int cost) {
  for (auto& text : _energyCostTexts) text->SetText(std::to_string(cost));
}

void MiniGameCellView::SetCurrentLevel(int level) {
  if (_currentLevelText) _currentLevelText->SetText(Localize("{@ui_minigames_level}").With(level));
}

void MiniGameCellView::TogglePlayButtonState(bool hasEnoughEnergy) {
  // Either object may be missing from a template; those present show opposite states.
  if (_playButtonEnabledState) _playButtonEnabledState->SetActive(hasEnoughEnergy);
  if (_playButtonDisabledState) _playButtonDisabledState->SetActive(!hasEnoughEnergy);
}

void Match3GameCellView::Fields(engine::Fields& f) {
  MiniGameCellView::Fields(f);
  f("ErasersCounter", _erasersCounter);
  f("HooksCounter", _hooksCounter);
  f("BrushesCounter", _brushesCounter);
}

void Match3GameCellView::SetBoostersCount(int erasers, int hooks, int brushes) {
  // A match-three template must have all three counters, which are used unchecked.
  _erasersCounter->SetText(std::to_string(erasers));
  _hooksCounter->SetText(std::to_string(hooks));
  _brushesCounter->SetText(std::to_string(brushes));
}

void SnailGameCellView::Fields(engine::Fields& f) {
  MiniGameCellView::Fields(f);
  f("DisabledGameBanner", _disabledGameBanner);
}

void SnailGameCellView::Init(bool canShow, bool isStepsEnabled) {
  _disabledGameBanner->SetActive(!canShow);
  // Replaces the look chosen from the energy cost.
  TogglePlayButtonState(isStepsEnabled);
  // Here the button really stops answering, unlike on the other cards. It must exist in this
  // template.
  _button->SetInteractable(isStepsEnabled);
}

}  // namespace town::minigames
