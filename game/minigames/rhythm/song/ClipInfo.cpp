/*
 * Gives out a song's notes from a chart that is loaded at the first request and then kept. Without
 * a chart key it is an empty one.
 */
#include "game/minigames/rhythm/song/ClipInfo.h"

#include "engine/assets/Assets.h"
#include "engine/scene/Register.h"
#include "engine/sound/SoundClip.h"

namespace minigames::rhythm {

RECORD(ClipInfo)

void ClipInfo::Fields(engine::Fields& f) {
  f("Volume", Volume);
  f("BPM", BPM);
  f("BeatBeforeNote", BeatBeforeNote);
  f("AutorName", AutorName);
  f("SongName", SongName);
  f("AudioClip", AudioClip);
  f("Key", Key);
  f("Chart", Chart);
}

const std::vector<NoteInfo>& ClipInfo::GetNotes() const {
  if (!_chart) _chart = Chart.empty() ? New<NoteChart>() : The<Assets>().Load<NoteChart>(Chart);
  return _chart->Notes;
}

void ClipInfo::SetNoteInfo(std::vector<NoteInfo> notes) {
  // Notes that are set before the first request keep the chart of the key from being loaded.
  if (!_chart) _chart = New<NoteChart>();
  _chart->Notes = std::move(notes);
}

}  // namespace minigames::rhythm
