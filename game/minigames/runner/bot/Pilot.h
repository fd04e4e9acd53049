#pragma once

namespace minigames::runner {

class LevelDescription;

// Plays a level as a good player would: with a finger, and by what is in sight.
class Pilot final {
 public:
  // Up to here, nobody has to steer.
  static constexpr int LastEasyLevel = 1;

  struct Outcome {
    bool IsWon = false;
    // On the tower at the line.
    int Boxes = 0;
    float Seconds = 0;
    // Into a hole.
    int Falls = 0;
  };

  explicit Pilot(Ref<LevelDescription> level) : _level(std::move(level)) {}

  // Where to hold the finger now, from the left edge of the screen, 0, to the right one, 1.
  float Steer();

  // Plays a level from its start to its end. `frame` lets time pass, and `steer` may hold the finger elsewhere.
  static Outcome Play(int level, const std::function<void()>& frame, const std::function<float(Pilot&)>& steer);
  // One game for each hole of the level: the robot falls into that one, and is steered well before and after.
  static std::vector<Outcome> PlayWithFalls(int level, const std::function<void()>& frame);

 private:
  // Something on the road, and what it is worth to be there so far from the road's middle.
  struct Spot {
    int Row;
    float Offset, Reach, Worth;
  };

  std::vector<Spot> SpotsAhead(int first, int last);
  // As `Steer`, but into a hole: how far to the right it is, and how far along the road.
  float SteerInto(Vec2 hole);
  void AddWanderers(std::vector<Spot>& spots, int first, int last);

  Ref<LevelDescription> _level;
  // Where each was when it was last looked at.
  std::map<int, float> _seen;
  int _falls = 0;
};

}  // namespace minigames::runner
