/*
 * Loads random preview pictures side by side and lays them out in a scrolled list. Instantiate
 * begins one Add for each key and waits for all of them, while a picture appears as soon as its
 * own sprite has come. Dispose clears the list before it ends the loader.
 */
#include "game/tools/trials/SpritesLoader.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/ScrollRect.h"
#include "engine/scene/Instantiate.h"
#include "engine/scene/Register.h"
#include "engine/tasks/Combine.h"
#include "game/content/AssetKeyInfo.h"
#include "game/content/KeyedAssetLoader.h"

namespace tools {

COMPONENT(SpritesLoader)

void SpritesLoader::Fields(engine::Fields& f) {
  ComponentLoader::Fields(f);
  f("Layout", _layout);
  f("Scroll", _scroll);
  f("Picture", _picture);
}

Task<> SpritesLoader::Instantiate() {
  std::vector<Task<>> all;
  for (auto& key : GetRandomKeys(content::PreviewFolder)) all.push_back(Add(key));
  co_await WhenAll(std::move(all));
}

// The key is taken by value, as the list it comes from is gone before the load ends.
Task<> SpritesLoader::Add(std::string key) {
  Ref<SpritesLoader> self(this);
  auto sprite = co_await Loader->LoadAssetAsync<Sprite>(key);
  if (!self || !sprite) co_return;
  // The namespace is needed here, since the method of the same name hides the function.
  auto picture = engine::Instantiate(_picture, _layout.Get());
  picture->Owner().SetName(key);
  picture->SetSprite(sprite);
  _layout->RebuildLayout();
  _scroll->SetNormalizedPosition({1, 1});
}

void SpritesLoader::Clear() {
  // From the last to the first, so the indices still to come stay right even if a child leaves at
  // once.
  for (int i = _layout->ChildCount() - 1; i >= 0; --i) _layout->Child(i).Owner().Destroy();
}

void SpritesLoader::Dispose() {
  Clear();
  Loader->Dispose();
}

}  // namespace tools
