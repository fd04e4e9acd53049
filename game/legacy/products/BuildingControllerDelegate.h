#pragma once

#include "engine/streams/Command.h"
#include "engine/streams/Property.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/input/BuildModeType.h"
#include "game/legacy/products/BuildingView.h"
#include "game/legacy/products/ProductContext.h"

namespace legacy {

class SpotsController;

// Puts the player's buildings on their spots, and opens the screen of one that is tapped.
class BuildingControllerDelegate final : public BaseDisposable, public IProductControllerDelegate {
 public:
  struct Ctx {
    Ref<BuildingView> ViewTemplate;
    Ref<SpotsController> Spots;
    BuildingView::LoadModelFunc LoadModel;
    Ref<ReadOnlyProperty<core::BuildModeType>> BuildMode;
    Observable<Ref<Object>> TapPerform;
    std::function<Ref<SceneObject>(const std::string& region)> RegionNameToStickerTemplate;
    std::function<Ref<Sprite>(const std::string& decorType)> DecorTypeToIcon;

    // The screens that buildings stand for: the player's house, that of the subscription, the daily quests, all others.
    std::function<void()> ShowUser, ShowSubscription, ShowDaily;
    std::function<void(const ProductContext&)> ShowProduct;
  };

  explicit BuildingControllerDelegate(Ctx ctx);

  Ref<IProductView> GetProductView(int64_t productId) const override { return FindView(productId); }
  std::vector<Ref<BuildingView>> GetProductViews() const;

  Ref<IProductView> SpawnOne(const api::ProductData& product) override;
  void DespawnOne(const Ref<IProductView>& view) override;
  void DespawnTemporary() override;
  void Refresh(const std::vector<api::ProductData>& products) override;

  // To the spot of this name, or from the map for an empty one.
  void ChangePlace(const Ref<BuildingView>& view, const std::string& spotName);

  Observable<Ref<BuildingView>> Spawned() const { return _spawned; }
  Observable<Ref<BuildingView>> Despawned() const { return _despawned; }

 private:
  void OnDispose() override;

  bool IsMapEdited() const { return _ctx.BuildMode->Value() != core::BuildModeType::None; }
  Ref<BuildingView> FindView(int64_t productId) const;
  void Show(const Ref<BuildingView>& view, const api::ProductData& product);
  void LeaveSpot(const Ref<BuildingView>& view, bool isSilent);
  void OnClicked(const Ref<BuildingView>& view);
  ProductContext Describe(const Ref<BuildingView>& view) const;

  Ctx _ctx;
  Ref<content::TemplatePool<BuildingView>> _pool;
  tsl::ordered_map<int64_t, Ref<BuildingView>> _views;
  Ref<Command<Ref<BuildingView>>> _spawned = AddTo(this, New<Command<Ref<BuildingView>>>());
  Ref<Command<Ref<BuildingView>>> _despawned = AddTo(this, New<Command<Ref<BuildingView>>>());
};

}  // namespace legacy
