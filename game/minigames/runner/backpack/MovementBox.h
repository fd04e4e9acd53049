#pragma once

#include "engine/scene/Transform.h"
#include "engine/streams/Subject.h"

namespace minigames::runner {

// A box of the tower. Its place is its middle.
class MovementBox final : public Component {
 public:
  // Half of it.
  float BoxHeight = 0.1f;
  float AnimationDuration = 0.3f;

  void Fields(engine::Fields& f) override;

  // Pops up out of the last box, rises high above it, and drops onto it. The first one flies from where it is.
  void Move(const Ref<MovementBox>& lastBox);
  Observable<> Landed() const { return _landed; }

 private:
  Subject<> _landed{this};
};

}  // namespace minigames::runner
