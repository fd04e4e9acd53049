#pragma once

#include "game/core/entity/BaseDisposable.h"

namespace content {
class KeyedAssetLoader;
}

namespace town {

class LegacyTovnikSceneConfig;
namespace map {
class DecorContainerView;
}

// The keys of decors by the names of their spots.
using DecorsBySpots = tsl::ordered_map<std::string, std::string>;

// Puts what the player once built on its spots.
class LegacyDecorsLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<LegacyTovnikSceneConfig> SceneConfig;
    town::DecorsBySpots DecorsBySpots;
    Ref<map::DecorContainerView> DecorContainerTemplate;
    // It has loaded them all.
    Ref<content::KeyedAssetLoader> AssetLoader;
  };

  static std::string AssetKeyOf(const std::string& decorKey) { return "legacy/" + decorKey; }

  explicit LegacyDecorsLogic(const Ctx& ctx);
};

}  // namespace town
