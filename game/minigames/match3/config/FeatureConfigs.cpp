/*
 * Ties the tuning values of bonuses, obstacles and boosters to their names in the data. The
 * strings are separate from the members, so renaming a member alone leaves the data names as they
 * were. `Fields` isn't virtual: a derived config hides the one of its base and has to call it, and
 * nested configs are passed on as fields of their own.
 */
#include "game/minigames/match3/config/FeatureConfigs.h"
#include "game/minigames/match3/tutorial/GuideView.h"
#include "game/minigames/match3/tutorial/SimpleBubble.h"

namespace match3 {

void AirplaneConfig::Fields(engine::Fields& f) {
  f("ReCalculatePathDistance", ReCalculatePathDistance);
  // Compared with squared distances, so the default 0.04 means 0.2 of a cell, and 0.3 for the next
  // one about 0.55. To double a reach, multiply its value by four.
  f("ReachTargetThreshold", ReachTargetThreshold);
  f("ReachPointThreshold", ReachPointThreshold);
  f("AsideDistance", AsideDistance);
  f("Leverage", Leverage);
  f("InterpolationSteps", InterpolationSteps);
  f("AddDestinySpreadAngle", AddDestinySpreadAngle);
  f("MoveSpeed", MoveSpeed);
  f("AngleSpeed", AngleSpeed);
  f("FxTemplate", FxTemplate);
  f("StartDelayTime", StartDelayTime);
  // A whole number, so in milliseconds: the default 500 is half a second, while `StartDelayTime`
  // just above counts in seconds.
  f("FxReleaseDelay", FxReleaseDelay);
}

void ShuffleConfig::Fields(engine::Fields& f) {
  f("ShuffleTime", ShuffleTime);
  // Counted per frame, not per second: at the default of 3, sixty chips need twenty frames to take
  // off.
  f("OnMoveChips", OnMoveChips);
  f("EndMoveOffset", EndMoveOffset);
  f("EndOffsetDuration", EndOffsetDuration);
}

void LayeredConfig::Fields(engine::Fields& f) { f("LvlTemplates", LvlTemplates); }

void StoneConfig::Fields(engine::Fields& f) {
  // Without this call `LvlTemplates` would be left out, and a stone would have no templates for
  // its layers.
  LayeredConfig::Fields(f);
  f("SideTemplate", SideTemplate);
  f("StoneFx", StoneFx);
}

void CoverDelays::Fields(engine::Fields& f) {
  f("CombinationHandleDelaySec", CombinationHandleDelaySec);
  f("CubeHandleDelaySec", CubeHandleDelaySec);
  f("RocketHandleDelaySec", RocketHandleDelaySec);
}

void CarpetConfig::Fields(engine::Fields& f) {
  // The three delays sit beside the carpet's own fields, not in a group of their own, so no field
  // here may reuse their names. The same goes for `InfectionConfig`.
  CoverDelays::Fields(f);
  f("CellFillTemplate", CellFillTemplate);
  f("VertFillTemplate", VertFillTemplate);
  f("HorFillTemplate", HorFillTemplate);
  f("CornerFillTemplate", CornerFillTemplate);
  f("CornerSmoothTemplateLeftDown", CornerSmoothTemplateLeftDown);
  f("CornerSmoothTemplateRightDown", CornerSmoothTemplateRightDown);
  f("CornerSmoothTemplateUpRight", CornerSmoothTemplateUpRight);
  f("CornerSmoothTemplateLeftUp", CornerSmoothTemplateLeftUp);
}

void InfectionConfig::Fields(engine::Fields& f) {
  CoverDelays::Fields(f);
  f("CellFillTemplate", CellFillTemplate);
  f("SideFillTemplate", SideFillTemplate);
}

void PortalConfig::Fields(engine::Fields& f) {
  f("InPortalTemplate", InPortalTemplate);
  f("OutPortalTemplate", OutPortalTemplate);
}

void NutConfig::Fields(engine::Fields& f) {
  f("Visuals", Visuals);
  f("NutDestroyFx", NutDestroyFx);
}

void HookConfig::Fields(engine::Fields& f) {
  f("FxTemplate", FxTemplate);
  f("GrabTime", GrabTime);
}

void BoosterConfig::Fields(engine::Fields& f) { f("FxTemplate", FxTemplate); }

void BrushConfig::Fields(engine::Fields& f) {
  // Brings in `FxTemplate`, which the brush shares with the eraser.
  BoosterConfig::Fields(f);
  f("TimeBetweenAxis", TimeBetweenAxis);
  f("TimeBetweenDestroyChips", TimeBetweenDestroyChips);
  f("StrokeFx", StrokeFx);
  f("PaintColor", PaintColor);
}

void UIConfig::Tutorial::Fields(engine::Fields& f) {
  f("SimpleBubble", SimpleBubble);
  f("MoveSelector", MoveSelector);
  f("TapSelector", TapSelector);
}

void UIConfig::Fields(engine::Fields& f) {
  f("TutorialScreen", TutorialScreen);
  f("CellDebugText", CellDebugText);
}

}  // namespace match3
