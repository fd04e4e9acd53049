#pragma once

#include "game/legacy/games/GamesStates.h"

namespace ui::zorvik {
class InfoDialogueScreenUI;
}

namespace legacy {

// Says that all levels of match-three are won, over the list of games.
class GamesToMatchCompletedDialogueState final : public GamesDialogueState {
 public:
  void OnEnter() override;
  void OnExit() override;

 private:
  void Init() override;

  Ref<ui::zorvik::InfoDialogueScreenUI> _dialogueUI;
};

// Says what a newcomer begins with, over the town.
class MainToStartBoostState final : public core::graph::State {
 public:
  void OnEnter() override;
};

}  // namespace legacy
