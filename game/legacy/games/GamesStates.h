#pragma once

#include "game/core/graph/State.h"

namespace ui::zorvik {
class ZorvikFullscreen;
}

namespace legacy {

class GamesScreenUI;
class MainMenuUI;
class PlayGameDialogueUI;

// What all states around the list of games work with.
class GamesState : public core::graph::State {
 protected:
  void Init() override;
  const Ref<ui::zorvik::ZorvikFullscreen>& GamesScreen() const { return _gamesScreen; }

  Ref<MainMenuUI> _mainUI;
  Ref<GamesScreenUI> _gamesUI;

 private:
  Ref<ui::zorvik::ZorvikFullscreen> _gamesScreen;
};

// Opens the list, below the counters of the main menu, and goes on to "mini_games_screen_idle".
class MainToGamesState final : public GamesState {
 public:
  void OnEnter() override;
};

// Closes it.
class GamesToMainState final : public GamesState {
 public:
  void OnEnter() override;
};

// A dialogue over the list, of which there is only a picture meanwhile.
class GamesDialogueState : public GamesState {
 public:
  void OnEnter() override;
  void OnExit() override;

 protected:
  void SetDialogue(Ref<ui::zorvik::ZorvikFullscreen> dialogue) { _dialogue = std::move(dialogue); }

 private:
  void SetUncovered(bool isUncovered);

  Ref<ui::zorvik::ZorvikFullscreen> _dialogue;
};

class GamesToPlayGameState final : public GamesDialogueState {
 public:
  void OnEnter() override;

 private:
  void Init() override;

  Ref<PlayGameDialogueUI> _playUI;
};

class GamesToNoEnergyState final : public GamesDialogueState {
 public:
  void OnExit() override;

 private:
  void Init() override;
};

}  // namespace legacy
