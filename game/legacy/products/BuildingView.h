#pragma once

#include "engine/scene/SceneObject.h"
#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"
#include "game/core/input/IInteractable.h"
#include "game/legacy/products/Products.h"

namespace engine {
class BoxCollider;
class Sequence;
}  // namespace engine

namespace legacy {

class BuildingPlaceView;
class SpotView;

// A building of the region map. It stands on a spot, or else isn't seen.
class BuildingView final : public Component, public IProductView, public IInteractable {
 public:
  using LoadModelFunc = std::function<Task<Ref<SceneObject>>(std::string assetKey)>;

  void Fields(engine::Fields& f) override;

  Ref<Object> InteractData() const override { return const_cast<BuildingView*>(this); }
  legacy::CardType CardType() const override { return legacy::CardType::Building; }

  void Init(LoadModelFunc loadModel) { _loadModel = std::move(loadModel); }
  void RefreshView() override;
  void OnSpawn() override {}
  void OnDespawn() override;

  const Ref<SpotView>& Spot() const { return _spot; }
  bool IsPlaced() const { return bool(_spot); }
  // Only where it stands: the spot itself isn't told.
  void SetSpot(Ref<SpotView> spot);

  // The model, once it is there.
  const Ref<SceneObject>& Asset() const { return _asset; }
  Observable<> BindingComplete() const { return _bindingComplete; }
  // As high as the model is when it stands, also while it comes down and is small yet.
  float AssetHeight() const;

  // Moves with the model.
  const Ref<Transform>& AnimationContainer() const { return _animationContainer; }
  const Ref<BuildingPlaceView>& PlaceView() const { return _placeView; }
  // `next` comes when it has touched the ground or has left it, `complete` at the end. Once placed, it asks for the
  // player's approval.
  void PlayPlacedAnimation(bool withoutButton, std::function<void()> next, std::function<void()> complete);
  void PlayRemoveAnimation(std::function<void()> next, std::function<void()> complete);
  // Picked up, it hovers until another animation takes over.
  void PlayFloatAnimation();
  // Sets it down where it is.
  void PlayFallAnimation();
  void ResetAnimation();

  // From the beginning of its way out to when it has left the ground.
  static constexpr float LiftTime = 0.25f;

 private:
  void UpdatePlacement();
  Task<> LoadAsset();
  void BindAsset(const Ref<SceneObject>& model);
  void UnbindAsset();
  void RefreshPlaceView();
  Ref<Sequence> StartAnimation();

  Ref<BoxCollider> _hitBox;
  float _hitBoxScale = 0.95f, _hitBoxHeight = 0.5f;
  float _placementOffset = 0.3f;
  Ref<Transform> _assetContainer, _animationContainer;
  Ref<BuildingPlaceView> _placeView;
  std::string _placeEvent, _liftEvent;

  LoadModelFunc _loadModel;
  Ref<SpotView> _spot;
  Ref<SceneObject> _asset;
  bool _isLoading = false;
  // Grows whenever the model that is on its way is no longer wanted.
  int _load = 0;
  Ref<Sequence> _animation;
  Subject<> _bindingComplete{this};
};

}  // namespace legacy
