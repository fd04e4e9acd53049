/*
 * Shows one building on a spot: it loads the model for its asset key, fits its hit box to the spot
 * and plays its placing, lifting and floating. SetSpot and RefreshView start the load, which ends
 * later in BindAsset, or throws the model away if the view was cleared meanwhile. All the
 * animations move an inner container and share one sequence, so the view itself and its hit box
 * stay on the spot. OnDespawn brings the view back to a neutral state for its next product.
 */
#include "game/legacy/products/BuildingView.h"

#include "engine/collide/BoxCollider.h"
#include "engine/sound/Sounds.h"
#include "engine/streams/MessageBroker.h"
#include "engine/tweens/Sequence.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/core/geometry/BoundsUtils.h"
#include "game/legacy/products/BuildingPlaceView.h"
#include "game/legacy/regions/SpotView.h"

namespace legacy {

COMPONENT(BuildingView)

namespace {

// How a building comes down on its spot, and leaves it.
constexpr float DropHeight = 5, DropTime = 0.35f, SquashTime = 0.1f, SettleTime = 0.25f;
constexpr float FarScale = 0.1f;
// Wider by 8 percent and lower by 14, for the moment of landing.
constexpr Vec3 Squashed{1.08f, 0.86f, 1.08f};

// How one hovers that is picked up.
constexpr float FloatHeight = 1.2f, FloatTime = 0.8f, SwayHeight = 0.3f, SwayTime = 0.9f, FallTime = 0.4f;

void PlaySound(const std::string& event) {
  if (!event.empty()) The<Sounds>().Play(event);
}

}  // namespace

void BuildingView::Fields(engine::Fields& f) {
  f("HitBox", _hitBox);
  f("HitBoxScale", _hitBoxScale);
  f("HitBoxHeight", _hitBoxHeight);
  f("PlacementOffset", _placementOffset);
  f("AssetContainer", _assetContainer);
  f("AnimationContainer", _animationContainer);
  f("PlaceView", _placeView);
  f("PlaceEvent", _placeEvent);
  f("LiftEvent", _liftEvent);
}

void BuildingView::RefreshView() {
  // Uses the asset key as it is now, so that has to be set first. While a model is bound or on its
  // way, a changed key has no effect until UnbindAsset.
  LoadAsset();
  if (_spot) UpdatePlacement();
  Owner().SetActive(IsPlaced());
}

void BuildingView::OnDespawn() {
  UnbindAsset();
  ResetAnimation();
  // Set directly, because SetSpot would refresh the view and start loading a model again.
  _spot = nullptr;
  // Whoever is told of its next model goes by this.
  Temporary = false;
}

void BuildingView::SetSpot(Ref<SpotView> spot) {
  _spot = std::move(spot);
  RefreshView();
}

void BuildingView::UpdatePlacement() {
  // The marker itself shrinks when it hides.
  Vec3 size = _spot->HitBox()->Size() * _spot->GetTransform().WorldScale();
  // Half the height as the centre lets the box stand on the view's origin: a height of 4 reaches
  // from 0 to 4.
  _hitBox->SetCenter({0, _hitBoxHeight * 0.5f, 0});
  _hitBox->SetSize({size.x * _hitBoxScale, _hitBoxHeight, size.z * _hitBoxScale});
  GetTransform().SetPosition(_spot->GetTransform().Position() + Vec3(0, _placementOffset, 0));
}

Task<> BuildingView::LoadAsset() {
  if (_asset || _isLoading) co_return;
  _isLoading = true;
  // Tells this load from later ones. If it is number 1 and UnbindAsset runs during the wait, the
  // counter stands at 2 when the model comes, and that model is destroyed rather than shown for
  // what may be another product.
  int load = ++_load;
  auto model = co_await TryInvoke(_loadModel, AssetKey);
  if (load == _load && !IsDestroyed() && model) {
    BindAsset(model);
  } else if (model) {
    model->Destroy();
  }
}

void BuildingView::BindAsset(const Ref<SceneObject>& model) {
  _asset = model;
  _isLoading = false;
  auto& place = model->GetTransform();
  // The model's own position, rotation and scale are then overwritten, so that it sits exactly in
  // the container.
  place.SetParent(_assetContainer.Get(), Transform::Keep::LocalPlace);
  place.SetLocalPosition({0, 0, 0});
  place.SetLocalRotation(Quat(1, 0, 0, 0));
  place.SetLocalScale({1, 1, 1});
  _bindingComplete.OnNext();
  // The delegate sends this when it spawns the view, which may be before there is a model, so it
  // is sent again now that there is one.
  The<MessageBroker>().Publish(ProductViewSpawnCallback{this});
}

void BuildingView::UnbindAsset() {
  ++_load;
  _isLoading = false;
  auto model = std::exchange(_asset, nullptr);
  // A model that has been moved to another parent is no longer this view's to destroy, so it is
  // just let go.
  if (!model || model->GetTransform().Parent() != _assetContainer.Get()) return;
  // The view may be handed out again before the frame ends.
  model->SetActive(false);
  model->Destroy();
}

float BuildingView::AssetHeight() const {
  // Divides out the scale of the animation, so the result is the same in the middle of one: bounds
  // 0.5 high at a scale of 0.1 give 5. Without a model it is 0.
  return _asset ? core::BoundsUtils::GetBounds(*_asset).Size().y / _animationContainer->LocalScale().y : 0;
}

Ref<Sequence> BuildingView::StartAnimation() {
  // Two sequences at once would both move the container.
  Cancel(_animation);
  return _animation = New<Sequence>();
}

void BuildingView::PlayPlacedAnimation(bool withoutButton, std::function<void()> next, std::function<void()> complete) {
  _placeView->Disable();
  auto& body = *_animationContainer;
  // Starts high above the spot and at a tenth of the size, wherever an earlier animation left it.
  body.SetLocalPosition({0, DropHeight, 0});
  body.SetLocalScale(Vec3(FarScale));
  StartAnimation()
      ->Append(MoveLocalTo(&body, {0, 0, 0}, DropTime)->SetEase(Ease::InQuad))
      ->Join(ScaleTo(&body, 1, DropTime)->SetEase(Ease::OutQuad))
      ->Append(this,
               [this, withoutButton, next = std::move(next)] {
                 // Runs on landing, before the squash, while complete waits until the building has
                 // settled.
                 TryInvoke(next);
                 PlaySound(_placeEvent);
                 if (withoutButton) return;
                 // Before Enable, as the button sets off at once for the place found here. The
                 // container is back at full size by now.
                 RefreshPlaceView();
                 _placeView->Enable();
               })
      ->Append(ScaleTo(&body, Squashed, SquashTime)->SetEase(Ease::OutQuad))
      ->Append(ScaleTo(&body, 1, SettleTime)->SetEase(Ease::OutBack))
      ->OnComplete(this, std::move(complete));
}

void BuildingView::RefreshPlaceView() {
  // Without a model there is no height to go by, so the button keeps the places it had.
  if (_asset) _placeView->Refresh(GetTransform().Position(), MetaData.Size, AssetHeight());
}

void BuildingView::PlayRemoveAnimation(std::function<void()> next, std::function<void()> complete) {
  RefreshPlaceView();
  _placeView->Disable();
  PlaySound(_liftEvent);
  auto& body = *_animationContainer;
  // Leaves the container high up and small. ResetAnimation or PlayFallAnimation brings it back,
  // and PlayPlacedAnimation starts from there anyway.
  StartAnimation()
      ->Append(MoveLocalTo(&body, {0, DropHeight, 0}, LiftTime)->SetEase(Ease::OutQuad))
      ->Join(ScaleTo(&body, FarScale, LiftTime)->SetEase(Ease::InQuad))
      ->Append(this, [next = std::move(next)] { TryInvoke(next); })
      ->OnComplete(this, std::move(complete));
}

void BuildingView::PlayFloatAnimation() {
  PlaySound(_liftEvent);
  auto& body = *_animationContainer;
  StartAnimation()
      ->Append(MoveLocalTo(&body, {0, FloatHeight, 0}, FloatTime)->SetEase(Ease::InOutQuad))
      ->OnComplete(this, [this, &body] {
        // A sequence of its own, since looping the first would repeat the rise from the ground.
        // This one sways between 1.2 and 0.9 until another animation or a reset cancels it.
        StartAnimation()
            ->Append(MoveLocalTo(&body, {0, FloatHeight - SwayHeight, 0}, SwayTime)->SetEase(Ease::InOutQuad))
            ->SetLoops(Tween::Endless, Tween::Loop::BackAndForth);
      });
}

void BuildingView::PlayFallAnimation() {
  _placeView->Disable();
  // No starting pose is set, so the building falls from wherever it is at the moment.
  auto& body = *_animationContainer;
  // It may have been on its way out, or have just landed.
  StartAnimation()
      ->Append(MoveLocalTo(&body, {0, 0, 0}, FallTime)->SetEase(Ease::InCubic))
      ->Join(ScaleTo(&body, 1, FallTime)->SetEase(Ease::OutQuad));
}

void BuildingView::ResetAnimation() {
  // Comes first, or a running tween would move the container away again.
  Cancel(_animation);
  _animationContainer->SetLocalPosition({0, 0, 0});
  _animationContainer->SetLocalScale({1, 1, 1});
}

}  // namespace legacy
