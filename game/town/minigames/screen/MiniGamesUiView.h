#pragma once

#include "engine/canvas/ListScroller.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}

namespace town::minigames {

// The sheet with the games' cards.
class MiniGamesUiView final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  Ref<ListScroller> Scroller;
  // In the list's place, until it can be shown.
  Ref<SceneObject> Spinner;
};

// A row of that sheet. Its identifier is the id of what it is about.
class MiniGamesScrollerCellView : public ListCellView {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  float GetCellHeight() const;
  // What its button does, if it has one.
  void SetHandler(std::function<void()> handler) { _handler = std::move(handler); }

 protected:
  Ref<ui::quor::UiButton> _button;

 private:
  std::function<void()> _handler;
};

// The card of a game. A template leaves out what its game doesn't have.
class MiniGameCellView : public MiniGamesScrollerCellView {
 public:
  void Fields(engine::Fields& f) override;

  void SetEnergyCost(int cost);
  void SetCurrentLevel(int level);
  // Only its look: the button answers in any case.
  void TogglePlayButtonState(bool hasEnoughEnergy);

 private:
  std::vector<Ref<Text>> _energyCostTexts;
  Ref<Text> _currentLevelText;
  Ref<SceneObject> _playButtonEnabledState, _playButtonDisabledState;
};

class Match3GameCellView final : public MiniGameCellView {
 public:
  void Fields(engine::Fields& f) override;

  void SetBoostersCount(int erasers, int hooks, int brushes);

 private:
  Ref<Text> _erasersCounter, _hooksCounter, _brushesCounter;
};

// That game is played by walking, so it needs a host that counts steps.
class SnailGameCellView final : public MiniGameCellView {
 public:
  void Fields(engine::Fields& f) override;

  void Init(bool canShow, bool isStepsEnabled);

 private:
  Ref<SceneObject> _disabledGameBanner;
};

}  // namespace town::minigames
