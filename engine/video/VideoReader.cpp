/*
 * Decodes the video track of an MP4 file in memory with FFmpeg, frame by frame. Advance feeds
 * packets to the codec until a frame comes out, and Draw makes a picture of that frame, so a
 * successful Advance has to come first. The times are added up from the durations of the frames
 * and keep growing across a Rewind, which lets a looping caller compare them with a clock that
 * never goes back.
 */
#include "engine/video/VideoReader.h"

#include "engine/video/FFmpeg.h"
#include "engine/video/VideoError.h"

namespace engine {

namespace {

// It has another name since version 6.
int64_t DurationOf(const auto& frame) {
  if constexpr (requires { frame.duration; }) {
    return frame.duration;
  } else {
    return frame.pkt_duration;
  }
}

}  // namespace

class VideoReader::Decoder {
 public:
  explicit Decoder(std::string bytes) : _file(std::move(bytes)) {
    OpenFile();
    OpenCodec();
  }

  bool Advance() {
    int result;
    while ((result = avcodec_receive_frame(_codec.get(), _frame.get())) == AVERROR(EAGAIN)) Feed();
    if (result == AVERROR_EOF) return false;
    Check(result);
    // The codec may hand out a frame although parts of it were damaged.
    if (_frame->decode_error_flags) Check(AVERROR_INVALIDDATA);

    // A file may claim any duration; with none, whoever looks for a later picture in a loop would never find it.
    constexpr double Shortest = 1.0 / 240;
    Time = EndTime;
    // Durations count in units of the track: 512 units of 1/12800 s are 0.04 s.
    EndTime += std::max(Shortest, double(DurationOf(*_frame)) * av_q2d(_track->time_base));
    return true;
  }

  void Rewind() {
    Check(av_seek_frame(_format.get(), _track->index, 0, AVSEEK_FLAG_BACKWARD));
    // Once drained, the codec answers only with the end of the file until it is flushed.
    avcodec_flush_buffers(_codec.get());
  }

  Picture Draw(IntVec2 size, VideoAspectRatio aspectRatio) {
    // The frame is empty before the first Advance and after one that met the end.
    if (!_frame->data[0]) throw VideoError("The video has no pictures");
    IntVec2 fitted = FittedSize({_frame->width, _frame->height}, size, aspectRatio);
    // Fitting outside can make a side huge: 1000 x 10 for 512 x 512 would become 51200 x 512.
    fitted = glm::min(fitted, IntVec2(Picture::LongestSide));
    auto scaled = ffmpeg::MakeFrame(fitted, AV_PIX_FMT_RGBA);
    _converter.Convert(*_frame, *scaled);

    Picture picture(size);
    // Cuts off or leaves free the same amount on both sides. In 512 x 512, a fitted 910 x 512 is
    // read from x = 199, and a fitted 512 x 288 is written from y = 112.
    IntVec2 seen = glm::min(size, fitted), from = (fitted - seen) / 2, to = (size - seen) / 2;
    for (int y = 0; y < seen.y; ++y) {
      const uint8_t* row = scaled->data[0] + ptrdiff_t(from.y + y) * scaled->linesize[0];
      // The top row of the frame goes to the highest y. Rows are found by `linesize`, as they may
      // be padded.
      std::memcpy(&picture.At(to.x, to.y + seen.y - 1 - y), row + from.x * sizeof(ByteColor),
                  seen.x * sizeof(ByteColor));
    }
    return picture;
  }

  double Time = 0;
  double EndTime = 0;

 private:
  static void Check(int result) { ffmpeg::Check(result, "The video is damaged"); }

  void OpenFile() {
    AVFormatContext* format = avformat_alloc_context();
    format->pb = _file.Stream();
    ffmpeg::Check(avformat_open_input(&format, nullptr, av_find_input_format("mp4"), nullptr), "This is no MP4 file");
    // Owned only now, because FFmpeg frees the context itself when the opening fails.
    _format.reset(format);
  }

  void OpenCodec() {
    const AVCodec* codec = nullptr;
    int index = av_find_best_stream(_format.get(), AVMEDIA_TYPE_VIDEO, -1, -1, &codec, 0);
    _track = _format->streams[ffmpeg::Check(index, "The file has no video in it")];
    _codec.reset(avcodec_alloc_context3(codec));
    Check(avcodec_parameters_to_context(_codec.get(), _track->codecpar));
    // Makes the codec report errors that it would otherwise cover up. Like the limits below, it
    // must be set before the codec is opened.
    _codec->err_recognition = AV_EF_EXPLODE;
    _codec->max_pixels = int64_t(Picture::LongestSide) * Picture::LongestSide;
    _codec->thread_count = 1;
    Check(avcodec_open2(_codec.get(), codec, nullptr));
  }

  void Feed() {
    ffmpeg::Owned<AVPacket> packet(av_packet_alloc());
    int result = av_read_frame(_format.get(), packet.get());
    // An empty packet makes the codec give out the frames it still holds back, before it reports
    // the end.
    if (result == AVERROR_EOF) return Check(avcodec_send_packet(_codec.get(), nullptr));
    Check(result);
    // Packets of other tracks, such as sound, are dropped; Advance then feeds again.
    if (packet->stream_index == _track->index) Check(avcodec_send_packet(_codec.get(), packet.get()));
  }

  // Declared before the format that reads through its stream, and so destroyed after it.
  ffmpeg::MemoryFile _file;
  ffmpeg::Owned<AVFormatContext> _format;
  ffmpeg::Owned<AVCodecContext> _codec;
  ffmpeg::Owned<AVFrame> _frame{av_frame_alloc()};
  ffmpeg::Converter _converter;
  const AVStream* _track = nullptr;
};

VideoReader::VideoReader(std::string bytes) : _decoder(std::make_unique<Decoder>(std::move(bytes))) {}

VideoReader::~VideoReader() = default;

bool VideoReader::Advance() { return _decoder->Advance(); }

void VideoReader::Rewind() { _decoder->Rewind(); }

double VideoReader::Time() const { return _decoder->Time; }

double VideoReader::EndTime() const { return _decoder->EndTime; }

Picture VideoReader::Draw(IntVec2 size, VideoAspectRatio aspectRatio) { return _decoder->Draw(size, aspectRatio); }

}  // namespace engine
