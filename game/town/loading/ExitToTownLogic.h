#pragma once

#include "engine/streams/Observable.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/town/loading/SceneShortcut.h"

namespace town {

// The way back from a scene that stands in the town's place.
class ExitToTownLogic final : public BaseDisposable {
 public:
  struct Ctx {
    std::function<void()> ReturnToTown;
    Observable<> Exit;
  };

  explicit ExitToTownLogic(const Ctx& ctx) {
    auto leave = [returnToTown = ctx.ReturnToTown] { TryInvoke(returnToTown); };
    AddTo(this, ctx.Exit.Subscribe(leave));
    AddTo(this, SceneShortcut("Return To Tovnik", leave));
  }
};

}  // namespace town
