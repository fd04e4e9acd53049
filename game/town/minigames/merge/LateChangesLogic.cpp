#include "game/town/minigames/merge/LateChangesLogic.h"

#include "engine/tasks/Waits.h"
#include "game/api/errors/InternetMonitor.h"
#include "game/minigames/merge/network/LateChanges.h"

namespace town::minigames {

network::ClientConfig MergeBackendOf(network::ClientConfig town) {
  town.Host += "/merge";
  town.AuthType = network::AuthType::Bearer;
  return town;
}

LateChangesLogic::LateChangesLogic(Ctx ctx) : _ctx(std::move(ctx)) { TellUntilTold(); }

Task<> LateChangesLogic::TellUntilTold() {
  // In seconds. Each pause is twice as long as the one before.
  constexpr float FirstPause = 1, LongestPause = 30;
  auto backend = MergeBackendOf(_ctx.NetworkClientConfig);
  for (float pause = FirstPause;; pause = std::min(2 * pause, LongestPause)) {
    co_await api::InternetMonitor::WhenReachable();
    // Once the player has left the town, it is for the next game to tell.
    if (IsDisposed() || co_await The<::minigames::merge::LateChanges>().Tell(backend)) co_return;
    co_await Delay(pause, TimeKind::Real);
  }
}

}  // namespace town::minigames
