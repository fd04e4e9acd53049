#pragma once

#include "engine/streams/Subject.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/racer/course/LevelDescription.h"

namespace minigames::racer {

// Brings a car back that has left its road or lies on its back, to where its piece of the road begins.
class Rescue final : public BaseDisposable {
 public:
  explicit Rescue(LevelDescription::Racer racer);

  Observable<> Done() const { return _done; }

 private:
  void Look();
  bool IsLost() const;

  LevelDescription::Racer _racer;
  // For how long it has been lost, and how far it has ever got.
  float _lost = 0, _farthest = 0;
  Subject<> _done{this};
};

}  // namespace minigames::racer
