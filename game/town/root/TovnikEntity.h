#pragma once

#include "engine/tasks/CompletionSource.h"
#include "game/town/root/TownData.h"
#include "game/town/root/TownServices.h"

namespace content {
class KeyedAssetLoader;
}

namespace town {

struct TovnikConfig;

// The running town. It makes all features and what they share, and owns them; beyond that it does nothing.
class TovnikEntity final : public BaseDisposable {
 public:
  struct Ctx {
    TownServices App;
    TownArrival Arrival;
    Ref<TovnikConfig> Config;
    TownAssets Assets;
    TownFiles Files;
    TownState State;
    Ref<content::KeyedAssetLoader> AssetLoader;
    // True when the player is back, false when they leave.
    Observable<bool> ApplicationFocusChanged;
    // Is completed when the town may be shown.
    engine::CompletionSource<> CompletionSource;
  };

  explicit TovnikEntity(const Ctx& ctx);
};

}  // namespace town
