#pragma once

namespace engine {

// Tells how far frames are apart, also when the computer has slept in between.
class Pace {
 public:
  // In seconds. One of a computer's clocks stands still while it sleeps.
  struct Clocks {
    double Awake = 0, Always = 0;

    static Clocks Read();
  };
  struct Step {
    float Seconds = 0;
    // No frame has run for as long.
    bool HasSlept = false;
  };

  explicit Pace(Clocks start) : _last(start) {}

  // Sleeps until the next frame is due.
  void Wait(int framesPerSecond) const;
  Step Next(Clocks now);

 private:
  Clocks _last;
};

}  // namespace engine
