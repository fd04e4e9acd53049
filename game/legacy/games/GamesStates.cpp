/*
 * Moves the player between the town, the list of games and its two dialogues. Opening the list
 * pauses the town's time, and closing it lets time run again once the list is hidden. The dialogue
 * states share one scheme: entering covers the list, the counters and the close button, and
 * leaving uncovers them after the dialogue's own animation. The subclasses only supply the
 * dialogue and what must happen before or after it.
 */
#include "game/legacy/games/GamesStates.h"

#include "game/core/graph/StateMachine.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/games/GameDialogues.h"
#include "game/legacy/games/GamesScreenUI.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/GlintraElement.h"
#include "game/legacy/menus/MainMenuUI.h"
#include "game/legacy/menus/ResourcesField.h"
#include "game/ui/zorvik/screens/fullscreen/ZorvikFullscreen.h"
#include "game/ui/zorvik/screens/widgets/CloseButton.h"

namespace legacy {

COMPONENT(MainToGamesState)
COMPONENT(GamesToMainState)
COMPONENT(GamesToPlayGameState)
COMPONENT(GamesToNoEnergyState)

using core::TimeScaler;
using core::graph::StateMachine;
using ui::zorvik::CloseButtonUI;
using ui::zorvik::ZorvikFullscreen;
using ui::zorvik::ZorvikScreen;
using enum MSElementType;

void GamesState::Init() {
  _mainUI = TheScreen<MainMenuUI>();
  _gamesUI = TheScreen<GamesScreenUI>();
  _gamesScreen = _gamesUI->GetScreen<ZorvikFullscreen>();
}

void MainToGamesState::OnEnter() {
  State::OnEnter();
  The<TimeScaler>().Pause();
  // After a game the town is new and the menu hasn't been reduced yet, so everything is marked for
  // hiding and only the two counters are shown.
  if (_gamesUI->Logic()->Context().IsLoadingFromMiniGame->Value()) {
    _mainUI->ElementsToHide = All;
    _mainUI->PlayShowAnimation(Resources | Glintra);
  }
  GamesScreen()->SendToBack(&_mainUI->GetTransform());
  GamesScreen()->PlayShowAnimation({}, OnBehalfOf(this, [this] { GamesScreen()->SettleIn("mini_games_screen_idle"); }));

  auto close = TheScreen<CloseButtonUI>();
  close->SendToFront();
  // Set on each entry, so that the cross closes the list and not whatever it was last used for.
  close->SetCloseAction(OnBehalfOf(this, [this] { GamesScreen()->OnClose(); }));
  close->ToCross(true);
  close->Show();

  auto resources = _mainUI->GetElement<ResourcesField>(Resources);
  resources->SetFitMode(FitMode::RoundEdge);
  resources->Load();
}

void GamesToMainState::OnEnter() {
  State::OnEnter();
  GamesScreen()->PlayHideAnimation({}, [] { The<TimeScaler>().Play(); });
  TheScreen<CloseButtonUI>()->Hide();
  StateMachine::ChangeState("main_screen_show");
}

void GamesDialogueState::OnEnter() {
  State::OnEnter();
  _dialogue->SendToFront();
  _dialogue->PlayShowAnimation({}, &ZorvikScreen::UnlockInput);
  // Has its counterpart in OnExit. Whatever is switched off here must be switched on there, or it
  // stays gone after the dialogue.
  SetUncovered(false);
}

void GamesDialogueState::OnExit() {
  State::OnExit();
  // The list comes back only in the callback of the hiding, so it isn't live while the dialogue
  // still moves away.
  _dialogue->PlayHideAnimation({}, OnBehalfOf(this, [this] {
                                 SetUncovered(true);
                                 ZorvikScreen::UnlockInput();
                               }));
}

void GamesDialogueState::SetUncovered(bool isUncovered) {
  auto plaque = _mainUI->GetElement<GlintraElement>(Glintra);
  auto resources = _mainUI->GetElement<ResourcesField>(Resources);
  auto close = TheScreen<CloseButtonUI>();
  if (isUncovered) {
    // Parts are enabled before they are loaded or shown, and in the other branch the plaque is
    // hidden before it is disabled.
    GamesScreen()->Enable();
    resources->Enable();
    resources->Load();
    plaque->Enable();
    plaque->ShowImmediately();
    close->Show(true);
  } else {
    GamesScreen()->Disable();
    resources->Disable();
    plaque->HideImmediately();
    plaque->Disable();
    close->Hide(true);
  }
}

void GamesToPlayGameState::Init() {
  GamesState::Init();
  _playUI = TheScreen<PlayGameDialogueUI>();
  SetDialogue(_playUI->GetScreen<ZorvikFullscreen>());
}

void GamesToPlayGameState::OnEnter() {
  // Comes first so that the price of the tapped card is in the text before the dialogue begins to
  // show.
  _playUI->Init(_gamesUI->Logic());
  GamesDialogueState::OnEnter();
}

void GamesToNoEnergyState::Init() {
  GamesState::Init();
  SetDialogue(TheScreen<NoEnergyDialogueUI>()->GetScreen<ZorvikFullscreen>());
}

// Some energy may have come back meanwhile.
void GamesToNoEnergyState::OnExit() {
  // Nothing waits for this load, hence the empty callback. It requests cards, boosters and energy
  // again and passes through Open, which rebuilds the rows.
  _gamesUI->Load({});
  GamesDialogueState::OnExit();
}

}  // namespace legacy
