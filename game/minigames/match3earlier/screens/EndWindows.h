#pragma once

#include "engine/data/Fields.h"
#include "game/minigames/match3/ending/LoseScreen.h"
#include "game/minigames/match3/ending/WinScreen.h"

namespace minigames::match3earlier {

// The templates of the windows that end a level, and of the canvas that they lie on.
struct EndWindows final : Object {
  void Fields(engine::Fields& f);

  Ref<SceneObject> Canvas;
  // Both windows have their `EndNotes`.
  Ref<match3::WinScreen> Win;
  // One of them points to the town's other games.
  Ref<match3::LoseScreen> Loss, LossWithOtherGames;
};

}  // namespace minigames::match3earlier
