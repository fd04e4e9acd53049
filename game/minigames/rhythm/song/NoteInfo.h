#pragma once

#include "engine/data/Fields.h"
#include "game/minigames/rhythm/song/Line.h"

namespace minigames::rhythm {

// One note of a chart. Beats count from the beginning of the song's recording.
struct NoteInfo {
  // When it reaches the catch line.
  float BeatTime = 0;
  // In beats: 0 is a short note, anything else a long one.
  float Duration = 0;
  LineType Line = LineType::Center;

  void Fields(engine::Fields& f);
  bool operator==(const NoteInfo&) const = default;
};

// All notes of a song, in the order of their beats. The workshop takes them from the song's score; a chart that was
// laid out in the note editor lies in `assets/`, and goes before that one.
struct NoteChart final : Object {
  std::vector<NoteInfo> Notes;

  void Fields(engine::Fields& f) { f("Notes", Notes); }
};

}  // namespace minigames::rhythm
