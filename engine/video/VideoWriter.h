#pragma once

#include "engine/draw/Picture.h"

namespace engine {

// Turns pictures into a clip: an MP4 file with H.264 in it, and no sound. The same pictures give the same bytes.
class VideoWriter {
 public:
  // Both sides must be even.
  VideoWriter(IntVec2 size, int picturesPerSecond);
  ~VideoWriter();

  // One of another size is scaled to fit. A clip knows no opacity.
  void Add(const Picture& picture);

  // The bytes of the file.
  std::string Finish();

 private:
  class Encoder;

  std::unique_ptr<Encoder> _encoder;
};

}  // namespace engine
