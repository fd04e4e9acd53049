#pragma once

#include "game/town/map/decors/DecorsConfig.h"
#include "game/town/map/decors/editing/DecorFinalizeEditingLogic.h"
#include "game/town/map/decors/editing/EditingStateLogic.h"
#include "game/town/map/decors/units/DecorViewFactory.h"
#include "game/town/map/editing/MapEditUiConfig.h"
#include "game/town/map/purchasing/PurchaseFlow.h"

namespace analytics {
class IReportAnalytics;
}

namespace network {
class INetworkClient;
}

namespace town {
class WaitSign;
}

namespace town::map {

class DecorEditingEntity;
class IMapItemsProvider;

// The buildings and ornaments of the map. A tap opens the card of one and a long press moves it; others are bought and
// placed, or sold.
class DecorsEntity final : public BaseDisposable {
 public:
  struct Ctx {
    // What stands there. The models must be loaded.
    Ref<IMapItemsProvider> MapItems;
    Ref<DecorsConfig> Config;
    network::TovnikDecorOffsetsConfig TovnikDecorOffsetsConfig;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Ref<IReadOnlyDecorGrids> DecorGrids;
    Ref<ReadOnlyCompletions> DistrictCompletions;
    Ref<ReadOnlyProperty<bool>> IsDecorsVisible;
    Observable<> RefreshDecors;
    // Hears of every model, those of the first decors too.
    Ref<Command<DecorViewEvent>> DecorViewCreated;

    // How it is seen, heard and touched.
    Ref<engine::Camera> Camera;
    Ref<ICameraControl> CameraControl;
    Ref<Command<SoundType>> PlaySound;
    std::function<void(host::NativeHapticType)> PlayHaptic;
    SceneGestures Gestures;
    Ref<Command<bool>> SetInputLocked;
    Ref<town::WaitSign> WaitSign;

    // Buying, moving and selling.
    Ref<network::INetworkClient> NetworkClient;
    Ref<analytics::IReportAnalytics> Analytics;
    PurchaseServices Purchasing;
    Ref<Command<Ref<data::MapItem>>> MapItemClick;
    Observable<Ref<data::MapItem>> SellMapItem;
    Observable<Ref<data::MapItem>> MoveMapItem;
    Ref<Property<bool>> IsDecorEditMode;
    Ref<Command<bool, std::optional<int64_t>>> SetTilesVisible;
    Ref<Command<MapEditUiConfig>> ShowEditingUi;
    Ref<Command<DecorPlaceSelectedEvent>> OnPlaceSelected;

    // What follows from that.
    Ref<Command<>> OnDecorPlaced;
    Ref<Command<int64_t>> DecorsClearMap;
    Ref<Command<int64_t, std::optional<float>>> DecorsRefreshMap;
    std::function<Task<std::vector<IndicatorRefreshEvent>>()> GetIndicatorsRefreshTask;
    // The same when nobody waits for it.
    std::function<Task<std::vector<IndicatorRefreshEvent>>()> UpdateIndicators;
    std::function<Task<>(DistrictProgressShowEvent)> GetShowDistrictProgressTask;
    Ref<Command<PurchaseRewardEvent>> ClaimPurchasedReward;
    Ref<Command<>> OpenHud;
    Ref<Command<>> MapItemPurchased;
    Ref<Command<>> MapItemSold;
    Ref<Command<NewDecorPlacedEvent>> NewDecorPlaced;
  };

  explicit DecorsEntity(Ctx ctx);

 private:
  template <class View>
  Ref<content::TemplatePool<View>> AddPool(const Ref<View>& original, std::string name);
  void AddUnits();
  void AddFeedback();
  void AddEditing();
  void AddSelling(std::function<Task<bool>(int64_t)> request);
  void AddFinalizing();
  void FinalizeQuietly(DecorEditingCompleteEvent edit);
  void ListenToPlayer();

  Task<> StartMoveDecor(Ref<data::ImmovableMapItem> decor);
  // The share of a district that a decor completes; 0 when the shop doesn't say.
  Task<float> AskDistrictProgress(int64_t shopItemId);
  // Once its completion is known, and there is no edit.
  Task<> RefreshDistrict(int64_t districtId);

  Ctx _ctx;
  Ref<Command<DecorFootprintEvent>> _showFootprint = AddTo(this, New<Command<DecorFootprintEvent>>());
  Ref<Command<DecorEditingCompleteEvent>> _editingComplete = AddTo(this, New<Command<DecorEditingCompleteEvent>>());
  Ref<IDecorUnits> _units;
  Ref<DecorEditingEntity> _editing;
};

}  // namespace town::map
