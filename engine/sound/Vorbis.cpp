/*
 * Turns a waveform into Ogg Vorbis bytes, and reads such bytes from memory as 16-bit samples.
 * `EncodeVorbis` feeds an encoder piece by piece. `VorbisReader` lends the library its own read,
 * seek and tell functions, checks the stream when it opens, and then reads on from wherever the
 * last read or jump left it.
 */
#include "engine/sound/Vorbis.h"

#define OV_EXCLUDE_STATIC_CALLBACKS
#include <vorbis/vorbisenc.h>
#include <vorbis/vorbisfile.h>

#include "engine/sound/SoundError.h"
#include "engine/sound/Waveform.h"

namespace engine {

namespace {

// The headers are written at once; then comes `Add` for each piece and `Finish` once, which gives
// the bytes away. Samples become blocks, blocks packets and packets pages.
class VorbisEncoder {
 public:
  VorbisEncoder() {
    constexpr float Quality = 0.5f;
    vorbis_info_init(&_info);
    vorbis_encode_init_vbr(&_info, 2, Waveform::Rate, Quality);
    vorbis_analysis_init(&_state, &_info);
    vorbis_block_init(&_state, &_block);
    ogg_stream_init(&_stream, 1);
    WriteHeaders();
  }
  VorbisEncoder(const VorbisEncoder&) = delete;

  ~VorbisEncoder() {
    // Undone in reverse order, as the block refers to the state and the state to the info.
    ogg_stream_clear(&_stream);
    vorbis_block_clear(&_block);
    vorbis_dsp_clear(&_state);
    vorbis_info_clear(&_info);
  }

  void Add(const float* samples, int frames) {
    float** channels = vorbis_analysis_buffer(&_state, frames);
    for (int i = 0; i < frames; ++i) {
      // Splits the alternating samples by speaker: frame 3 is at 6 and 7.
      channels[0][i] = samples[2 * i];
      channels[1][i] = samples[2 * i + 1];
    }
    Encode(frames);
  }

  std::string Finish() {
    // Zero frames tell the library that the sound is over, so it gives out the rest.
    Encode(0);
    return std::move(_bytes);
  }

 private:
  void WriteHeaders() {
    vorbis_comment comment;
    vorbis_comment_init(&comment);
    ogg_packet headers[3];
    vorbis_analysis_headerout(&_state, &comment, &headers[0], &headers[1], &headers[2]);
    for (auto& header : headers) ogg_stream_packetin(&_stream, &header);
    vorbis_comment_clear(&comment);
    // Vorbis wants the sound to begin on a new page, so the headers are flushed even if theirs
    // isn't full.
    WritePages(ogg_stream_flush);
  }

  void Encode(int frames) {
    vorbis_analysis_wrote(&_state, frames);
    // One piece may complete no block or several; what is left waits for the next.
    while (vorbis_analysis_blockout(&_state, &_block) == 1) {
      ogg_packet packet;
      vorbis_analysis(&_block, &packet);
      ogg_stream_packetin(&_stream, &packet);
      WritePages(ogg_stream_pageout);
    }
  }

  // Takes either way to get a page, only full ones or whatever there is. Both give 0 when there is
  // no more.
  void WritePages(int (*nextPage)(ogg_stream_state*, ogg_page*)) {
    for (ogg_page page; nextPage(&_stream, &page);) {
      _bytes.append(reinterpret_cast<const char*>(page.header), page.header_len);
      _bytes.append(reinterpret_cast<const char*>(page.body), page.body_len);
    }
  }

  vorbis_info _info;
  vorbis_dsp_state _state;
  vorbis_block _block;
  ogg_stream_state _stream;
  std::string _bytes;
};

// Runs also when the reader's constructor throws, since `_file` is complete by then.
void CloseVorbisFile(OggVorbis_File* file) {
  ov_clear(file);
  delete file;
}

}  // namespace

std::string EncodeVorbis(const Waveform& sound) {
  constexpr size_t AtOnce = 1024;
  VorbisEncoder encoder;
  for (size_t first = 0; first < sound.Frames(); first += AtOnce) {
    // 2500 frames go in as 1024, 1024 and 452.
    encoder.Add(&sound.Samples[2 * first], int(std::min(AtOnce, sound.Frames() - first)));
  }
  return encoder.Finish();
}

VorbisReader::VorbisReader(std::string_view bytes) : _bytes(bytes), _file(new OggVorbis_File{}, CloseVorbisFile) {
  // The library keeps `this` for its calls, so the reader must stay where it is. There is no
  // function to close, as nothing was opened.
  ov_callbacks callbacks{.read_func = ReadBytes, .seek_func = Seek, .tell_func = Tell};
  if (ov_open_callbacks(this, _file.get(), nullptr, 0, callbacks) != 0) throw SoundError("This is no Ogg Vorbis file");
  const vorbis_info& info = *ov_info(_file.get(), -1);
  int64_t frames = ov_pcm_total(_file.get(), -1);
  // The total is negative when the library can't tell it. Several streams in a row could differ in
  // rate and channels.
  if (frames <= 0 || info.channels > 2 || ov_streams(_file.get()) != 1) {
    throw SoundError("A sound must be one piece for one or two speakers");
  }
  _channels = info.channels;
  _rate = int(info.rate);
  _frames = size_t(frames);
}

VorbisReader::~VorbisReader() = default;

std::vector<int16_t> VorbisReader::Read(size_t frames) {
  std::vector<int16_t> samples(frames * _channels);
  for (auto rest = std::as_writable_bytes(std::span(samples)); !rest.empty();) {
    // One call often gives less than was asked for, so the loop goes on until all is filled. Zero
    // means the end, so asking for more frames than are left throws too.
    long count = ov_read(_file.get(), reinterpret_cast<char*>(rest.data()), int(rest.size()),
                         std::endian::native == std::endian::big, sizeof(int16_t), true, nullptr);
    if (count <= 0) throw SoundError("The sound is damaged");
    rest = rest.subspan(count);
  }
  return samples;
}

void VorbisReader::JumpTo(size_t frame) {
  if (ov_pcm_seek(_file.get(), int64_t(frame)) != 0) throw SoundError("The sound is damaged");
}

size_t VorbisReader::ReadBytes(void* to, size_t size, size_t count, void* self) {
  auto& reader = *static_cast<VorbisReader*>(self);
  size_t read = reader._bytes.copy(static_cast<char*>(to), size * count, reader._place);
  reader._place += read;
  // As with `fread`, the answer counts items, not bytes; at the end it is 0.
  return read / size;
}

int VorbisReader::Seek(void* self, int64_t offset, int whence) {
  auto& reader = *static_cast<VorbisReader*>(self);
  // The sum is unsigned: 20 back from place 10 wraps to a huge number, which the next check
  // refuses. So `_place` stays within the bytes, as `copy` needs.
  size_t place = (whence == SEEK_SET ? 0 : whence == SEEK_CUR ? reader._place : reader._bytes.size()) + offset;
  if (place > reader._bytes.size()) return -1;
  reader._place = place;
  return 0;
}

long VorbisReader::Tell(void* self) { return long(static_cast<VorbisReader*>(self)->_place); }

}  // namespace engine
