#pragma once

#include "engine/base/Ref.h"

namespace engine {

class SoundClip;
class Speakers;

// The way of one clip to the speakers. It ends at once when it goes.
class Channel {
 public:
  Channel(Ref<Speakers> speakers, Ref<SoundClip> clip, bool isLoop);
  Channel(const Channel&) = delete;
  ~Channel();

  void Tune(float gain, float pitch);

  // Keeps the speakers supplied, or holds them back. Tells whether there is still something to be heard.
  bool Feed(bool isPaused);

  // How many seconds into the clip the ear is, which hears later than the speakers are fed. It moves in leaps, and is
  // below 0 until the first sound gets there.
  double Position() const;
  // Goes on from there with the next piece.
  void JumpTo(double seconds);

 private:
  int Ask(int what) const;
  void Refill();

  Ref<Speakers> _speakers;
  Ref<SoundClip> _clip;
  bool _isLoop;
  unsigned _source = 0;
  size_t _nextPiece = 0;
  // How much of the first piece is to be left out.
  double _skipped = 0;
};

}  // namespace engine
