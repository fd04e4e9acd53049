#pragma once

#include "engine/streams/Subject.h"
#include "game/minigames/rhythm/notes/Note.h"

namespace minigames::rhythm {

class SpawnPoint;

// Puts notes to the tops of their lanes. A long one is a column of several, which fall as one piece.
class NoteSpawner final : public Component, public INoteSpawner {
 public:
  // Templates: a short note, and the lowest, the highest and all other parts of a long one. These are as far apart as
  // the short one is high.
  Ref<rhythm::Note> Note, DownNote, UpNote, NoteForCenter;
  // The first one also tells how high a long note is.
  std::vector<Ref<SpawnPoint>> SpawnPoints;
  // On the catch line.
  Ref<Transform> EndPosition;
  // In degrees.
  Vec3 Rotation{0, 0, 0};

  void Fields(engine::Fields& f) override;

  // A note whose lane isn't there is left out.
  void Spawn(const NoteInfo& note, const AudioInfoForNewNote& info) override;

  // Each part of a long one, too.
  Observable<Ref<rhythm::Note>> Spawned() const { return _spawned; }

 private:
  void SpawnLong(const NoteInfo& note, const AudioInfoForNewNote& info, const SpawnPoint& lane);
  void CreateNewNote(const Ref<rhythm::Note>& original, Vec3 place, const AudioInfoForNewNote& info,
                     const SpawnPoint& lane);

  Subject<Ref<rhythm::Note>> _spawned{this};
};

}  // namespace minigames::rhythm
