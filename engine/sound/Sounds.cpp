/*
 * Keeps the loaded banks and a list of voices. `Play` adds a voice, and after that each late
 * update advances it until it says that it is over, then ends it and drops it. Stopped voices stay
 * in the list while they fade.
 */
#include "engine/sound/Sounds.h"

#include "engine/assets/TextAsset.h"
#include "engine/base/Log.h"
#include "engine/frame/Clock.h"
#include "engine/frame/FrameLoop.h"
#include "engine/sound/SoundBank.h"
#include "engine/sound/SoundError.h"
#include "engine/sound/Speakers.h"

namespace engine {

Sounds::Sounds() : _updates(The<FrameLoop>().On(FramePhase::LateUpdate, [this] { Update(); })) {}

Sounds::~Sounds() {
  // The update calls into this object, so it goes first. Others may still hold the voices, so
  // these are ended, not just dropped.
  _updates->Dispose();
  for (auto& voice : _voices) voice->End();
}

void Sounds::Connect(Ref<Speakers> speakers) {
  _speakers = std::move(speakers);
  SetMuted(_isMuted);
}

void Sounds::LoadBank(const TextAsset& asset) {
  try {
    // Parsing comes before the entry is made, so a broken bank leaves none. A name that is loaded
    // already isn't parsed again.
    if (!HasBankLoaded(asset.Name())) _banks.emplace(asset.Name(), Bank{SoundBank::Parse(asset.Text()).Events});
  } catch (const SoundError& failure) {
    throw SoundError(fmt::format("The sound bank '{}' can't be used: {}", asset.Name(), failure.what()));
  }
  ++_banks.at(asset.Name()).Loads;
  _bankLoaded.OnNextEach();
}

void Sounds::UnloadBank(const std::string& name) {
  auto bank = _banks.find(name);
  if (bank == _banks.end() || --bank->second.Loads > 0) return;
  for (auto& voice : _voices) {
    // A voice holds its event itself, so it can fade out after the bank is erased.
    if (std::ranges::count(bank->second.Events, voice->Event()) > 0) voice->Stop();
  }
  _banks.erase(bank);
}

Ref<Voice> Sounds::Play(const std::string& path) {
  auto event = Find(path);
  if (!event) {
    Log::Warning("There is no sound '{}' in the banks that are loaded", path);
    return {};
  }
  auto& last = _lastTimes[path];
  double now = The<Clock>().RealTime();
  // What is left out doesn't count as the last time: with a gap of 0.05, calls at 0, 0.03 and 0.06
  // play at 0 and 0.06. The first call finds minus infinity and passes.
  if (now - last.Time < event->Style.Gap) return {};
  last.Time = now;
  MakeRoomFor(event);
  return _voices.emplace_back(New<Voice>(event, NextPitch(event->Style.Pitches, last.Pitch), _speakers));
}

Ref<Voice> Sounds::Play(const Ref<SoundClip>& clip, bool isLoop) {
  if (!clip) return {};
  return _voices.emplace_back(New<Voice>(New<SoundEvent>("", clip, SoundStyle{.IsLoop = isLoop}), 0, _speakers));
}

bool Sounds::IsPlaying(std::string_view path) const {
  return std::ranges::any_of(_voices, [&](auto& voice) { return voice->IsPlaying() && voice->Event()->Path == path; });
}

void Sounds::SetMuted(bool isMuted) {
  _isMuted = isMuted;
  // At once, as no frame may follow the loss of focus.
  if (_speakers) _speakers->SetMuted(isMuted);
}

Ref<SoundEvent> Sounds::Find(std::string_view path) const {
  for (auto& [name, bank] : _banks) {
    for (auto& event : bank.Events) {
      if (event->Path == path) return event;
    }
  }
  return {};
}

float Sounds::NextPitch(const std::vector<float>& pitches, int& last) {
  if (pitches.empty()) return 0;
  int count = int(pitches.size());
  // A step smaller than `count` can't lead back to the same place: of three pitches, a step of 2
  // from place 2 gives (2 + 2) % 3 = 1.
  last = (last + _random.Int(1, count)) % count;
  return pitches[last];
}

void Sounds::MakeRoomFor(const Ref<SoundEvent>& event) {
  // The new voice counts already, though it isn't in the list yet. Going from the newest back,
  // with `MostAtOnce` at 4, three are kept and any older one stops.
  int kept = 1;
  for (auto voice = _voices.rbegin(); voice != _voices.rend(); ++voice) {
    if ((*voice)->IsPlaying() && (*voice)->Event() == event && ++kept > event->Style.MostAtOnce) (*voice)->Stop();
  }
}

void Sounds::Update() {
  // What plays would race to its end without them. It goes on in silence instead.
  if (_speakers && !_speakers->AreConnected()) {
    for (auto& voice : _voices) voice->_channel.reset();
    _speakers = {};
  }
  float seconds = The<Clock>().RealDeltaTime();
  FollowSampleClock(seconds);
  std::erase_if(_voices, [&](auto& voice) { return !Advance(*voice, seconds); });
}

bool Sounds::Advance(Voice& voice, float seconds) {
  bool goesOn = false;
  // `goesOn` stays false when the voice throws, so that one is dropped.
  LogFailures([&] { goesOn = voice.Advance(seconds, _isPaused); });
  if (!goesOn) voice.End();
  return goesOn;
}

void Sounds::FollowSampleClock(float seconds) {
  constexpr double LongestLeap = 0.1, Pull = 0.05;
  double behind = _speakers ? _speakers->Clock() - (_sampleClock + seconds) : 0;
  // Small errors are evened out: 0.02 seconds behind adds 0.001 in this frame. Beyond 0.1 the
  // clock leaps, but it doesn't run backwards.
  _sampleClock += std::max(0.0, seconds + (std::abs(behind) > LongestLeap ? behind : behind * Pull));
}

}  // namespace engine
