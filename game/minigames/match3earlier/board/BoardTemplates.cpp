/*
 * Gives the templates of the board, and the three parts of a blocker join, the names by which a
 * `Fields` visitor reaches them. The strings stand apart from the C++ names, so renaming a member
 * doesn't rename its field.
 */
#include "game/minigames/match3earlier/board/BoardTemplates.h"

#include "engine/scene/Register.h"

namespace minigames::match3earlier {

RECORD(BoardTemplates)

void BlockerJoin::Fields(engine::Fields& f) {
  f("Side", Side);
  f("Corner", Corner);
  f("Nook", Nook);
}

void BoardTemplates::Fields(engine::Fields& f) {
  f("Pieces", Pieces);
  f("Blockers", Blockers);
  f("Joins", Joins);
  f("BlockerEffects", BlockerEffects);
  f("Burst", Burst);
  f("RowRocketEffect", RowRocketEffect);
  f("ColumnRocketEffect", ColumnRocketEffect);
  f("BombEffect", BombEffect);
  f("SwapEffect", SwapEffect);
  f("SwapTargetEffect", SwapTargetEffect);
  f("RainbowBallEffect", RainbowBallEffect);
  f("ArrowEffect", ArrowEffect);
  f("TargetMarker", TargetMarker);
  f("AirplaneEffect", AirplaneEffect);
  f("BackgroundPiece", BackgroundPiece);
  f("BackgroundTile", BackgroundTile);
  f("PortalIn", PortalIn);
  f("PortalOut", PortalOut);
  // Must hold at least one colour before `ColorOfPortal` is asked, since that takes the number
  // modulo the size of this list.
  f("PortalColors", PortalColors);
  f("RewardChip", RewardChip);
  f("Boosters", Boosters);
  f("MoveGuide", MoveGuide);
  f("TapGuide", TapGuide);
  f("BrushStroke", BrushStroke);
  f("BrushPaint", BrushPaint);
}

}  // namespace minigames::match3earlier
