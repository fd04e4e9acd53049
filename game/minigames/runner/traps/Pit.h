#pragma once

#include "engine/scene/Component.h"

namespace minigames::runner {

// A hole in the road. Who drives over it loses the whole tower and all powers, and is thrown back to the middle.
class Pit final : public Component {
 public:
  void OnStart() override;
};

}  // namespace minigames::runner
