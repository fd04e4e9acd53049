#pragma once

#include "engine/vector/VectorAnimation.h"

namespace engine {

// Steers a vector animation by named inputs, which are the names of its markers.
//
// At rest it loops "idle", or all its frames if there is no such marker. While the flag "sleep" is set it loops "sleep"
// instead, with "sleep:on" before and "sleep:off" after, where there are those. The trigger "peck" plays "peck" once,
// or "peck:sleep" while that loops.
class MarkerStates {
 public:
  using Marker = VectorAnimation::Marker;

  MarkerStates(std::vector<Marker> markers, float frameCount);

  // Both tell whether there is such an input. A flag that is set before any time has passed shows no way there.
  bool SetBool(const std::string& name, bool value);
  bool Fire(const std::string& name);

  void Advance(float frames);
  int Frame() const { return int(_playing.Start + _passed); }

 private:
  const Marker* Find(std::string_view name) const;
  const Marker& Resting() const;
  // Goes to rest when there is none.
  void Play(const Marker* marker);

  std::vector<Marker> _markers;
  Marker _whole;
  // Those that are set; the last one counts.
  std::vector<std::string> _flags;
  Marker _playing;
  float _passed = 0;
  bool _hasBegun = false;
};

}  // namespace engine
