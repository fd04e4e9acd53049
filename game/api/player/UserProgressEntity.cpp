#include "game/api/player/UserProgressEntity.h"

#include "game/api/player/UserProgress.h"
#include "game/api/screens/MainScreenParser.h"

namespace api {

UserProgressEntity::UserProgressEntity(Ctx ctx) {
  ctx.UserProgress->Update();
  auto notification = ctx.UserProgress->LevelUpNotification;
  // Later ones know less than what has happened in the game meanwhile.
  auto firstScreen = The<ApiData>().Get<MainScreenParser>()->DataChanged().First();
  AddTo(this, firstScreen.Subscribe([notification](const MainScreenData& screen) {
    notification->Set(screen.UnclaimedLevelsRewards > 0);
  }));
  AddTo(this, ctx.AllUserRewardsClaimed.Subscribe([notification] { notification->Set(false); }));
}

}  // namespace api
