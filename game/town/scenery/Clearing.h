#pragma once

#include "engine/scene/Component.h"

namespace town::scenery {

// While its object is active, the `Wilderness` leaves free the spot that it is on.
class Clearing final : public Component {
 public:
  static const std::vector<const Clearing*>& All();

  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace town::scenery
