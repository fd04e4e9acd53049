/*
 * Plays a sound event by its name and remembers the wish while no loaded bank has it. Play notes
 * that it waits, and CatchUp looks again whenever a bank is loaded. Parameters are kept here, so
 * that each new voice gets them.
 */
#include "engine/sound/SoundEmitter.h"

#include "engine/scene/Register.h"
#include "engine/sound/Sounds.h"

namespace engine {

COMPONENT(SoundEmitter)

void SoundEmitter::Fields(engine::Fields& f) {
  f("Event", Event);
  f("Parameters", _parameters);
  f.Action("Play", [this] { Play(); });
  f.Action("Stop", [this] { Stop(); });
}

void SoundEmitter::OnAwake() {
  AddTo(this, The<Sounds>().BankLoaded().Subscribe([this] { CatchUp(); }));
}

void SoundEmitter::Play() {
  if (Event.empty()) return;
  _isPaused = false;
  _awaitsBank = !The<Sounds>().Find(Event);
  auto voice = The<Sounds>().Play(Event);
  // Without a new voice, the former one stays and isn't stopped.
  if (!voice) return;
  LeaveVoice();
  _voice = voice;
  for (auto& [name, value] : _parameters) _voice->SetParameter(name, value);
}

// By then, what any other sound was for is long over.
void SoundEmitter::CatchUp() {
  auto event = _awaitsBank ? The<Sounds>().Find(Event) : nullptr;
  // The bank may have been a different one; then the emitter goes on waiting.
  if (!event) return;
  _awaitsBank = false;
  if (!event->Style.IsLoop) return;
  // Play clears the pause, so one that was set while waiting must be saved and put back.
  bool isPaused = _isPaused;
  Play();
  SetPaused(isPaused);
}

void SoundEmitter::Stop() {
  // Otherwise a bank loaded later would start a loop that was already stopped.
  _awaitsBank = false;
  if (_voice) _voice->Stop();
}

// What would never end by itself must not be left behind.
void SoundEmitter::LeaveVoice() {
  if (_voice && (_voice->Event()->Style.IsLoop || _voice->IsPaused())) _voice->Stop();
}

// Waiting counts as playing, even though nothing is heard yet.
bool SoundEmitter::IsPlaying() const { return _awaitsBank || (_voice && _voice->IsPlaying()); }

void SoundEmitter::SetPaused(bool isPaused) {
  _isPaused = isPaused;
  if (_voice) _voice->SetPaused(isPaused);
}

void SoundEmitter::SetParameter(const std::string& name, float value) {
  _parameters[name] = value;
  if (_voice) _voice->SetParameter(name, value);
}

std::optional<float> SoundEmitter::Parameter(const std::string& name) const {
  auto value = _parameters.find(name);
  return value == _parameters.end() ? std::nullopt : std::optional(value->second);
}

}  // namespace engine
