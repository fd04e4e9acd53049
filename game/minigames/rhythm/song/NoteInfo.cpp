/*
 * Ties a note's fields to their stored names; the lane is stored by name, so reordering LineType
 * leaves charts valid.
 */
#include "game/minigames/rhythm/song/NoteInfo.h"

#include "engine/scene/Register.h"

namespace minigames::rhythm {

RECORD(NoteChart)

void NoteInfo::Fields(engine::Fields& f) {
  f("BeatTime", BeatTime);
  f("Duration", Duration);
  f("Line", Line, FieldOption::EnumByName);
}

}  // namespace minigames::rhythm
