#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Ref.h"
#include "engine/math/Vector.h"

namespace minigames::match3earlier {

class GamePiece;

// Why a piece is destroyed.
enum class TypeDestroyPiece {
  None,
  Swap,
  Collapse,
  BoosterCell,
  BoosterRowColumn,
  BoosterSwap,
  BonusBomb,
  BonusRocket,
  BonusRainbowBall,
  BonusAirplane,
  StartDestroy,
  AirplaneCrash,
  BonusRainbowBallAndRainbowBall
};
BOOST_DESCRIBE_ENUM(TypeDestroyPiece, None, Swap, Collapse, BoosterCell, BoosterRowColumn, BoosterSwap, BonusBomb,
                    BonusRocket, BonusRainbowBall, BonusAirplane, StartDestroy, AirplaneCrash,
                    BonusRainbowBallAndRainbowBall)

// How a group of pieces is destroyed. Times are in seconds.
struct PieceDamageData {
  match3earlier::TypeDestroyPiece TypeDestroyPiece = match3earlier::TypeDestroyPiece::None;

  // How long a piece can still be seen.
  float DestroyTime = 0;
  // Until the first is hit, and from one to the next; with an `InitialPiece`, for each cell of the way from there.
  float DestroyDelay = 0, DestroyInterval = 0;
  Ref<GamePiece> InitialPiece;
  float InitialPieceDestroyDelay = 0;

  // What brought the group together: a swap, or a piece that has landed. A bonus comes into the place of one of them.
  Ref<GamePiece> SwappedFirstPiece, SwappedSecondPiece, Collapse;

  // Filled in by `DestroyPieces::Clear`.
  int NumberPiecesDestroyed = 0;
};

}  // namespace minigames::match3earlier
