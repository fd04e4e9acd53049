#include "engine/sound/Channel.h"

#include "engine/sound/OpenAL.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/Speakers.h"

namespace engine {

Channel::Channel(Ref<Speakers> speakers, Ref<SoundClip> clip, bool isLoop)
    : _speakers(std::move(speakers)), _clip(std::move(clip)), _isLoop(isLoop) {
  // When the sound card has no source left, it refuses all that follows, and the channel is over at once.
  alGenSources(1, &_source);
  // Left stays left: nothing of the game has a place in a room.
  alSourcei(_source, AL_DIRECT_CHANNELS_SOFT, AL_TRUE);
}

Channel::~Channel() { alDeleteSources(1, &_source); }

void Channel::Tune(float gain, float pitch) {
  alSourcef(_source, AL_GAIN, gain);
  alSourcef(_source, AL_PITCH, pitch);
}

bool Channel::Feed(bool isPaused) {
  // Asked first: a source that runs dry in between must not be started again with pieces that it has played.
  bool isRunning = Ask(AL_SOURCE_STATE) == AL_PLAYING;
  Refill();
  if (Ask(AL_BUFFERS_QUEUED) == 0) return false;
  if (isPaused && isRunning) alSourcePause(_source);
  if (!isPaused && !isRunning) {
    if (_skipped > 0) alSourcef(_source, AL_SEC_OFFSET, float(std::exchange(_skipped, 0)));
    alSourcePlay(_source);
  }
  return true;
}

double Channel::Position() const {
  // The offset counts from the first piece that is still queued.
  size_t first = _nextPiece - size_t(Ask(AL_BUFFERS_QUEUED));
  ALdouble offsetAndLatency[2] = {};
  alGetSourcedvSOFT(_source, AL_SEC_OFFSET_LATENCY_SOFT, offsetAndLatency);
  double position = double(first % _clip->PieceCount()) * _clip->SecondsInPiece() + _skipped + offsetAndLatency[0] -
                    offsetAndLatency[1];
  if (position < 0 && first >= _clip->PieceCount()) return position + _clip->Seconds();
  return position >= _clip->Seconds() && _isLoop ? position - _clip->Seconds() : position;
}

void Channel::JumpTo(double seconds) {
  alSourceStop(_source);
  alSourcei(_source, AL_BUFFER, 0);
  _nextPiece = std::min(size_t(seconds / _clip->SecondsInPiece()), _clip->PieceCount() - 1);
  _skipped = seconds - double(_nextPiece) * _clip->SecondsInPiece();
}

int Channel::Ask(int what) const {
  ALint answer = 0;
  alGetSourcei(_source, what, &answer);
  return answer;
}

void Channel::Refill() {
  // A second and a half, enough to bridge the longest frames of a change of scenes.
  constexpr int PiecesAhead = 8;
  ALuint played[PiecesAhead];
  alSourceUnqueueBuffers(_source, Ask(AL_BUFFERS_PROCESSED), played);
  for (int queued = Ask(AL_BUFFERS_QUEUED); queued < PiecesAhead; ++queued) {
    if (!_isLoop && _nextPiece == _clip->PieceCount()) return;
    ALuint piece = _clip->Piece(_nextPiece++ % _clip->PieceCount(), _speakers);
    alSourceQueueBuffers(_source, 1, &piece);
  }
}

}  // namespace engine
