/*
 * Keeps at most one star out for each building description, taken from a pool. `Refresh` settles
 * one description: it looks for a fitting building, then shows, moves or hides the star. The
 * subscriptions call it when a model appears or a building goes, and the owner has to call it when
 * the answer of `HasStar` changes.
 */
#include "game/legacy/mining/MiningBuildingsStars.h"

#include "engine/streams/MessageBroker.h"
#include "game/content/TransformContent.h"
#include "game/legacy/products/BuildingControllerDelegate.h"

namespace legacy {

MiningBuildingsStars::MiningBuildingsStars(Ctx ctx) : _ctx(std::move(ctx)) {
  auto container = AddTo(this, New<content::TransformContent>("MiningStars"))->Get();
  _pool = AddTo(this, New<content::TemplatePool<MiningStarView>>(_ctx.StarView, container.Get(), false));
  AddTo(this, _ctx.TapPerform.Subscribe([this](const Ref<Object>& tapped) {
    auto star = tapped.As<MiningStarView>();
    // A star that is still playing its way out is no longer in `_stars`, so a second tap on it
    // does nothing.
    if (star && IsOut(star)) TryInvoke(_ctx.StarTapped, star);
  }));
  // Its model, by whose height the star goes, may come long after the building.
  AddTo(this, The<MessageBroker>().Receive<ProductViewSpawnCallback>().Subscribe(
                  [this](const ProductViewSpawnCallback& spawned) {
                    if (auto building = spawned.View.As<BuildingView>()) Refresh(building->MetaData.Id);
                  }));
  AddTo(this, _ctx.Buildings->Despawned().Subscribe(
                  [this](const Ref<BuildingView>& building) { Refresh(building->MetaData.Id); }));
}

Ref<BuildingView> MiningBuildingsStars::FindBuilding(int64_t metaId) const {
  for (auto& building : _ctx.Buildings->GetProductViews()) {
    auto& meta = building->MetaData;
    if (meta.Id == metaId && building->IsPlaced() && building->Asset() && _ctx.HasStar(meta)) return building;
  }
  return {};
}

void MiningBuildingsStars::Refresh(int64_t metaId) {
  auto building = FindBuilding(metaId);
  if (!building) return Hide(metaId);
  auto& star = _stars[metaId];
  bool isNew = !star;
  if (isNew) {
    star = _pool->Get();
    star->MetaId = metaId;
    star->SetCategory(building->MetaData.Category);
  }
  // An existing star is moved too, since its building may have gone and another of that kind taken
  // over.
  float height = building->AssetHeight() + _ctx.StarYOffset;
  star->GetTransform().SetPosition(building->GetTransform().Position() + Vec3(0, height, 0));
  if (isNew) star->PlayShow();
}

void MiningBuildingsStars::RefreshAll() {
  std::set<int64_t> metaIds;
  // The ids are gathered first, because `Refresh` can erase from `_stars`. Those with a star but
  // no building left count too.
  for (auto& [metaId, star] : _stars) metaIds.insert(metaId);
  for (auto& building : _ctx.Buildings->GetProductViews()) metaIds.insert(building->MetaData.Id);
  for (int64_t metaId : metaIds) Refresh(metaId);
}

bool MiningBuildingsStars::IsOut(const Ref<MiningStarView>& star) const {
  auto found = _stars.find(star->MetaId);
  // Compares the star itself, as another one may be out for this description while the old one
  // hides.
  return found != _stars.end() && found->second == star;
}

void MiningBuildingsStars::Hide(int64_t metaId) {
  auto found = _stars.find(metaId);
  if (found == _stars.end()) return;
  auto star = found->second;
  _stars.erase(found);
  star->PlayHide(OnBehalfOf(this, [this, star = star.Get()] { _pool->Release(star); }));
}

}  // namespace legacy
