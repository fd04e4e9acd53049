#pragma once

#include "game/app/scenes/SceneFactory.h"

namespace town {

// What the application lends the town: the backend, the host, analytics, toggles, and the way to other scenes.
struct TownServices : app::SceneFactory::Ctx {
  Ref<Property<bool>> IsHapticsEnabled;
  std::function<void(host::NativeHapticType)> PlayHaptic;
};

// What the scene before wants the town to open with.
struct TownArrival {
  app::UiRoutes InitialUiState;
  std::vector<int64_t> MissionsToShowOnTovnikStart;
};

}  // namespace town
