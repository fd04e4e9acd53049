#pragma once

#include "game/data/map/BillboardItems.h"
#include "game/data/minigames/MiniGameStatus.h"
#include "game/data/player/MainScreen.h"
#include "game/data/player/UserOnboardingSteps.h"
#include "game/network/endpoints/StaticConfigs.h"
#include "game/town/map/completion/DistrictConstructionCompletion.h"
#include "game/town/map/items/IMapItemsProvider.h"

namespace match3 {
class LevelsListConfig;
}

namespace town {

namespace attractions {
struct BubblesConfig;
struct MiningConfig;
}  // namespace attractions
namespace dialogues {
struct DialoguesConfig;
}
namespace missions {
struct MissionsConfig;
}
namespace promocodes {
struct PromocodesConfig;
}

// The settings that `TovnikConfig` only refers to.
struct TownAssets {
  Ref<missions::MissionsConfig> MissionsConfig;
  Ref<promocodes::PromocodesConfig> PromocodesConfig;
  Ref<attractions::BubblesConfig> BubblesConfig;
  Ref<attractions::MiningConfig> MiningConfig;
  Ref<dialogues::DialoguesConfig> DialoguesConfig;
  Ref<match3::LevelsListConfig> Match3LevelsData;
};

// The static files of the content server. One that could be neither fetched nor remembered is absent.
struct TownFiles {
  network::TovnikUrlsConfig TovnikUrlsConfig;
  // No town is built without this one.
  std::optional<network::TovnikShopItemIdsConfig> TovnikShopItemIdsConfig;
  std::optional<network::GlintraPlaqueRefreshConfig> GlintraPlaqueRefreshConfig;
  std::optional<network::TovnikStartZoomConfig> TovnikStartZoomConfig;
  std::optional<network::TovnikDecorOffsetsConfig> TovnikDecorOffsetsConfig;
  std::optional<network::TovnikOnboarding> TovnikOnboarding;
};

// What the backend knows of the player as the town opens. What it has failed to tell is empty.
struct TownState {
  Ref<data::MainScreen> MainScreenData;
  bool UserHasGlintra = false;
  int UserGlintraPoints = 0;
  data::BillboardItems BillboardItems;
  bool HasLegacyTovnik = false;
  std::vector<data::MiniGameStatus> MiniGames;
  data::UserOnboardingSteps OnboardingSteps;
  std::vector<map::DistrictConstructionCompletion> DistrictCompletions;
  Ref<map::IMapItemsProvider> MapItems;
};

}  // namespace town
