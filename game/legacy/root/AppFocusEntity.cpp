/*
 * Closes the socket when the application pauses, and on return renews as much as the time away
 * calls for. With limits of 15 and 300 seconds, 14 seconds bring just the check of partner levels,
 * 16 also renew points, minigames and boosters, and 301 reload the town instead of all that.
 */
#include "game/legacy/root/AppFocusEntity.h"

#include "engine/frame/Clock.h"
#include "engine/host/Application.h"
#include "game/api/boosters/Match3ItemsParser.h"
#include "game/api/minigames/MiniGamesDataParser.h"
#include "game/api/player/GlintraPointsParser.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/socket/ApiWebSocket.h"

namespace legacy {

AppFocusEntity::AppFocusEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, The<Application>().PauseChanged().Subscribe([this](bool isPaused) { OnApplicationPause(isPaused); }));
}

void AppFocusEntity::OnApplicationPause(bool isPaused) {
  double now = The<Clock>().RealTime();
  if (isPaused) {
    _pausedTime = now;
    return api::ApiWebSocket::Instance()->Disconnect();
  }
  api::ApiWebSocket::Instance()->Reconnect();
  // The socket is back by now in any state, but the data is renewed in the town alone.
  if (_ctx.GetGameLoopState() != GameLoopState::TovnikLoop) return;

  double away = now - _pausedTime;
  if (away >= _ctx.SleepTime) return _ctx.Reload->Execute();
  auto& data = The<api::ApiData>();
  data.Get<api::MainScreenParser>()->UpdatePartnerLevelUp();
  if (away < _ctx.FullUpdateTime) return;
  // Partners pay in points for the use of their services, and the player may have subscribed on a page of the host.
  data.Get<api::GlintraPointsParser>()->RequestAnew(api::Failures::Silent);
  // These are marked as stale, whereas the points above are requested at once.
  data.SetDirty<api::MiniGamesDataParser>();
  data.SetDirty<api::Match3ItemsParser>();
}

}  // namespace legacy
