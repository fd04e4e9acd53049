#pragma once

#include "engine/math/Vector.h"
#include "engine/video/FFmpegFunctions.h"

// What reading and writing videos both need of FFmpeg. For the sources of this room only.
namespace engine::ffmpeg {

struct Free {
  void operator()(AVCodecContext* codec) const { avcodec_free_context(&codec); }
  void operator()(AVFormatContext* format) const;
  void operator()(AVFrame* frame) const { av_frame_free(&frame); }
  void operator()(AVIOContext* stream) const;
  void operator()(AVPacket* packet) const { av_packet_free(&packet); }
  void operator()(SwsContext* scaler) const { sws_freeContext(scaler); }
};

template <class T>
using Owned = std::unique_ptr<T, Free>;

// Hands on what a call answered, unless that is an error: then it throws a `VideoError` that begins with `what`.
int Check(int result, std::string_view what);

Owned<AVFrame> MakeFrame(IntVec2 size, AVPixelFormat format);

// Bytes in memory as a file. FFmpeg gets nothing else to open, so no video can lead it to other files or to the net.
class MemoryFile {
 public:
  // One to write.
  MemoryFile() : MemoryFile("", true) {}
  // One to read.
  explicit MemoryFile(std::string bytes) : MemoryFile(std::move(bytes), false) {}
  MemoryFile(const MemoryFile&) = delete;

  AVIOContext* Stream() const { return _stream.get(); }
  const std::string& Bytes() const { return _bytes; }

 private:
  MemoryFile(std::string bytes, bool isWritten);

  static int Read(void* self, uint8_t* to, int count);
  static int Write(void* self, const uint8_t* from, int count);
  static int64_t Seek(void* self, int64_t place, int whence);

  std::string _bytes;
  size_t _place = 0;
  Owned<AVIOContext> _stream;
};

// Gives frames another size, or another way to tell their colours.
class Converter {
 public:
  void Convert(const AVFrame& from, AVFrame& to);

 private:
  Owned<SwsContext> _scaler;
};

}  // namespace engine::ffmpeg
