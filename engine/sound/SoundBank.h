#pragma once

#include "engine/sound/SoundEvent.h"

namespace engine {

// The sounds of one part of the game, as they are in a file `KEY.bank`: a line with the checksum of all that follows, a
// line of JSON that lists the events, and their recordings one behind the other.
struct SoundBank {
  std::vector<Ref<SoundEvent>> Events;

  // Throws `SoundError`.
  static SoundBank Parse(std::string_view bytes);
  std::string ToBytes() const;
};

}  // namespace engine
