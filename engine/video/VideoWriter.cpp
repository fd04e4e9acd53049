/*
 * Encodes pictures as H.264 and packs them into an MP4 held in memory. The constructor checks the
 * arguments, opens the codec and writes the file's header. Each added picture is then turned
 * upside down, converted to the codec's format and encoded, and the packets that come out go to
 * the muxer. Finish drains the encoder, writes the trailer and returns the bytes, so it must be
 * the last call.
 */
#include "engine/video/VideoWriter.h"

#include "engine/video/FFmpeg.h"

namespace engine {

class VideoWriter::Encoder {
 public:
  Encoder(IntVec2 size, int picturesPerSecond) {
    OpenCodec(size, picturesPerSecond);
    BeginFile();
  }

  void Add(const Picture& picture) {
    auto frame = ffmpeg::MakeFrame({_codec->width, _codec->height}, _codec->pix_fmt);
    frame->colorspace = _codec->colorspace;
    // The codec's time base is one picture, so times are plain counts: at 25 a second, picture 50
    // starts at 2 seconds.
    frame->pts = _count++;
    _converter.Convert(*FrameOf(picture), *frame);
    Encode(frame.get());
  }

  std::string Finish() {
    // Must come before the trailer, or the pictures still held back would be lost. The encoder
    // takes no more frames after this.
    Encode(nullptr);
    Check(av_write_trailer(_format.get()));
    return _file.Bytes();
  }

 private:
  static void Check(int result) { ffmpeg::Check(result, "The clip can't be written"); }

  static ffmpeg::Owned<AVFrame> FrameOf(const Picture& picture) {
    auto frame = ffmpeg::MakeFrame(picture.Size, AV_PIX_FMT_RGBA);
    // Picture rows count from the bottom and frame rows from the top: with a height of 32, frame
    // row 0 takes picture row 31. Rows are copied singly because linesize may be larger than a
    // row's pixels.
    for (int y = 0; y < picture.Size.y; ++y) {
      std::memcpy(frame->data[0] + ptrdiff_t(y) * frame->linesize[0], &picture.At(0, picture.Size.y - 1 - y),
                  picture.Size.x * sizeof(ByteColor));
    }
    return frame;
  }

  void OpenCodec(IntVec2 size, int picturesPerSecond) {
    _codec.reset(avcodec_alloc_context3(avcodec_find_encoder_by_name("libx264")));
    _codec->width = size.x;
    _codec->height = size.y;
    _codec->time_base = {1, picturesPerSecond};
    _codec->framerate = {picturesPerSecond, 1};
    _codec->pix_fmt = AV_PIX_FMT_YUV420P;
    _codec->colorspace = AVCOL_SPC_BT709;
    // MP4 keeps the codec's parameters in its header rather than in the stream. The flag must be
    // set before the codec is opened, and BeginFile copies the result.
    _codec->flags |= AV_CODEC_FLAG_GLOBAL_HEADER;
    // With several threads the bytes would depend on the machine.
    _codec->thread_count = 1;
    av_opt_set(_codec->priv_data, "preset", "veryfast", 0);
    av_opt_set(_codec->priv_data, "crf", "18", 0);
    Check(avcodec_open2(_codec.get(), nullptr, nullptr));
  }

  void BeginFile() {
    AVFormatContext* format = nullptr;
    Check(avformat_alloc_output_context2(&format, nullptr, "mp4", nullptr));
    _format.reset(format);
    format->pb = _file.Stream();
    _track = avformat_new_stream(format, nullptr);
    _track->time_base = _codec->time_base;
    Check(avcodec_parameters_from_context(_track->codecpar, _codec.get()));
    Check(avformat_write_header(format, nullptr));
  }

  // Without a frame, the encoder gives up those that it has held back.
  void Encode(const AVFrame* frame) {
    Check(avcodec_send_frame(_codec.get(), frame));
    ffmpeg::Owned<AVPacket> packet(av_packet_alloc());
    // One frame may yield no packet or several, since the encoder looks ahead.
    while (avcodec_receive_packet(_codec.get(), packet.get()) == 0) {
      packet->duration = 1;
      // Writing the header may have changed the track's time base. If it is 1/12800, picture 3 at
      // 25 a second moves from 3 to 1536 and its duration from 1 to 512.
      av_packet_rescale_ts(packet.get(), _codec->time_base, _track->time_base);
      Check(av_interleaved_write_frame(_format.get(), packet.get()));
    }
  }

  // Declared before _format so that it outlives it, as the format writes through its stream.
  ffmpeg::MemoryFile _file;
  ffmpeg::Owned<AVFormatContext> _format;
  ffmpeg::Owned<AVCodecContext> _codec;
  ffmpeg::Converter _converter;
  // Belongs to _format.
  AVStream* _track = nullptr;
  int _count = 0;
};

VideoWriter::VideoWriter(IntVec2 size, int picturesPerSecond) {
  // YUV420P shares one color sample among 2 x 2 pixels, hence the even sides. A rate of 0 would be
  // a zero denominator in the time base.
  if (size.x < 2 || size.y < 2 || size.x % 2 != 0 || size.y % 2 != 0 || picturesPerSecond < 1) {
    throw ArgumentError(fmt::format("There is no clip of {} x {} pixels with {} pictures a second: its sides are even",
                                    size.x, size.y, picturesPerSecond));
  }
  _encoder = std::make_unique<Encoder>(size, picturesPerSecond);
}

VideoWriter::~VideoWriter() = default;

void VideoWriter::Add(const Picture& picture) { _encoder->Add(picture); }

std::string VideoWriter::Finish() { return _encoder->Finish(); }

}  // namespace engine
