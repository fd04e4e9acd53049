#pragma once

#include "engine/base/Disposable.h"
#include "engine/base/Runtime.h"
#include "engine/random/Random.h"
#include "engine/sound/Voice.h"
#include "engine/streams/Subject.h"

namespace engine {

class TextAsset;

// All that is heard. Sounds come in banks and are asked for by their paths; they go by real time.
//
//     The<Sounds>().Play("event:/Town/Buy");
class Sounds final : public Module {
 public:
  Sounds();
  ~Sounds() override;

  // For the program, before anything plays.
  void Connect(Ref<Speakers> speakers);

  // The bank is known by the asset's name. Throws `SoundError`.
  void LoadBank(const TextAsset& asset);
  // A bank stays until it is unloaded as often as it was loaded; then its sounds stop. Any other name is ignored.
  void UnloadBank(const std::string& name);
  bool HasBankLoaded(const std::string& name) const { return _banks.contains(name); }
  // Those of a bank that is loaded.
  const std::vector<Ref<SoundEvent>>& EventsOf(const std::string& bank) const { return _banks.at(bank).Events; }
  // Nothing when it is in none of the banks.
  Ref<SoundEvent> Find(std::string_view path) const;
  Observable<> BankLoaded() const { return _bankLoaded; }

  // Nothing when it comes too soon after the last time, or is in none of the banks, which is worth a warning.
  Ref<Voice> Play(const std::string& path);
  // A recording that is in no bank, such as a song.
  Ref<Voice> Play(const Ref<SoundClip>& clip, bool isLoop = false);
  bool IsPlaying(std::string_view path) const;

  // What is muted goes on in silence; what is paused stands still.
  bool IsMuted() const { return _isMuted; }
  void SetMuted(bool isMuted);
  bool IsPaused() const { return _isPaused; }
  void SetPaused(bool isPaused) { _isPaused = isPaused; }

  // Seconds as the sound card counts them, without its leaps: the time for what must keep in step with a song.
  double SampleClock() const { return _sampleClock; }

 private:
  struct Bank {
    std::vector<Ref<SoundEvent>> Events;
    int Loads = 0;
  };
  struct LastTime {
    double Time = -std::numeric_limits<double>::infinity();
    int Pitch = 0;
  };

  float NextPitch(const std::vector<float>& pitches, int& last);
  void MakeRoomFor(const Ref<SoundEvent>& event);
  void Update();
  bool Advance(Voice& voice, float seconds);
  void FollowSampleClock(float seconds);

  Ref<Speakers> _speakers;
  std::map<std::string, Bank> _banks;
  Subject<> _bankLoaded;
  std::vector<Ref<Voice>> _voices;
  std::map<std::string, LastTime> _lastTimes;
  Random _random{1};
  bool _isMuted = false;
  bool _isPaused = false;
  double _sampleClock = 0;
  Ref<IDisposable> _updates;
};

}  // namespace engine
