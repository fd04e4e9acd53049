/*
 * Brings an animation from an address to the widget on the same object. OnAwake finds the widget
 * and makes the file loader, so it has to run before Load, which OnStart calls only if that is
 * asked for and there is a path.
 */
#include "game/content/vector/VectorAnimationLoader.h"

#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/vector/VectorAnimationWidget.h"
#include "game/content/vector/VectorAnimationFileLoader.h"

namespace content {

COMPONENT(VectorAnimationLoader)

void VectorAnimationLoader::Fields(engine::Fields& f) {
  f("Path", Path);
  f("CacheId", CacheId);
  f("LoadOnStart", LoadOnStart);
}

void VectorAnimationLoader::OnAwake() {
  _animationWidget = Owner().GetComponent<VectorAnimationWidget>();
  _animationFileLoader = New<VectorAnimationFileLoader>();
}

void VectorAnimationLoader::OnStart() {
  if (LoadOnStart && !Path.empty()) Load(Path, CacheId);
}

Task<> VectorAnimationLoader::Load(std::string path, int cacheId) {
  auto animation = co_await _animationFileLoader->SetCacheId(cacheId).Load(path);
  // The widget may have gone during the download, or there may have been none.
  if (_animationWidget) _animationWidget->Load(animation);
}

}  // namespace content
