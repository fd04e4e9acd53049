/*
 * Declares the root of the map and the bundle of all that it is built from. The inputs are grouped
 * by topic into plain structs, and the context inherits from each group, so that a building step
 * reads any of them as a direct member without naming its group. Everything comes in once, through
 * the constructor; the class adds no other method. State that the map may only watch comes as
 * read-only properties, and what it sets off elsewhere goes through commands and functions.
 */
#pragma once

#include "engine/math/Rect.h"
#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/analytics/named/Extensions.h"
#include "game/data/map/BillboardItems.h"
#include "game/host/Profile.h"
#include "game/host/requests/Payloads.h"
#include "game/network/endpoints/StaticConfigs.h"
#include "game/network/endpoints/TovnikUrlsConfig.h"
#include "game/town/attractions/Pinatas.h"
#include "game/town/daily/Glintraometer.h"
#include "game/town/input/SceneGestures.h"
#include "game/town/map/completion/DistrictConstructionCompletion.h"
#include "game/town/map/purchasing/SharedTrade.h"
#include "game/town/rewards/RewardEvents.h"
#include "game/town/shop/ShopEvents.h"
#include "game/town/sounds/SoundType.h"
#include "game/town/ui/routing/RouteState.h"

namespace analytics {
// A declaration is enough for these types, since the structs below hold them only through Ref;
// code that calls into one needs its header.
class IReportAnalytics;
class ITallyxAnalytics;
}  // namespace analytics
namespace config {
class IReadOnlyFeatures;
}
namespace content {
class KeyedAssetLoader;
}
namespace engine {
class Camera;
}
namespace network {
class INetworkClient;
}
namespace town {
class ICameraControl;
class IGameEvents;
class IUiCommon;
struct RewardsConfig;
}  // namespace town

namespace town::attractions {
struct BubblesConfig;
struct MiningConfig;
}  // namespace town::attractions

namespace town::map {

class IMapItemsProvider;

// What the map is made from.
struct MapSources {
  // Where a member bears the name of its type, the type is qualified. Written bare, the name would
  // change its meaning inside the struct, which compilers may reject.
  host::Profile Profile;
  Ref<config::IReadOnlyFeatures> Features;
  network::TovnikDecorOffsetsConfig TovnikDecorOffsetsConfig;
  Ref<IMapItemsProvider> MapItems;
  // The same element type that ConstructionCompletionsRequest answers with.
  std::vector<DistrictConstructionCompletion> DistrictCompletions;
  Ref<content::KeyedAssetLoader> AssetLoader;
  Ref<network::INetworkClient> NetworkClient;
  Ref<analytics::IReportAnalytics> Analytics;
  Ref<analytics::ITallyxAnalytics> TallyxAnalytics;
};

// How it is seen, heard and touched.
struct MapSenses {
  Ref<engine::Camera> Camera;
  Ref<ICameraControl> CameraControl;
  // Can be written, unlike the properties next to it; IDeveloperTools takes such a rect as
  // read-only.
  Ref<Property<Rect>> CameraBoundRect;
  Ref<ReadOnlyProperty<float>> CameraDistance;
  Ref<ReadOnlyProperty<bool>> IsMapPaused;
  Ref<ReadOnlyProperty<bool>> IsWaterEnabled;
  std::function<void(bool)> SetEnvironmentWaterEnabled;
  Ref<Command<SoundType>> PlaySound;
  std::function<void(host::NativeHapticType)> PlayHaptic;
  SceneGestures Gestures;
  Ref<Command<bool>> SetInputLocked;
};

// The screens that it opens or makes way for.
struct MapScreens {
  Ref<IUiCommon> UiCommon;
  Ref<IGameEvents> GameEvents;
  Ref<ReadOnlyProperty<bool>> IsMainScreenIdle;
  Ref<ReadOnlyProperty<bool>> IsOnboardingEnabled;
  std::function<void(const std::vector<RouteState>&)> OverrideHistory;
  Ref<Command<>> OpenHud;
  Ref<Command<shop::ShopCategoryOpenEvent>> OpenShopCategories;
  Ref<Command<analytics::WebviewNavigationSource, std::string>> OpenWebView;
  Ref<Command<>> OpenHudOnCloseWebView;
  Ref<Component> PopupCardTemplate;
};

// What it hands over.
struct MapRewards {
  Ref<Command<RewardFxSceneEvent>> PlayRewardFx;
  Ref<Command<RewardReceivedEvent>> RewardReceived;
  Ref<Command<RewardObtainConfig>> OpenRewardObtain;
  // Returns a type-erased handle with shared ownership: whatever its deleter does happens when the
  // last copy is gone, so the caller has to keep it for as long as the claim lasts.
  std::function<std::shared_ptr<void>()> BeginClaim;
  Ref<town::RewardsConfig> RewardsConfig;
  std::function<void(data::RewardType, int)> ShowRewardInfo;
  attractions::GetPinataFunction GetPinata;
  attractions::GetPinataRewardFunction GetPinataReward;
};

// What there is to look at and to come back for.
struct MapSights {
  Ref<attractions::BubblesConfig> BubblesConfig;
  Ref<attractions::MiningConfig> MiningConfig;
  data::BillboardItems BillboardItems;
  std::vector<network::CustomScreenData> CustomScreens;
  Glintraometer Festival;
  Ref<ReadOnlyProperty<int>> UserLevel;
  Ref<ReadOnlyProperty<int>> ActionPoints;
};

// The root of the map. It makes the map's features and what they share, and owns them; beyond that it does nothing.
class MapEntity final : public BaseDisposable {
 public:
  // A name must not occur in two of the bases, or reading it through the context becomes
  // ambiguous.
  struct Ctx : MapSources, MapSenses, SharedTrade, MapScreens, MapRewards, MapSights {};

  // The context isn't stored in the class, so a feature has to hold for itself whatever it needs
  // after construction.
  explicit MapEntity(const Ctx& ctx);
};

}  // namespace town::map
