#pragma once

#include "engine/scene/Layers.h"
#include "engine/streams/Command.h"
#include "game/minigames/frame/routing/IWidget.h"
#include "game/minigames/frame/routing/RouteState.h"

namespace minigames::frame {

// How a picture of the screen is to be taken.
struct SnapshotOptions {
  // Which of the two: the second covers the first.
  int TextureIndex = 0;
  // What the camera sees for it.
  engine::LayerMask LayerMask = LayerMask::All();
  std::vector<Ref<Transform>> IgnoredObjects;
};

// Has the widgets below a higher layer replaced by a picture of them, so that they can be switched off where they stand
// and be there again without any movement.
class RouteSnapshot {
 public:
  struct Ctx {
    Ref<WidgetTable> WidgetsMap;
    Ref<Command<SnapshotOptions>> TakeSnapshot;
    // Takes away the last one.
    Ref<Command<>> ReleaseSnapshot;
  };

  explicit RouteSnapshot(Ctx ctx) : _ctx(std::move(ctx)) {}

  // Before a higher state is shown. What is frozen no longer has to be hidden.
  void Freeze(const RouteState& from, const RouteState& to, WidgetIds& toHide);
  // Before a lower state is shown again: what comes back by `Release` doesn't have to be shown.
  void KeepFrozen(const RouteState& to, WidgetIds& toShow) const;
  // When the higher state is gone.
  void Release(const RouteState& to);
  // All anew, of the same widgets.
  void Retake();

 private:
  struct Still {
    // What it lies over.
    int Layer = 0;
    std::optional<int> TextureIndex;
    engine::LayerMask LayerMask;
    WidgetIds Seen, Frozen;
  };

  void Take(const Still& still) const;

  Ctx _ctx;
  std::vector<Still> _stills;
};

}  // namespace minigames::frame
