#pragma once

#include "game/app/scenes/SceneContext.h"
#include "game/network/endpoints/StaticConfigs.h"
#include "game/town/gameevents/IGameEvent.h"
#include "game/town/input/InputLock.h"
#include "game/town/startup/StartupConfig.h"

namespace town {

class ICameraControl;

// The first of the town's game events. The camera glides down to the town, unless the player comes back to screens
// that they had open.
class StartupEntity final : public BaseGameEvent {
 public:
  struct Ctx {
    StartupConfig Config;
    Ref<ICameraControl> CameraControl;
    Ref<Command<>> HideUi;
    Ref<Command<bool>> SetInputLocked;
    network::TovnikStartZoomConfig TovnikStartZoomConfig;
    std::function<void()> HandleStartupComplete;
    std::function<void(const std::vector<RouteState>&)> RouteUi;
    app::UiRoutes InitialUiState;
  };

  explicit StartupEntity(Ctx ctx);

  Task<> Run() override;

 private:
  void OnDispose() override { _inputLock.reset(); }

  bool HasInitialUiState() const;
  bool TryRouteUi() const;
  Task<> GlideIn();

  Ctx _ctx;
  std::optional<InputLock> _inputLock;
};

}  // namespace town
