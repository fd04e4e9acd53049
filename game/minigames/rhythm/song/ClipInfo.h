#pragma once

#include "game/minigames/rhythm/song/NoteInfo.h"

namespace engine {
class SoundClip;
}

namespace minigames::rhythm {

// A song with its notes. The workshop makes it of a score below `content/songs/`; docs/songs.md tells how to write one.
class ClipInfo final : public Object {
 public:
  void Fields(engine::Fields& f);

  float Volume = 1;
  // Beats a minute.
  float BPM = 120;
  // For how many beats a note falls until it is to be caught.
  float BeatBeforeNote = 4;
  // Either may be the key of a text: show what `Localize` makes of it.
  std::string AutorName;
  std::string SongName;
  // The recording, or the key by which it is loaded from the content server. A song with neither is silent.
  Ref<SoundClip> AudioClip;
  std::string Key;
  // The key of its notes. They are read when they are first asked for.
  std::string Chart;

  const std::vector<NoteInfo>& GetNotes() const;
  // For as long as the game runs.
  void SetNoteInfo(std::vector<NoteInfo> notes);

 private:
  mutable Ref<NoteChart> _chart;
};

}  // namespace minigames::rhythm
