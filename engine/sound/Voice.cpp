/*
 * Moves one sound on, frame by frame: `Advance` fades it, tunes and feeds its channel and then
 * works out where the ear is. Stopping, pausing, volume and parameters are merely noted until
 * then; a jump reaches the channel at once. Without a channel, time alone moves the position and
 * ends the sound.
 */
#include "engine/sound/Voice.h"

#include "engine/frame/Clock.h"
#include "engine/sound/SoundClip.h"
#include "engine/sound/Waveform.h"

namespace engine {

Voice::Voice(Ref<SoundEvent> event, float semitones, const Ref<Speakers>& speakers)
    : _event(std::move(event)), _semitones(semitones) {
  if (speakers) _channel.emplace(speakers, _event->Clip, _event->Style.IsLoop);
}

bool Voice::Advance(float seconds, bool isAllPaused) {
  bool isPaused = _isPaused || isAllPaused;
  // Speakers fetch less often than there are frames. What has been silent for two ends or stands still without a click.
  bool isUnheard = _silentFrames >= 2;
  // The fade stands still in a pause, so a voice stopped there ends without finishing it. One
  // stopped before its first frame ends unheard.
  if (!_isPlaying && isUnheard && (_fade == 0 || isPaused)) return false;
  // It comes back in silence, too, and then as loud as it was.
  bool comesBack = !_positionTime && _fade > 0;
  if (!isPaused) Fade(seconds);

  // After a pause or a jump the first frame is silent, which avoids a click. A new voice has a
  // fade of 0 here and isn't held back.
  float gain = isPaused || comesBack ? 0 : Gain();
  _silentFrames = gain > 0 ? 0 : _silentFrames + 1;
  if (_channel) _channel->Tune(gain, Pitch());
  // The channel is told to stand still only after two silent frames.
  bool goesOn =
      _channel ? _channel->Feed(isPaused && isUnheard) : _event->Style.IsLoop || _position < _event->Clip->Seconds();
  if (goesOn) FollowEar(seconds, isPaused);
  return goesOn;
}

void Voice::FollowEar(float seconds, bool isPaused) {
  constexpr double LongestLeap = 0.1, Pull = 0.05;
  bool isNew = !_positionTime;
  // Without a time, `Position` stands still, and the next frame that isn't paused counts as new.
  _positionTime.reset();
  if (isPaused) return;
  _positionTime = The<Clock>().RealTime();
  double length = _event->Clip->Seconds();
  if (!isNew || !_channel) _position += seconds * Pitch();
  if (_event->Style.IsLoop && _position >= length) _position -= length;
  if (!_channel) return;
  double behind = _channel->Position() - _position;
  // The channel's position is taken over whole at first or when it is far off, else by a
  // twentieth: 0.02 seconds behind adds 0.001.
  _position += isNew || std::abs(behind) > LongestLeap ? behind : behind * Pull;
}

double Voice::Position() const {
  return _position + (_positionTime ? (The<Clock>().RealTime() - *_positionTime) * Pitch() : 0);
}

void Voice::JumpTo(double seconds) {
  _position = std::clamp(seconds, 0.0, _event->Clip->Seconds());
  // The next frame then starts afresh from the channel's position.
  _positionTime.reset();
  if (_channel) _channel->JumpTo(_position);
}

void Voice::Fade(float seconds) {
  float duration = _isPlaying ? _event->Style.FadeIn : _event->Style.FadeOut;
  // With a fade of 0.05 seconds, a frame of 0.02 takes away 0.4. Without a duration, one step does
  // it all.
  float step = duration > 0 ? seconds / duration : 1;
  _fade = std::clamp(_fade + (_isPlaying ? step : -step), 0.0f, 1.0f);
}

void Voice::End() {
  _isPlaying = false;
  _channel.reset();
}

float Voice::Gain() const {
  float gain = GainOf(_event->Style.Decibels) * _volume * _fade;
  for (auto& [name, parameter] : _event->Style.Parameters) {
    if (parameter.Volume) gain *= parameter.Volume->At(ValueOf(name, parameter));
  }
  // A curve may go below 0, but a gain can't.
  return std::max(gain, 0.0f);
}

float Voice::Pitch() const {
  float semitones = _semitones;
  for (auto& [name, parameter] : _event->Style.Parameters) {
    if (parameter.Pitch) semitones += parameter.Pitch->At(ValueOf(name, parameter));
  }
  return PitchOf(semitones);
}

float Voice::ValueOf(const std::string& name, const SoundStyle::Parameter& parameter) const {
  auto value = _parameters.find(name);
  return value == _parameters.end() ? parameter.Default : value->second;
}

}  // namespace engine
