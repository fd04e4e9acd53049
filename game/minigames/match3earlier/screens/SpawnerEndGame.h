#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/ending/EndScreenConfig.h"
#include "game/minigames/match3/ending/EndScreenCtx.h"
#include "game/minigames/match3/ending/ResultScreen.h"
#include "game/minigames/match3/screens/UIFeature.h"
#include "game/minigames/match3/screens/VerdictView.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/screens/LoadLevel.h"

namespace minigames::match3earlier {

// Calls out how the level has ended, and then shows the window for that, with the ways on.
class SpawnerEndGame final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelChannels> Channels;
    Ref<LoadLevel> Ways;
    Ref<match3::EndScreenConfig> Templates;
    Ref<match3::VerdictView> Verdict;
    // With which the windows go.
    Ref<Transform> Parent;
  };

  explicit SpawnerEndGame(Ctx ctx);

 private:
  Task<> Spawn(bool isWin);
  void ShowWin(const match3::EndScreenCtx& shared);
  void ShowLoss(const match3::EndScreenCtx& shared);
  // The player may get energy while they look at it.
  void FollowEnergy(const Ref<match3::ResultScreen>& window);

  Ctx _ctx;
  Ref<match3::UIFeature> _windows;
};

}  // namespace minigames::match3earlier
