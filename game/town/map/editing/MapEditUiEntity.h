#pragma once

#include "engine/streams/Property.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/town/map/editing/DecorPlaceSelectedEvent.h"
#include "game/town/map/editing/MapEditUiConfig.h"
#include "game/town/ui/routing/IWidgetDisplay.h"

namespace content {
class KeyedAssetLoader;
}

namespace town::map {

class MapEditUiPreviewLogic;
class MapEditUiView;

// The edit panel as a routed widget. It asks for a place, tells what the chosen one is worth, and takes the player's
// yes or no back to whoever set it up. To be routed away is a no.
class MapEditUiEntity final : public BaseDisposable, public IWidgetDisplay {
 public:
  struct Ctx {
    Ref<MapEditUiView> ViewTemplate;
    Ref<Transform> WidgetMountPoint;
    Ref<ReadOnlyProperty<bool>> IsAwaitConfirm;
    Ref<content::KeyedAssetLoader> AssetLoader;
    Observable<> BackButtonClicked;
    std::function<void()> UiUndo;
    std::function<void()> OpenShopDistricts;
    Observable<DecorPlaceSelectedEvent> OnDecorPlaceSelected;
    Observable<> OnDecorPlaced;
    Observable<> OnDistrictPlaceSelected;
    // What is left of a decor's progress in a district that it doesn't suit.
    std::function<float(float)> GetNonMatchingProgress;
  };

  explicit MapEditUiEntity(Ctx ctx);

  void Setup(MapEditUiConfig config);

  void Enable() override;
  void Disable() override;
  void PlayShow(Callback onComplete) override;
  void PlayHide(Callback onComplete) override;
  void CompleteCurrentState() override;
  Ref<SceneObject> ViewObject() const override;

 private:
  void Confirm();
  void CancelEdit();
  void SetDecorPlaceSelected(const DecorPlaceSelectedEvent& selection);
  void ShowConfirm(bool rewind);
  bool IsDistrict() const { return _config.ItemType == data::MapItemType::DISTRICT; }
  bool IsMatching(const DecorPlaceSelectedEvent& selection) const;

  Ctx _ctx;
  Ref<MapEditUiView> _view;
  Ref<MapEditUiPreviewLogic> _preview;
  MapEditUiConfig _config;
  // From `Setup` until the panel begins to leave. The next edit may be set up before it is gone.
  bool _isInUse = false;
  bool _canConfirm = false;
  // The router waits for this, whichever movement is the first to end.
  Callback _shown;
  std::optional<DecorPlaceSelectedEvent> _currentPlaceSelection;
};

}  // namespace town::map
