#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "game/minigames/match3/screens/Movers.h"

namespace match3 {

// Calls out how a level has ended, at once: the end screen has to wait for the backend.
class VerdictView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  Task<> Announce(bool isWin);

  // Of these two, one is shown.
  Ref<SceneObject> Won, Lost;
  Movers ShowMovers, HideMovers;
  // Seconds between the two.
  float Stay = 1;
};

}  // namespace match3
