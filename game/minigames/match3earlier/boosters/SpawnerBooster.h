#pragma once

#include "game/core/entity/BaseDisposable.h"
#include "game/minigames/match3/boosters/BoosterPanelUiView.h"
#include "game/minigames/match3/config/StaticDataListBooster.h"
#include "game/minigames/match3earlier/board/LevelChannels.h"

namespace minigames::match3earlier {

// The bar of boosters below the board: what the player has of each, and which one is in hand. Tells the town of each
// that is spent.
class SpawnerBooster final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LevelChannels> Channels;
    Ref<match3::StaticDataListBooster> Boosters;
    Ref<match3::BoosterPanelUiView> View;
  };

  explicit SpawnerBooster(Ctx ctx);

 private:
  // The town's numbers count when the player comes from there, and the saved ones from then on.
  static void SetBoosters();
  void AddButton(const match3::StaticDataBooster& booster);
  // Puts it away if it is in hand.
  void Click(match3::BoosterType type);

  Ctx _ctx;
};

}  // namespace minigames::match3earlier
