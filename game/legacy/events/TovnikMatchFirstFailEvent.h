#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"

namespace legacy {

// Comforts the player after the first level of match-three that they lose on this device: a page of the dialogue comes
// once the verdict has been seen, and the window at the end points to other games.
class TovnikMatchFirstFailEvent final : public BaseDisposable {
 public:
  struct Ctx {
    // Whether the town will be loaded on the way back from a game.
    Ref<Property<bool>> IsLoadedFromOtherMiniGame;
  };

  explicit TovnikMatchFirstFailEvent(Ctx ctx);

 private:
  void OnLevelLost();
  Task<> ShowDialogue();

  Ctx _ctx;
  Ref<IDisposable> _levelEnded;
};

}  // namespace legacy
