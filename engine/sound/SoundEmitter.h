#pragma once

#include "engine/scene/Component.h"

namespace engine {

class Voice;

// Plays one event of the banks for its object. When that is destroyed, a loop stops and all else rings out.
class SoundEmitter final : public Component {
 public:
  // Its path. With none, the emitter is silent.
  std::string Event;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnDestroy() override { LeaveVoice(); }

  // A loop begins anew, or with its bank if that is still to come; any other sound comes on top of the last one.
  void Play();
  void Stop();
  // Also while the bank is still to come.
  bool IsPlaying() const;
  // For what plays now, or is to begin with its bank.
  void SetPaused(bool isPaused);

  // Counts for what plays now and for all that follows.
  void SetParameter(const std::string& name, float value);
  // What the emitter's data or `SetParameter` said.
  std::optional<float> Parameter(const std::string& name) const;

 private:
  void CatchUp();
  void LeaveVoice();

  std::map<std::string, float> _parameters;
  Ref<Voice> _voice;
  bool _awaitsBank = false, _isPaused = false;
};

}  // namespace engine
