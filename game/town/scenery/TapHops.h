#pragma once

#include "engine/scene/Component.h"

namespace town::scenery {

class Rubber;

// Lets what a finger touches through the main camera give way, and hop when it was tapped.
class TapHops final : public Component {
 public:
  void OnUpdate() override;

 private:
  Ref<Rubber> _touched;
};

}  // namespace town::scenery
