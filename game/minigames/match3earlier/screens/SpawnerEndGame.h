#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/ending/EndScreenCtx.h"
#include "game/minigames/match3/screens/UIFeature.h"
#include "game/minigames/match3/screens/VerdictView.h"
#include "game/minigames/match3/screens/WaitingSign.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"
#include "game/minigames/match3earlier/screens/EndWindows.h"
#include "game/minigames/match3earlier/screens/LoadLevel.h"

namespace minigames::match3earlier {

// Calls out how the level has ended, and then shows the window for that, with the ways on.
class SpawnerEndGame final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelChannels> Channels;
    Ref<LoadLevel> Ways;
    Ref<EndWindows> Templates;
    Ref<match3::VerdictView> Verdict;
    Ref<match3::WaitingSign> Waiting;
    // With which the windows go.
    Ref<Transform> Parent;
    // Below 0, the game goes by the energy that there is.
    int AmountOfEnergyPerLevel = -1;
  };

  explicit SpawnerEndGame(Ctx ctx);

 private:
  Task<> Spawn(bool isWin);
  void ShowWin(match3::EndScreenCtx ctx);
  void AddNotes(const match3::WinScreen& window);
  void ShowLoss(const match3::EndScreenCtx& ctx);
  // The player may get energy while they look at it.
  void FollowEnergy(const Ref<match3::ResultScreen>& window);

  Ctx _ctx;
  Ref<match3::UIFeature> _windows;
};

}  // namespace minigames::match3earlier
