/*
 * Labels a line with its beat, to six significant digits, and fades fractions: 4 stays solid, 2.5
 * is half transparent.
 */
#include "game/minigames/rhythm/editor/BeatLine.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"

namespace minigames::rhythm {

COMPONENT(BeatLine)

void BeatLine::Fields(engine::Fields& f) { f("Label", Label); }

void BeatLine::Init(float beat) {
  _beat = beat;
  Label->SetText(fmt::format(" {:.6g}", beat));
  // Whole beats stand out.
  if (beat != std::floor(beat)) Label->SetAlpha(0.5f);
}

}  // namespace minigames::rhythm
