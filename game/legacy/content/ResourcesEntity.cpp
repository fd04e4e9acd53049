/*
 * Gives out models as copies of loaded originals, placed below an inactive root until somebody
 * moves them elsewhere. If a building fails to load, the caller gets scaffolding at once, and
 * unless the asset is known to be missing, the building is put into it later. Releasing unloads
 * the originals and destroys the copies still below the root.
 */
#include "game/legacy/content/ResourcesEntity.h"

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/models/ModelRenderer.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/content/AssetKeyInfo.h"
#include "game/content/LoadUntilThere.h"

namespace legacy {

namespace {

constexpr std::string_view BuildingsFallback = "legacy/scaffolding";

}  // namespace

ResourcesEntity::ResourcesEntity(Ctx ctx) : _ctx(std::move(ctx)), _root(New<SceneObject>("Resources")) {
  // What hangs below an inactive object is inactive too, so a copy comes to life only when it gets
  // another parent.
  _root->SetActive(false);
  The<World>().KeptScene().Add(_root);
  // The entity made last takes the place of the one before.
  The<ResourcesStatic>().Resources = this;
}

void ResourcesEntity::OnDispose() {
  if (_root) _root->Destroy();
}

void ResourcesEntity::ReleaseAll() {
  _ctx.Loader->UnloadAllAssets();
  auto& root = _root->GetTransform();
  // Counts down, so that the indexes still to come hold even if a child leaves the list at once.
  // Models that were taken hang elsewhere and are spared.
  for (int i = root.ChildCount(); i-- > 0;) root.Child(i).Owner().Destroy();
  The<Assets>().UnloadUnused();
}

template <>
Task<Ref<SceneObject>> ResourcesEntity::GetAsync<SceneObject>(std::string assetKey, bool) {
  return GetModel(std::move(assetKey));
}

Task<Ref<SceneObject>> ResourcesEntity::GetModel(std::string assetKey) {
  bool isMissing = false, isLate = false;
  Ref<SceneObject> original;
  try {
    original = co_await Load<SceneObject>(_ctx.Loader, assetKey);
  } catch (const OperationCancelled&) {
    // A cancelled load is not a missing asset, so it gets neither a log entry nor scaffolding.
    throw;
  } catch (const Failure& failure) {
    isMissing = true;
    // A MissingAsset is final and its scaffolding stays; after any other failure, such as a cut
    // connection, trying again makes sense.
    isLate = !dynamic_cast<const MissingAsset*>(&failure);
    Log::Error("Asset {} in not found: {}", assetKey, failure.what());
  }
  if (IsDisposed()) co_return nullptr;
  if (original) co_return Copy(original);
  // Neither an original nor a failure, as when all was released during the load: the caller gets
  // nothing, not even scaffolding.
  if (!isMissing) co_return nullptr;

  if (content::AssetKeyInfo(assetKey).GetContentType() != content::AssetContentType::Building) co_return nullptr;
  auto scaffolding = Copy(The<Assets>().Load<SceneObject>(BuildingsFallback));
  // Not awaited, so the caller has the scaffolding right away.
  if (isLate) Finish(scaffolding, assetKey);
  co_return scaffolding;
}

Task<> ResourcesEntity::Finish(Ref<SceneObject> scaffolding, std::string assetKey) {
  auto building = co_await content::LoadUntilThere<SceneObject>(*scaffolding, _ctx.Loader, assetKey);
  if (!scaffolding || !building) co_return;
  // Only the renderer is turned off, because the caller already holds this object and may have
  // placed it. The building becomes its child and so stands in the same spot.
  scaffolding->GetComponent<ModelRenderer>()->SetEnabled(false);
  Instantiate(building, &scaffolding->GetTransform());
}

Ref<SceneObject> ResourcesEntity::Copy(const Ref<SceneObject>& original) const {
  return Instantiate(original, &_root->GetTransform());
}

}  // namespace legacy
