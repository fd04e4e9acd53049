#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace minigames::rhythm {

class Note;
class VoronoiNote;

// Tells of each note that gets too low to be caught. It reaches down so deep that not even a long frame carries one
// past it.
class FailWall final : public Component {
 public:
  void OnStart() override;

  Observable<Ref<Note>> NoteFailed() const { return _noteFailed; }

 private:
  Subject<Ref<Note>> _noteFailed{this};
};

// Breaks each note that gets there.
class Floor final : public Component {
 public:
  // A template.
  Ref<VoronoiNote> Pieces;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
};

}  // namespace minigames::rhythm
