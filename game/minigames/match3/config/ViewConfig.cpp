/*
 * Hands the look and the timing of the board to the engine's field visitor, each member with a key
 * of its own. The keys are plain strings, so renaming a member does not rename its key. A member
 * that is not listed in `Fields` is not seen by the visitor.
 */
#include "game/minigames/match3/config/ViewConfig.h"

#include "engine/scene/Register.h"

namespace match3 {

RECORD(ViewConfig)

void ViewConfig::Fields(engine::Fields& f) {
  f("CellSize", CellSize);
  f("BoardPadding", BoardPadding);
  f("BoardHeightShare", BoardHeightShare);
  f("WideBoardHeightShare", WideBoardHeightShare);
  f("BackgroundPiece", BackgroundPiece);
  f("BackgroundTile", BackgroundTile);
  f("SelectionFrame", SelectionFrame);
  f("SwapTime", SwapTime);
  f("SwapCurve", SwapCurve);
  f("FallTime", FallTime);
  f("FallSpeedMultiplier", FallSpeedMultiplier);
  f("FallingCurve", FallingCurve);
  f("SpawnFallIndex", SpawnFallIndex);
  f("MaxFallIndex", MaxFallIndex);
  f("LandEase", LandEase);
  f("LandBounceHigh", LandBounceHigh);
  f("LandBounceDuration", LandBounceDuration);
  f("SpawnDelay", SpawnDelay);
  f("AfterComboDelay", AfterComboDelay);
  f("ScaleEase", ScaleEase);
  // The default is zero on all axes, so a chip shrinks to nothing.
  f("ScaleTo", ScaleTo);
  f("ScaleDuration", ScaleDuration);
  f("FxLifeTime", FxLifeTime);
  f("TimeBeforePredict", TimeBeforePredict);
  f("PredictDuration", PredictDuration);
  f("PredictScaleIn", PredictScaleIn);
  f("PredictScaleOut", PredictScaleOut);
  f("HorRocketDestroyFx", HorRocketDestroyFx);
  f("VertRocketDestroyFx", VertRocketDestroyFx);
  // From here on the delays are whole milliseconds: a tenth of a second is 100 here, but 0.1 in
  // `SpawnDelay`.
  f("RocketLineDestroyDelay", RocketLineDestroyDelay);
  f("TimeBetweenRocketDeleteChip", TimeBetweenRocketDeleteChip);
  f("BombDestroyFx", BombDestroyFx);
  f("SuperBombDestroyFx", SuperBombDestroyFx);
  f("BombDestroyDelay", BombDestroyDelay);
  f("SuperBombDestroyDelay", SuperBombDestroyDelay);
  f("CubeFx", CubeFx);
  f("CubeArrowDestroyFx", CubeArrowDestroyFx);
  f("TimeBeforeCubeStartDeleteChips", TimeBeforeCubeStartDeleteChips);
  f("TimeBetweenCubeDeleteChip", TimeBetweenCubeDeleteChip);
  f("TimeBeforeCubeDeleteChip", TimeBeforeCubeDeleteChip);
  f("TimeBeforeSuperCubeReplaceChip", TimeBeforeSuperCubeReplaceChip);
  f("CubeFinishFactor", CubeFinishFactor);
  f("WebDestroyFx", WebDestroyFx);
  f("TapeFx", TapeFx);
  // One effect serves both growth and cure; `InfectionSystem` tells it which by a flag.
  f("AcidFx", AcidFx);
  f("CarpetFx", CarpetFx);
  f("StuccoFx", StuccoFx);
  f("ChipFx", ChipFx);
  // X is the lower bound and Y the upper one; the default of 1 and 1 leaves no spread.
  f("FxSpeedRange", FxSpeedRange);
}

}  // namespace match3
