#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/network/http/ClientConfig.h"

namespace town::minigames {

// Where the merge-two game has its own backend: below the town's.
network::ClientConfig MergeBackendOf(network::ClientConfig town);

// Has the backend hear of what was done in merge-two and couldn't be told before the player left, as soon as the line
// is good again. The town lacks its coins until then.
class LateChangesLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // The town's.
    network::ClientConfig NetworkClientConfig;
  };

  explicit LateChangesLogic(Ctx ctx);

 private:
  Task<> TellUntilTold();

  Ctx _ctx;
};

}  // namespace town::minigames
