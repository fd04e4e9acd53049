/*
 * Maps the tutorial's JSON to its structs by field name, so the names here have to match those in
 * the content.
 */
#include "game/minigames/match3/tutorial/TutorialData.h"

namespace match3 {

void BubbleData::Fields(engine::Fields& f) {
  f("Header", Header);
  f("Description", Description);
  f("Button", Button);
  f("RootIdx", RootIdx);
  f("DelaySec", DelaySec);
}

void TutorialData::Booster::Fields(engine::Fields& f) { f("BubbleData", BubbleData); }

void TutorialData::RawData::Fields(engine::Fields& f) {
  f("RequiredLevel", RequiredLevel);
  f("MoveCoord", MoveCoord);
  f("MoveDirection", MoveDirection);
  f("TapCoord", TapCoord);
  f("FirstBubbleData", FirstBubbleData);
  f("SecondBubbleData", SecondBubbleData);
}

void TutorialData::Fields(engine::Fields& f) {
  f("EraserData", EraserData);
  f("HookData", HookData);
  f("BrushData", BrushData);
  // The one field marked as required: a tutorial may have no steps, but it has to say so with an
  // empty list.
  f("RawSteps", RawSteps, FieldOption::Required);
}

}  // namespace match3
