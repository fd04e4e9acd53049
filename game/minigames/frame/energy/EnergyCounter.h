#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/SerialDisposable.h"
#include "engine/streams/Subject.h"
#include "engine/text/Text.h"

namespace minigames::frame {

// The player's energy in an arcade game. While levels cost nothing it shows for how much longer.
class EnergyCounter final : public Component {
 public:
  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override { _countdown->Set(nullptr); }

  // From now on levels cost energy again.
  Observable<> InfiniteEnergyEnded() const { return _infiniteEnergyEnded; }

  // May be missing where something else tells the amount.
  Ref<Text> Amount;
  Color AmountColor, NoneLeftColor;
  // Of these two, one is shown.
  Ref<SceneObject> MainState, BoostedState;
  // How long energy is infinite. May be missing, too.
  Ref<Text> TimeLeft;

 private:
  void ShowAmount(int amount);
  void ShowState();

  const Ref<SerialDisposable> _countdown = New<SerialDisposable>();
  Subject<> _infiniteEnergyEnded{this};
};

}  // namespace minigames::frame
