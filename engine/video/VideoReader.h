#pragma once

#include "engine/draw/Picture.h"
#include "engine/video/VideoAspectRatio.h"

namespace engine {

// Goes through the pictures of an MP4 file. Whatever is wrong with that is a `VideoError`. Usable from any one thread.
class VideoReader {
 public:
  explicit VideoReader(std::string bytes);
  ~VideoReader();

  // Goes on to the next picture, or tells that there is none.
  bool Advance();
  // Back to before the first picture. The times go on from where they are, as they do in a loop.
  void Rewind();

  // When the current picture is due, and until when it stays, in seconds.
  double Time() const;
  double EndTime() const;
  Picture Draw(IntVec2 size, VideoAspectRatio aspectRatio);

 private:
  class Decoder;

  std::unique_ptr<Decoder> _decoder;
};

}  // namespace engine
