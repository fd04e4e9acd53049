/*
 * Wires the two dialogues over the list of games. The question whether to play builds on the one
 * about lacking energy, and takes its cancel button and that button's way back to the list from
 * there.
 */
#include "game/legacy/games/GameDialogues.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/legacy/games/GamesScreenLogic.h"
#include "game/ui/zorvik/common/UIButton.h"

namespace legacy {

COMPONENT(NoEnergyDialogueUI)
COMPONENT(PlayGameDialogueUI)

void NoEnergyDialogueUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("CancelButton", _cancelButton);
}

void NoEnergyDialogueUI::OnEnable() {
  ZorvikScreenUI::OnEnable();
  AddUntilDisabled(
      _cancelButton->Clicked().Subscribe([] { core::graph::StateMachine::ChangeState("mini_games_screen_idle"); }));
}

void PlayGameDialogueUI::Fields(engine::Fields& f) {
  NoEnergyDialogueUI::Fields(f);
  f("StartButton", _startButton);
  f("Price", _price);
}

void PlayGameDialogueUI::OnEnable() {
  NoEnergyDialogueUI::OnEnable();
  // The card is read at the tap, not kept here. Init must have run by then, and the logic must
  // hold a card, as HandleGameCardClicked sees to before it asks.
  AddUntilDisabled(_startButton->Clicked().Subscribe([this] { _games->OpenMiniGame(*_games->Data()); }));
}

void PlayGameDialogueUI::Init(Ref<GamesScreenLogic> games) {
  _games = std::move(games);
  _price->SetText(Localize("{@ui_minigames_spend1}").With(_games->Data()->StartActionPoints));
}

}  // namespace legacy
