#include "game/api/player/UserProgressEntity.h"

#include "engine/tasks/Waits.h"
#include "game/api/player/UserProgress.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/network/client/Retry.h"

namespace api {

UserProgressEntity::UserProgressEntity(Ctx ctx) {
  FindOutLevel(ctx.UserProgress);
  auto notification = ctx.UserProgress->LevelUpNotification;
  // Later ones know less than what has happened in the game meanwhile.
  auto firstScreen = The<ApiData>().Get<MainScreenParser>()->DataChanged().First();
  AddTo(this, firstScreen.Subscribe([notification](const MainScreenData& screen) {
    notification->Set(screen.UnclaimedLevelsRewards > 0);
  }));
  AddTo(this, ctx.AllUserRewardsClaimed.Subscribe([notification] { notification->Set(false); }));
}

Task<> UserProgressEntity::FindOutLevel(Ref<api::UserProgress> progress) {
  bool isKnown = co_await progress->Update();
  for (int tries = 1; !isKnown && !IsDisposed(); ++tries) {
    co_await Delay(network::PauseAfter(tries), TimeKind::Real);
    isKnown = !IsDisposed() && co_await progress->Update(Failures::Silent);
  }
}

}  // namespace api
