#pragma once

#include "game/core/graph/State.h"

namespace legacy {

class MainMenuUI;

// The first state of a town that the player can see. It warns of a version that is about to expire, once a day.
class AppExpiredState final : public core::graph::State {
 public:
  void OnEnter() override;
};

// Tells of the region whose padlock was tapped. One that is open from now on brings a fresh town with it.
class MainToMapLocked final : public core::graph::State {
 public:
  void OnEnter() override;
};

// Lets the main menu come, and goes on to "main_screen_idle".
class MainScreenShowState final : public core::graph::State {
 public:
  void OnEnter() override;

 private:
  void Init() override;

  Ref<MainMenuUI> _mainUI;
};

// The player is in the town. What comes instead finds it standing still, and the menu leaving.
class MainScreenIdleState final : public core::graph::State {
 public:
  void OnExit() override;

 private:
  void Init() override;

  Ref<MainMenuUI> _mainUI;
};

}  // namespace legacy
