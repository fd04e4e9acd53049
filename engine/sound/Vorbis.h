#pragma once

struct OggVorbis_File;

namespace engine {

struct Waveform;

// The bytes of an Ogg Vorbis file that is as long as the sound, to the frame. The same sound gives the same bytes.
std::string EncodeVorbis(const Waveform& sound);

// Reads such a file. Whatever is wrong with it is a `SoundError`.
class VorbisReader {
 public:
  // The bytes must last as long as the reader.
  explicit VorbisReader(std::string_view bytes);
  VorbisReader(const VorbisReader&) = delete;
  ~VorbisReader();

  // One or two.
  int Channels() const { return _channels; }
  int Rate() const { return _rate; }
  size_t Frames() const { return _frames; }

  // The next so many frames, with the channels by turns.
  std::vector<int16_t> Read(size_t frames);
  // Goes on from this one.
  void JumpTo(size_t frame);

 private:
  static size_t ReadBytes(void* to, size_t size, size_t count, void* self);
  static int Seek(void* self, int64_t offset, int whence);
  static long Tell(void* self);

  std::string_view _bytes;
  size_t _place = 0;
  std::unique_ptr<OggVorbis_File, void (*)(OggVorbis_File*)> _file;
  int _channels = 0;
  int _rate = 0;
  size_t _frames = 0;
};

}  // namespace engine
