#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Curve.h"
#include "engine/math/Vector.h"
#include "engine/scene/SceneObject.h"

namespace match3 {

class AcidFxView;
class BackgroundPiece;
class BackgroundTile;
class BombFxView;
class CarpetFxView;
class CubeArrowView;
class CubeFxView;
class RewardChipFx;
class RocketFxView;
class SelectorView;
class StuccoFxView;
class SuperBombFxView;
class TapeFxView;

// How the board looks and how fast things go on it. Times are seconds unless they are whole numbers, which are
// milliseconds.
class ViewConfig final : public Object {
 public:
  void Fields(engine::Fields& f);

  Vec2 CellSize{1, 1};
  // What stays in view beside the board, in cells, and the share of the screen's height that the panels leave to both.
  // On a wide screen they are beside it.
  float BoardPadding = 0.25f;
  float BoardHeightShare = 1, WideBoardHeightShare = 1;
  Ref<match3::BackgroundPiece> BackgroundPiece;
  Ref<match3::BackgroundTile> BackgroundTile;
  Ref<SelectorView> SelectionFrame;

  float SwapTime = 0.2f;
  Curve SwapCurve;

  // A fall by one cell takes `FallTime`, divided by the multiplier, whose end is reached after `MaxFallIndex` cells.
  float FallTime = 0;
  Curve FallSpeedMultiplier, FallingCurve;
  int SpawnFallIndex = 1, MaxFallIndex = 3;
  Curve LandEase;
  float LandBounceHigh = 0, LandBounceDuration = 0;
  float SpawnDelay = 0.2f;

  // From a match until its chips shrink away.
  float AfterComboDelay = 0.1f;
  Curve ScaleEase;
  Vec3 ScaleTo{0, 0, 0};
  float ScaleDuration = 0;
  float FxLifeTime = 3;

  // The hint.
  float TimeBeforePredict = 3;
  float PredictDuration = 0.25f, PredictScaleIn = 1.2f, PredictScaleOut = 1.15f;

  Ref<RocketFxView> HorRocketDestroyFx, VertRocketDestroyFx;
  int RocketLineDestroyDelay = 0, TimeBetweenRocketDeleteChip = 0;

  Ref<BombFxView> BombDestroyFx;
  Ref<SuperBombFxView> SuperBombDestroyFx;
  int BombDestroyDelay = 0, SuperBombDestroyDelay = 800;

  Ref<CubeFxView> CubeFx;
  Ref<CubeArrowView> CubeArrowDestroyFx;
  // Until the first arrow or ring, between two of them, from an arrow to its effect, and from a ring to its effect.
  int TimeBeforeCubeStartDeleteChips = 0, TimeBetweenCubeDeleteChip = 0;
  int TimeBeforeCubeDeleteChip = 0, TimeBeforeSuperCubeReplaceChip = 0;
  // From the last arrow until the cube is gone.
  int CubeFinishFactor = 0;

  Ref<SceneObject> WebDestroyFx;
  Ref<TapeFxView> TapeFx;
  Ref<AcidFxView> AcidFx;
  Ref<CarpetFxView> CarpetFx;
  Ref<StuccoFxView> StuccoFx;

  // A chip on its way to its goal, and the least and the greatest factor of the time that takes.
  Ref<RewardChipFx> ChipFx;
  Vec2 FxSpeedRange{1, 1};
};

}  // namespace match3
