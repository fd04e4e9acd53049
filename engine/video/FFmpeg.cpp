/*
 * Puts FFmpeg's C interface behind owned objects and exceptions, for reading and writing alike. A
 * MemoryFile lends FFmpeg callbacks that share one string of bytes and one place in it, so each
 * transfer goes on where the last one or a seek ended. A Converter keeps its scaler from frame to
 * frame.
 */
#include "engine/video/FFmpeg.h"

#include "engine/video/VideoError.h"

namespace engine::ffmpeg {

void Free::operator()(AVFormatContext* format) const {
  // Only an opened input has an iformat, and it needs closing as well; other contexts are just
  // freed.
  if (format->iformat) {
    avformat_close_input(&format);
  } else {
    avformat_free_context(format);
  }
}

void Free::operator()(AVIOContext* stream) const {
  // FFmpeg may have put another buffer in place of the first, so the current one is freed. Freeing
  // the context doesn't do that.
  av_freep(&stream->buffer);
  avio_context_free(&stream);
}

int Check(int result, std::string_view what) {
  if (result >= 0) return result;
  char reason[AV_ERROR_MAX_STRING_SIZE];
  av_strerror(result, reason, sizeof(reason));
  throw VideoError(fmt::format("{} ({})", what, reason));
}

Owned<AVFrame> MakeFrame(IntVec2 size, AVPixelFormat format) {
  Owned<AVFrame> frame(av_frame_alloc());
  frame->width = size.x;
  frame->height = size.y;
  frame->format = format;
  // Size and format must be set before this, since the memory needed follows from them.
  Check(av_frame_get_buffer(frame.get(), 0), fmt::format("There is no picture of {} x {} pixels", size.x, size.y));
  return frame;
}

MemoryFile::MemoryFile(std::string bytes, bool isWritten) : _bytes(std::move(bytes)) {
  // What goes wrong is told by failures, once and with the name of the video.
  static std::once_flag silenced;
  std::call_once(silenced, av_log_set_level, AV_LOG_QUIET);

  constexpr int BufferSize = 1 << 14;
  auto* buffer = static_cast<uint8_t*>(av_malloc(BufferSize));
  // Only newer versions promise to leave the bytes as they are.
  auto write = [](void* self, auto* from, int count) { return Write(self, from, count); };
  // The callbacks get `this`, so the object must stay where it is for as long as the stream is in
  // use.
  _stream.reset(avio_alloc_context(buffer, BufferSize, isWritten, this, Read, write, Seek));
}

int MemoryFile::Read(void* self, uint8_t* to, int count) {
  auto& file = *static_cast<MemoryFile*>(self);
  // A seek may have gone beyond the end, where `copy` would throw.
  if (file._place >= file._bytes.size()) return AVERROR_EOF;
  size_t read = file._bytes.copy(reinterpret_cast<char*>(to), count, file._place);
  file._place += read;
  return int(read);
}

int MemoryFile::Write(void* self, const uint8_t* from, int count) {
  auto& file = *static_cast<MemoryFile*>(self);
  // 20 bytes written at place 90 of 100 make the length 110; at place 0 it stays 100. A gap left
  // by a seek is filled with zeros.
  file._bytes.resize(std::max(file._bytes.size(), file._place + count));
  std::memcpy(file._bytes.data() + file._place, from, count);
  file._place += count;
  return count;
}

int64_t MemoryFile::Seek(void* self, int64_t place, int whence) {
  auto& file = *static_cast<MemoryFile*>(self);
  // This asks for the length and must not move the place.
  if (whence == AVSEEK_SIZE) return int64_t(file._bytes.size());
  if (whence != SEEK_SET || place < 0) return AVERROR(EINVAL);
  file._place = size_t(place);
  return place;
}

void Converter::Convert(const AVFrame& from, AVFrame& to) {
  // The quicker ways are a few shades off, which shows where a clip lies on a card of its own colour.
  constexpr int Exactly = SWS_BILINEAR | SWS_ACCURATE_RND | SWS_FULL_CHR_H_INT | SWS_FULL_CHR_H_INP;
  // The call takes over the old scaler and returns it if everything still matches, or else frees
  // it. Hence `release`, without which it would be freed twice.
  _scaler.reset(sws_getCachedContext(_scaler.release(), from.width, from.height, AVPixelFormat(from.format), to.width,
                                     to.height, AVPixelFormat(to.format), Exactly, nullptr, nullptr, nullptr));
  if (!_scaler) throw VideoError("The pictures of the video are of a kind that can't be shown");

  constexpr int Unchanged = 1 << 16;
  sws_setColorspaceDetails(_scaler.get(), sws_getCoefficients(from.colorspace), from.color_range == AVCOL_RANGE_JPEG,
                           sws_getCoefficients(to.colorspace), to.color_range == AVCOL_RANGE_JPEG, 0, Unchanged,
                           Unchanged);
  sws_scale(_scaler.get(), from.data, from.linesize, 0, from.height, to.data, to.linesize);
}

}  // namespace engine::ffmpeg
