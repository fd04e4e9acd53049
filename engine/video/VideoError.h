#pragma once

#include "engine/data/FieldType.h"

namespace engine {

// A file that was to be a video is none, or is broken.
class VideoError : public BadData {
 public:
  using BadData::BadData;
};

}  // namespace engine
