#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/streams/Subject.h"
#include "engine/text/Text.h"

namespace minigames::frame {

// Shows how long it takes until the player's next point of energy is back, and then has it counted. Nothing is shown
// while none is on its way, or none is needed.
class EnergyGainTimer final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override { ActivateTimer(); }
  void OnDisable() override { _countdown->Set(nullptr); }

  // Begins anew, for energy that has changed.
  void ActivateTimer();
  Observable<> Completed() const { return _completed; }

  Ref<Text> Timer;
  Ref<SceneObject> Background;

 private:
  void Show(bool isShown);
  void Complete();

  const Ref<SerialDisposable> _countdown = New<SerialDisposable>();
  Subject<> _completed{this};
};

}  // namespace minigames::frame
