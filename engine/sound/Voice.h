#pragma once

#include "engine/sound/Channel.h"
#include "engine/sound/SoundEvent.h"

namespace engine {

// A sound while it plays. `Sounds` keeps it until it is over. All that it is told in one frame takes effect together.
class Voice final : public Object {
 public:
  // Without speakers it keeps time in silence.
  Voice(Ref<SoundEvent> event, float semitones, const Ref<Speakers>& speakers);

  const Ref<SoundEvent>& Event() const { return _event; }

  // Until it is over or told to stop; also in a pause.
  bool IsPlaying() const { return _isPlaying; }

  // Fades out as its style says.
  void Stop() { _isPlaying = false; }
  bool IsPaused() const { return _isPaused; }
  void SetPaused(bool isPaused) { _isPaused = isPaused; }
  void SetVolume(float volume) { _volume = volume; }
  // How many seconds into its clip the ear is in this frame; below 0 until the first sound gets there. It goes evenly,
  // so that what moves by it keeps in step with what is heard.
  double Position() const;
  void JumpTo(double seconds);
  // One that the event doesn't have does nothing.
  void SetParameter(const std::string& name, float value) { _parameters[name] = value; }

 private:
  friend class Sounds;

  // Tells whether it goes on.
  bool Advance(float seconds, bool isAllPaused);
  void Fade(float seconds);
  void FollowEar(float seconds, bool isPaused);
  void End();
  // What the parameters make of it.
  float Gain() const;
  float Pitch() const;
  float ValueOf(const std::string& name, const SoundStyle::Parameter& parameter) const;

  Ref<SoundEvent> _event;
  float _semitones;
  std::optional<Channel> _channel;
  std::map<std::string, float> _parameters;
  bool _isPlaying = true;
  bool _isPaused = false;
  float _volume = 1;
  float _fade = 0;
  // A new one has never been heard.
  int _silentFrames = 2;
  // Where the ear was in the last frame, and the game's real time then, unless it stands still.
  double _position = 0;
  std::optional<double> _positionTime;
};

}  // namespace engine
