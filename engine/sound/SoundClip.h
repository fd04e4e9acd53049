#pragma once

#include "engine/base/Ref.h"

namespace engine {

class Speakers;
class VorbisReader;

// A recording: one of a bank, or the asset `KEY.ogg`. It stays packed until it is first heard, and is unpacked piece by
// piece then, just ahead of the ear, so that even a long one starts at once.
class SoundClip final : public Object {
 public:
  // Throws `SoundError` when the bytes are no Ogg Vorbis file.
  SoundClip(std::string name, std::string bytes);
  ~SoundClip() override;

  const std::string& Name() const { return _name; }
  const std::string& Bytes() const { return _bytes; }
  double Seconds() const { return _seconds; }

  // For what plays it: the pieces as buffers of the sound card.
  size_t PieceCount() const { return _pieces.size(); }
  double SecondsInPiece() const { return _secondsInPiece; }
  unsigned Piece(size_t index, const Ref<Speakers>& speakers);

 private:
  void UnpackPiece(size_t index);

  std::string _name;
  std::string _bytes;
  double _seconds;
  double _secondsInPiece;
  std::unique_ptr<VorbisReader> _reader;  // until all is unpacked
  size_t _nextInReader = 0, _unpacked = 0;
  Ref<Speakers> _speakers;        // the pieces are theirs
  std::vector<unsigned> _pieces;  // 0 for those that were not heard yet
};

}  // namespace engine
