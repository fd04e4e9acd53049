#pragma once

#include "engine/draw/Renderer.h"
#include "game/minigames/merge/items/ItemEntity.h"

namespace minigames::merge {

// A dial that fills while something opens or recharges. It is there only for that long.
class ItemTimerView final : public Component {
 public:
  Ref<Renderer> Dial;
  // It never looks full before it is over.
  float TimerMaxValue = 0.95f;

  void Fields(engine::Fields& f) override;
  void OnUpdate() override;

  void StartTimer(const ItemCooldownData& wait, std::function<DateTime()> getCurrentUtcTime);
  void StopTimer() { Owner().SetActive(false); }

 private:
  ItemCooldownData _wait;
  std::function<DateTime()> _getCurrentUtcTime;
};

}  // namespace minigames::merge
