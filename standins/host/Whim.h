#pragma once

#include "standins/common/Engine.h"

namespace standins::host {

// What the host makes of a page or an offer that the game wants it to show.
enum class Whim : uint8_t {
  Shows,    // and lets the player answer
  Refuses,  // at once. A page is gone as soon as it is there
  Agrees,   // at once, to an offer
  Forgets,  // shows nothing, and never answers
};
BOOST_DESCRIBE_ENUM(Whim, Shows, Refuses, Agrees, Forgets)

}  // namespace standins::host
