#pragma once

#include "engine/scene/Component.h"
#include "game/minigames/merge/items/ItemEntity.h"

namespace minigames::merge {

// Shows how far something has come that opens or recharges. It is there only for that long.
class BaseItemTimerView : public Component {
 public:
  // It never looks full before it is over.
  float TimerMaxValue = 0.95f;

  void Fields(engine::Fields& f) override { f("TimerMaxValue", TimerMaxValue); }
  void OnUpdate() override;

  void StartTimer(const ItemCooldownData& wait, std::function<DateTime()> getCurrentUtcTime);
  void StopTimer() { Owner().SetActive(false); }

 protected:
  // From 0 to 1.
  virtual void UpdateCooldownProgress(float progress) = 0;

 private:
  ItemCooldownData _wait;
  std::function<DateTime()> _getCurrentUtcTime;
};

}  // namespace minigames::merge
