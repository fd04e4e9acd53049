#pragma once

#include "engine/canvas/Canvas.h"
#include "game/minigames/frame/routing/Router.h"

namespace engine {
class Camera;
}

namespace minigames::frame {

// What the interface of a game stands on: its canvases, the router of its widgets, and what happens to the game behind
// a higher layer of them.
class UiCoreEntity final : public BaseDisposable {
 public:
  struct Features {
    // Whether the game runs out of focus behind a higher layer, and whether widgets may be frozen there.
    bool Blur = true;
    bool Snapshot = true;
    // Whether there is a canvas behind everything that the camera sees.
    bool Sky = false;
  };

  struct Ctx {
    Ref<engine::Camera> Camera;
    Ref<WidgetTable> WidgetsMap;
    Observable<RouteState> Route;
    Observable<> Undo;
    UiCoreEntity::Features Features;
  };

  explicit UiCoreEntity(Ctx ctx);

  // They go with the scene, so that a game which has ended doesn't lose its face before that.
  const Ref<Canvas>& UiCanvas() const { return _uiCanvas; }
  // Nothing without the feature.
  const Ref<Canvas>& SkyCanvas() const { return _skyCanvas; }
  // Newest first.
  std::vector<RouteState> GetHistory() const { return _router->GetHistory(); }

 private:
  void OnScreenResized();

  Ref<Canvas> _uiCanvas, _skyCanvas;
  Ref<Property<bool>> _isBackplateEnabled = AddTo(this, New<Property<bool>>());
  Ref<Router> _router;
};

}  // namespace minigames::frame
