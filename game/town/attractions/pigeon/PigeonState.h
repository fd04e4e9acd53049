#pragma once

#include "engine/base/DateTime.h"

namespace town::attractions {

// The pigeon is awake while its pinata has something to give.
struct PigeonState {
  bool IsAvailable = false;
  // Since when that is known, or else when it will wake.
  DateTime Time;

  bool operator==(const PigeonState&) const = default;
};

}  // namespace town::attractions
