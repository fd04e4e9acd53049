#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/Subject.h"

namespace minigames::frame {
class ParticlePool;
}

namespace minigames::rhythm {

class FailWall;
class Note;
class NoteSpawner;

// Knows which notes are on their way, counts those that were caught and missed, and shows either where it happens.
class NoteLisener final : public Component {
 public:
  Ref<rhythm::FailWall> FailWall;
  Ref<rhythm::NoteSpawner> NoteSpawner;
  // A template, for where a note was missed.
  Ref<SceneObject> FailSprite;
  Ref<frame::ParticlePool> ParticlePool;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnStart() override;
  void OnUpdate() override;

  // With each song that begins.
  void Clear();
  // `AllNoteDone` tells once when none is on its way any more, unless they are destroyed before.
  void WaitNoteEnd() { _isWaitingForEnd = true; }
  void StopWaiting() { _isWaitingForEnd = false; }
  void DestroyAllNote();

  // Those that can still be caught, in the order in which they came.
  const std::vector<Ref<Note>>& GetNotes() const { return _notes; }
  // From 0 to 1; not a number before the first.
  float GetCollectedNoteCountPersent() const { return float(_complitedNote) / float(_complitedNote + _failNote); }

  Observable<> Collected() const { return _collected; }
  Observable<> Failed() const { return _failed; }
  Observable<> AllNoteDone() const { return _allNoteDone; }

 private:
  void ShowFail(Vec3 place);
  void AddNewNote(const Ref<Note>& note);
  void OnNoteComplite(const Ref<Note>& note);
  void OnNoteFailed(const Ref<Note>& note);

  std::vector<Ref<Note>> _notes;
  int _complitedNote = 0, _failNote = 0;
  bool _isWaitingForEnd = false;
  Subject<> _collected{this}, _failed{this}, _allNoteDone{this};
};

}  // namespace minigames::rhythm
