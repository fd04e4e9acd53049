#pragma once

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Color.h"
#include "engine/scene/SceneObject.h"

namespace match3 {

class AirplaneFxView;
class BoosterFx;
class DestroyFxView;
class HookFx;
class GuideView;
class SimpleBubble;
class NutFxView;
class PortalView;

// The tuning and the looks of bonuses, obstacles and boosters. Times are seconds unless they are whole numbers, which
// are milliseconds; distances are cells.

struct AirplaneConfig {
  // How far the target may move from the end of the path before that is laid anew.
  float ReCalculatePathDistance = 1;
  // Both are squared distances.
  float ReachTargetThreshold = 0.04f;
  float ReachPointThreshold = 0.3f;
  // How far the middle of the path leaves the straight line, and how long its handles are.
  float AsideDistance = 1.5f;
  float Leverage = 1.2f;
  int InterpolationSteps = 10;
  // The widest wobble, in degrees.
  float AddDestinySpreadAngle = 8;
  float MoveSpeed = 10;
  float AngleSpeed = 700;
  Ref<AirplaneFxView> FxTemplate;
  float StartDelayTime = 0.3f;
  int FxReleaseDelay = 500;

  void Fields(engine::Fields& f);
};

struct ShuffleConfig {
  float ShuffleTime = 0.4f;
  // How many chips take off in one frame.
  int OnMoveChips = 3;
  // They fly so far past their cell, and settle back.
  float EndMoveOffset = 0.2f;
  float EndOffsetDuration = 0.12f;

  void Fields(engine::Fields& f);
};

// Stucco, tape or web: a template for each number of layers.
struct LayeredConfig {
  std::vector<Ref<SceneObject>> LvlTemplates;

  void Fields(engine::Fields& f);
};

struct StoneConfig : LayeredConfig {
  Ref<SceneObject> SideTemplate, StoneFx;

  void Fields(engine::Fields& f);
};

// How long after a match, a cube or a rocket a cover reacts.
struct CoverDelays {
  float CombinationHandleDelaySec = 0, CubeHandleDelaySec = 0, RocketHandleDelaySec = 0;

  void Fields(engine::Fields& f);
};

struct CarpetConfig : CoverDelays {
  Ref<SceneObject> CellFillTemplate, VertFillTemplate, HorFillTemplate, CornerFillTemplate;
  Ref<SceneObject> CornerSmoothTemplateLeftDown, CornerSmoothTemplateRightDown;
  Ref<SceneObject> CornerSmoothTemplateUpRight, CornerSmoothTemplateLeftUp;

  void Fields(engine::Fields& f);
};

struct InfectionConfig : CoverDelays {
  Ref<SceneObject> CellFillTemplate, SideFillTemplate;

  void Fields(engine::Fields& f);
};

struct PortalConfig {
  Ref<PortalView> InPortalTemplate, OutPortalTemplate;

  void Fields(engine::Fields& f);
};

struct NutConfig {
  // By its hit points.
  std::vector<Ref<Sprite>> Visuals;
  Ref<NutFxView> NutDestroyFx;

  void Fields(engine::Fields& f);
};

struct HookConfig {
  Ref<HookFx> FxTemplate;
  // Until it has hold of a chip, and follows a swipe.
  float GrabTime = 0.2f;

  void Fields(engine::Fields& f);
};

// The eraser or the brush.
struct BoosterConfig {
  Ref<BoosterFx> FxTemplate;

  void Fields(engine::Fields& f);
};

struct BrushConfig : BoosterConfig {
  float TimeBetweenAxis = 0, TimeBetweenDestroyChips = 0;
  // On each cell that its wave reaches.
  Ref<DestroyFxView> StrokeFx;
  Color PaintColor;

  void Fields(engine::Fields& f);
};

struct UIConfig {
  struct Tutorial {
    Ref<match3::SimpleBubble> SimpleBubble;
    Ref<GuideView> MoveSelector, TapSelector;

    void Fields(engine::Fields& f);
  };

  Tutorial TutorialScreen;
  // Has a `Text` in it.
  Ref<SceneObject> CellDebugText;

  void Fields(engine::Fields& f);
};

}  // namespace match3
