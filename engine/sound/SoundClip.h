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
  size_t PieceCount() const { return _pieceCount; }
  unsigned Piece(size_t index, const Ref<Speakers>& speakers);

 private:
  void UnpackPiece();

  std::string _name;
  std::string _bytes;
  double _seconds;
  size_t _pieceCount;
  std::unique_ptr<VorbisReader> _reader;  // until all is unpacked
  Ref<Speakers> _speakers;                // the pieces are theirs
  std::vector<unsigned> _pieces;
};

}  // namespace engine
