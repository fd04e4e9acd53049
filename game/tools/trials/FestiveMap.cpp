/*
 * Drives the festive corner and the map from fields that can change at any time. Start loads the
 * catalog and sets up the resources before it gives the corner its two properties. OnUpdate copies
 * the fields into those properties in each frame, whether or not the catalog has come.
 */
#include "game/tools/trials/FestiveMap.h"

#include "engine/scene/Register.h"
#include "game/legacy/content/ResourcesEntity.h"
#include "game/legacy/scenery/BirthdayViews.h"
#include "game/legacy/scenery/MapView.h"
#include "game/tools/trials/ServedContent.h"

namespace tools {

COMPONENT(FestiveMap)

void FestiveMap::Fields(engine::Fields& f) {
  f("Corner", _corner);
  f("Map", _map);
  f("IsEventAvailable", _isEventAvailable);
  f("IsOpenEventCompleted", _isOpenEventCompleted);
  f("Region", _region);
}

// The cake is downloaded.
Task<> FestiveMap::Start() {
  Ref<FestiveMap> self(this);
  if (!co_await LoadServedCatalog() || !self) co_return;
  Add(New<legacy::ResourcesEntity>({.Loader = Add(New<content::KeyedAssetLoader>())}));
  _corner->Init(_isAvailable, _isCompleted);
}

void FestiveMap::OnUpdate() {
  _isAvailable->Set(_isEventAvailable);
  _isCompleted->Set(_isOpenEventCompleted);
  // The region is noted within the call, so it is opened once per change and not in each frame.
  if (_openRegion != _region) _map->OpenRegion(_openRegion = _region);
}

}  // namespace tools
