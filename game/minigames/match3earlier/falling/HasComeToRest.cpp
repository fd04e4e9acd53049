/*
 * Says yes when nothing is in flight, no bonus is active, the board is static and Falling has been
 * quiet for over 0.3 s.
 */
#include "game/minigames/match3earlier/falling/HasComeToRest.h"

namespace minigames::match3earlier {

bool HasComeToRest(const Board& board, const Falling& falling, const LevelChannels& channels) {
  constexpr float Rest = 0.3f;
  bool isInAir = channels.PiecesInFlight->Value() > 0 || channels.AirplanesInFlight->Value() > 0;
  return !isInAir && falling.ElapsedTime() > Rest && board.IsStatic() && !board.HasActiveBonus();
}

}  // namespace minigames::match3earlier
