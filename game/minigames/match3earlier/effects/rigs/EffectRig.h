#pragma once

#include "game/minigames/match3/views/EffectView.h"

namespace minigames::match3earlier {

// One of the larger effects by itself, on a fixed timeline, for the gallery. It goes back to how it began, so that it
// can be played again.
class EffectRig : public match3::EffectView {
 public:
  // What there is to start, by the names on their buttons.
  virtual std::vector<std::string> Flags() const = 0;
  virtual void Raise(int flag) = 0;
};

}  // namespace minigames::match3earlier
