/*
 * Unpacks a recording into buffers of the sound card, one piece at a time. The constructor only
 * measures it; Piece fills a buffer when it is first asked for and hands out the same one
 * afterwards.
 */
#include "engine/sound/SoundClip.h"

#include "engine/assets/Assets.h"
#include "engine/files/File.h"
#include "engine/scene/Register.h"
#include "engine/sound/OpenAL.h"
#include "engine/sound/Speakers.h"
#include "engine/sound/Vorbis.h"

namespace engine {

namespace {

// A fifth of a second, which takes about half a millisecond to unpack.
constexpr size_t FramesInPiece = 8192;

Ref<SoundClip> LoadSoundClip(std::string_view key) {
  auto file = The<Assets>().FindFile(fmt::format("{}.ogg", key));
  return file ? New<SoundClip>(file->stem(), ReadFile(*file)) : nullptr;
}

}  // namespace

ASSET(SoundClip, LoadSoundClip)

SoundClip::SoundClip(std::string name, std::string bytes)
    : _name(std::move(name)), _bytes(std::move(bytes)), _reader(std::make_unique<VorbisReader>(_bytes)) {
  _seconds = double(_reader->Frames()) / _reader->Rate();
  _secondsInPiece = double(FramesInPiece) / _reader->Rate();
  // Rounded up: 20000 frames make 3 pieces, the last with 3616 frames.
  _pieces.resize((_reader->Frames() + FramesInPiece - 1) / FramesInPiece);
}

SoundClip::~SoundClip() {
  // A clip that was never heard makes no call to OpenAL. Otherwise the list may still hold zeros,
  // which alDeleteBuffers ignores.
  if (_unpacked > 0) alDeleteBuffers(ALsizei(_pieces.size()), _pieces.data());
}

unsigned SoundClip::Piece(size_t index, const Ref<Speakers>& speakers) {
  // Held until after the destructor's body, so that the speakers are still there when the buffers
  // are deleted.
  _speakers = speakers;
  if (_pieces[index] == 0) UnpackPiece(index);
  return _pieces[index];
}

void SoundClip::UnpackPiece(size_t index) {
  // Pieces asked for in order need no jump, as the reader already stands at the right frame.
  if (index != _nextInReader) _reader->JumpTo(index * FramesInPiece);
  _nextInReader = index + 1;
  auto samples = _reader->Read(std::min(FramesInPiece, _reader->Frames() - index * FramesInPiece));
  alGenBuffers(1, &_pieces[index]);
  alBufferData(_pieces[index], _reader->Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16, samples.data(),
               ALsizei(std::span(samples).size_bytes()), _reader->Rate());
  // Each piece is unpacked once, so an equal count means that the reader has no more work.
  if (++_unpacked == _pieces.size()) _reader = nullptr;
}

}  // namespace engine
