/*
 * Loads a sprite by key and fades it into the image on the same object. Each new load releases the
 * previous picture before it waits, and the stored handle tells which request is the latest.
 * `OnAwake` has to run first, as it finds the image and remembers the alpha that fades end at.
 */
#include "game/ui/town-common/SpriteLoader.h"

#include "engine/assets/AssetLoader.h"
#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Tweens.h"

namespace ui::town {

COMPONENT(SpriteLoader)

void SpriteLoader::Fields(engine::Fields& f) {
  f("AssetKey", _assetKey);
  f("LoadOnAwake", _loadOnAwake);
  f("FadeInDuration", _fadeInDuration);
  f("FadeInEase", _fadeInEase);
}

void SpriteLoader::OnAwake() {
  _image = Owner().GetComponent<Image>();
  _initialAlpha = _image->Alpha();
  if (_loadOnAwake) LoadAsync(_assetKey);
}

Task<> SpriteLoader::LoadAsync(std::string assetKey) {
  // The key is stored before the wait, so a repeated call ends at once even while the first is
  // still loading.
  if (assetKey == _currentAssetKey) co_return;
  Release();
  _currentAssetKey = assetKey;
  auto handle = _handle = The<AssetLoader>().Load<Sprite>(assetKey);
  try {
    co_await handle->GetTask();
  } catch (...) {
    // It may be asked for again.
    if (handle == _handle) Release();
    throw;
  }
  // A later load or a release has taken over, and has disposed this handle already.
  if (handle != _handle) co_return;
  _image->SetSprite(handle->Asset().As<Sprite>());
  _alphaTween = FadeTo(_image, _initialAlpha, _fadeInDuration)->SetEase(_fadeInEase);
}

void SpriteLoader::Release() {
  _currentAssetKey.clear();
  Cancel(_alphaTween);
  if (_image) {
    _image->SetSprite(nullptr);
    _image->SetAlpha(0);
  }
  if (auto handle = std::exchange(_handle, nullptr)) handle->Dispose();
}

}  // namespace ui::town
