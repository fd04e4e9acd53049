#pragma once

#include "engine/streams/Property.h"
#include "engine/tasks/CompletionSource.h"
#include "game/core/entity/BaseDisposable.h"

namespace app {
class ILoaderScreen;
}
namespace config {
class IReadOnlyFeatures;
}
namespace network {
class INetworkClient;
}

namespace town::attractions {

// Decides whether the river has water: it has when its toggle is on, or the player has finished its seasonal event.
// Once it flows, nothing dries it until the town is loaded anew.
class RiverEntity final : public BaseDisposable {
 public:
  static constexpr auto SeasonalBusinessId = "river_feb2025";

  struct Ctx {
    Ref<config::IReadOnlyFeatures> Features;
    // Completed by the first decision.
    CompletionSource<> LoadCompletion;
    // Asks the backend about the event again.
    Observable<> UpdateRiver;
    Ref<network::INetworkClient> NetworkClient;
    Ref<Property<bool>> IsWaterEnabled;
    // Hides the change from a player who is already there.
    Ref<app::ILoaderScreen> Loader;
  };

  explicit RiverEntity(Ctx ctx);

 private:
  Task<> DecideAtStart();
  Task<> UpdateRiver();
  Task<> ShowRiver();
  Task<bool> IsEventFinished();

  Ctx _ctx;
  bool _isFlowing = false;
};

}  // namespace town::attractions
