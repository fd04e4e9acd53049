/*
 * Reports a full board to listeners, haptics, analytics and sound together, and changes nothing on
 * the board itself.
 */
#include "game/minigames/merge/actions/GameAction.h"

namespace minigames::merge {

void GameAction::NoteBoardIsFull() const {
  _channels.BoardIsFull->ExecuteEach();
  Play(HapticCue::BoardIsFull);
  _game.Analytics->SendBorderFull();
  Play(MergeSound::NoFreeGridCell);
}

}  // namespace minigames::merge
