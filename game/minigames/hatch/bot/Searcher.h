#pragma once

#include "engine/base/Ref.h"

namespace minigames::hatch {

class Interactive;
class LevelDescription;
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

  explicit Searcher(const LevelDescription& level);

  // What to do now; nothing while there is nothing to be seen.
  std::optional<Drag> Next();

  // Plays with a real finger until the level is over, and answers whether it was won. `frame` lets time pass.
  bool Play(const std::function<void()>& frame);
  // The same with a level that is set up for it, and has no end of time.
  static Outcome Try(int level, uint32_t seed, const std::function<void()>& frame);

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

  const LevelDescription& _level;
  const Round& _round;
  // What was put aside to look below it.
  std::vector<Ref<Interactive>> _aside;
  // How long it took to see what is next.
  float _timeToFind = 0;
};

}  // namespace minigames::hatch
