/*
 * Runs two states that show an info dialogue, one over the list of games and one over the town.
 * The first hands its dialogue to GamesDialogueState, which it calls on entering and leaving, and
 * adds the animation of the content. The second opens its dialogue itself after a short delay, and
 * closing it leads back to the town.
 */
#include "game/legacy/dialogues/DialogueStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/ui/zorvik/screens/dialogue/InfoDialogueScreenUI.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"

namespace legacy {

using core::graph::StateMachine;
using ui::zorvik::InfoDialogueScreenUI;
using ui::zorvik::ZorvikFullscreen;
using ui::zorvik::ZorvikScreen;

COMPONENT(GamesToMatchCompletedDialogueState)
COMPONENT(MainToStartBoostState)

void GamesToMatchCompletedDialogueState::Init() {
  GamesDialogueState::Init();
  _dialogueUI = TheScreen<InfoDialogueScreenUI>();
  SetDialogue(_dialogueUI->GetScreen<ZorvikFullscreen>());
}

void GamesToMatchCompletedDialogueState::OnEnter() {
  constexpr int AllLevelsCompleted = 5;
  // The content, the close action and the snapshot are set before the base class enters; the
  // content's animation is started after it.
  _dialogueUI->LoadContent({AllLevelsCompleted}, "InGame");
  _dialogueUI->SetCloseAction([] { StateMachine::ChangeState("mini_games_screen_idle"); });
  _dialogueUI->Screen()->SnapshotPreset = ZorvikScreen::SnapshotType::OverUI;
  GamesDialogueState::OnEnter();
  _dialogueUI->PlayShowContentAnimation();
}

void GamesToMatchCompletedDialogueState::OnExit() {
  _dialogueUI->PlayHideContentAnimation();
  GamesDialogueState::OnExit();
}

void MainToStartBoostState::OnEnter() {
  constexpr float DialogueDelay = 0.35f;
  constexpr int StartBoost = 4;
  State::OnEnter();
  auto dialogue = TheScreen<InfoDialogueScreenUI>();
  dialogue->LoadContent({StartBoost}, "InGame");
  // Locked before the delay begins, so that nothing can be tapped in the town while the dialogue
  // is yet to come.
  ZorvikScreen::LockInput();
  auto close = [dialogue] { dialogue->Close(&BackToTown); };
  // The dialogue and the close action are captured by value, because OnEnter has long returned
  // when this runs.
  ZorvikScreen::DelayedAction(DialogueDelay, OnBehalfOf(this, [dialogue, close] {
                                dialogue->Open(ZorvikScreen::SnapshotType::OverAllBackToScene, close);
                              }));
}

}  // namespace legacy
