#pragma once

#include "engine/input/Pointer.h"
#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace minigames::strap {

class Builder;

// Leads one finger over the van's frame, as long as it lives: the last that came down beside the interface, until it is
// lifted or a pause begins. While it has tape in hand, others don't count.
class InputHandler final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<strap::Builder> Builder;
    Ref<ReadOnlyProperty<bool>> InPause;
  };

  explicit InputHandler(Ctx ctx);

 private:
  void FollowFinger();
  void Lead(const Pointer& finger);
  void LetGo(bool isMeant);

  Ctx _ctx;
  int _finger = 0;
  // Where it was last, seen from the van.
  std::optional<Vec2> _last;
};

}  // namespace minigames::strap
