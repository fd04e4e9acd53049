#pragma once

#include "engine/base/Runtime.h"

namespace engine {

// Which time a delay or timer goes by: the game's own, which may run slower, faster or not at all; the real one; or
// that without the player's absences, for whoever waits for an answer, as nobody hears one while the game is put away.
enum class TimeKind { Game, Real, Awake };

// The game's time. It moves only with the frames, so a test that steps them by hand has a minute pass in milliseconds.
//
// Game time runs at `TimeScale` and stands still at 0; real time goes on. All times are in seconds.
class Clock final : public Module {
 public:
  static constexpr float FixedStep = 0.02f;
  // After a long hitch the game goes on where it was instead of leaping ahead.
  static constexpr float LongestFrame = 1.0f / 3;
  // By how much frame times that are added up may fall short of what they stand for. What is due within it is due now.
  static constexpr double Rounding = 1e-4;

  double Time() const { return _time; }
  float DeltaTime() const { return _deltaTime; }

  double RealTime() const { return _realTime; }
  float RealDeltaTime() const { return _realDeltaTime; }

  double Now(TimeKind kind) const {
    return kind == TimeKind::Game ? _time : kind == TimeKind::Real ? _realTime : _awakeTime;
  }

  int FrameCount() const { return _frameCount; }

  float TimeScale() const { return _timeScale; }
  void SetTimeScale(float scale) { _timeScale = std::max(0.0f, scale); }

 private:
  friend class FrameLoop;

  void BeginFrame(float seconds);

  double _time = 0;
  double _realTime = 0;
  double _awakeTime = 0;
  float _deltaTime = 0;
  float _realDeltaTime = 0;
  float _timeScale = 1;
  int _frameCount = 0;
};

}  // namespace engine
