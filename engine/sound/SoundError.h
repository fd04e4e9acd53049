#pragma once

#include "engine/data/FieldType.h"

namespace engine {

// A file that was to be a sound or a bank of sounds is none, or is broken.
class SoundError : public BadData {
 public:
  using BadData::BadData;
};

}  // namespace engine
