#pragma once

#include "engine/base/Ref.h"

namespace minigames::hatch {

class Interactive;
class Luke;
class Round;

// Plays as somebody does who looks for pairs: it drags what it can see, one thing a second. Before each pair its eyes
// go over all that is in sight.
class Searcher final {
 public:
  struct Drag {
    Vec2 From, To;
  };
  struct Outcome {
    bool IsWon = false;
    float Seconds = 0;
  };

  Searcher(const Round& round, const Luke& hatch) : _round(round), _hatch(hatch) {}

  // What to do now; nothing while there is nothing to be seen.
  std::optional<Drag> Next();
  // How long it took to see that.
  float TimeToFind() const { return _timeToFind; }

  // Plays a level with a real finger until it is over. `frame` lets time pass.
  static Outcome Play(int level, uint32_t seed, const std::function<void()>& frame);

 private:
  // A thing that is in sight: how much of it, and where to touch it.
  struct Sight {
    Ref<Interactive> Item;
    int Size = 0;
    Vec2 Point{0, 0};
  };

  std::vector<Sight> LookAround() const;
  const Sight* ChooseForTheHatch(const std::vector<Sight>& seen) const;
  Vec2 EmptiestPlace() const;

  const Round& _round;
  const Luke& _hatch;
  // What was put aside to look below it.
  std::vector<Ref<Interactive>> _aside;
  float _timeToFind = 0;
};

}  // namespace minigames::hatch
