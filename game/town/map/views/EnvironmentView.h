#pragma once

#include "game/town/map/views/ObjectsStateSwitch.h"

namespace town::map {

// A switch between wet and dry has the water in its first group, and what is seen without it in the second.
inline void ShowWater(ObjectsStateSwitch& waterSwitch, bool enabled) { waterSwitch.SetState(enabled ? 0 : 1); }

// What lies around the districts.
class EnvironmentView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  void SetWaterEnabled(bool enabled) { ShowWater(*_waterSwitch, enabled); }

 private:
  Ref<ObjectsStateSwitch> _waterSwitch;
};

}  // namespace town::map
