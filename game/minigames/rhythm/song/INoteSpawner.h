#pragma once

#include "game/minigames/rhythm/song/NoteInfo.h"

namespace minigames::rhythm {

class SongClock;

// What a new note has to know of the song that it belongs to.
struct AudioInfoForNewNote {
  // It is to be at the catch line when the clock is at this beat, and so many beats before that at the top of its lane.
  float TargetBeat = 0;
  float BeatsBeforeNote = 0;
  Ref<const SongClock> Clock;
};

// Lets the notes of a song fall.
class INoteSpawner {
 public:
  virtual ~INoteSpawner() = default;
  virtual void Spawn(const NoteInfo& note, const AudioInfoForNewNote& info) = 0;
};

}  // namespace minigames::rhythm
