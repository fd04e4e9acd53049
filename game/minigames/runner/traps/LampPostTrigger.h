#pragma once

#include "engine/scene/Transform.h"

namespace minigames::runner {

// The lamp of a post that bends over the road. It knocks off one box at most, and wobbles.
class LampPostTrigger final : public Component {
 public:
  Ref<Transform> Post;

  void Fields(engine::Fields& f) override { f("Post", Post); }
  void OnStart() override;

 private:
  void Wobble();
};

}  // namespace minigames::runner
