/*
 * Loads a preview picture for a key and fades it in together with the shadow for its size. Each
 * request raises a counter, and a load that comes back to find another count drops its result. In
 * between, the image is empty and transparent and the shadows are off. SpriteLoaded is told once a
 * picture is in place, which for one already there happens within RequestSprite itself.
 */
#include "game/legacy/content/AssetPreviewLoader.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Tweens.h"
#include "game/content/AssetKeyInfo.h"
#include "game/legacy/content/ResourcesEntity.h"

namespace legacy {

COMPONENT(AssetPreviewLoader)

namespace {

constexpr Color Transparent{1, 1, 1, 0}, Opaque{1, 1, 1, 1};

// The tweens end first, since a fade still running would raise the alpha again.
void Disappear(const Ref<Image>& shadow) {
  KillTweens(shadow);
  shadow->SetAlpha(0);
  shadow->Owner().SetActive(false);
}

}  // namespace

void AssetPreviewLoader::Fields(engine::Fields& f) {
  f("TargetImage", TargetImage);
  f("Shadows", Shadows);
  f("ShadowAlpha", ShadowAlpha);
  f("ShowTime", ShowTime);
  f("InitialAssetKey", InitialAssetKey);
}

void AssetPreviewLoader::OnStart() {
  // Somebody may have asked for another one before.
  if (!_assetKey.empty()) return;
  ResetImage();
  if (!InitialAssetKey.empty()) RequestSprite(InitialAssetKey);
}

void AssetPreviewLoader::RequestSprite(const std::string& assetKey) {
  if (!TargetImage) return;
  // Counted before the key is looked at, so that an empty or invalid key also makes a load under
  // way worthless.
  ++_latestRequest;
  if (assetKey.empty()) {
    _assetKey.clear();
    return ResetImage();
  }
  if (!content::AssetKeyInfo(assetKey).IsKeyValid()) {
    Log::Error("Invalid key for preview : {}", assetKey);
    return ResetImage();
  }

  std::string previewKey = std::string(content::PreviewFolder) + assetKey;
  // The same key is not enough: while its picture is still loading, or after that failed, the
  // image has no sprite and the key is loaded anew.
  if (previewKey == _assetKey && TargetImage->GetSprite()) {
    SetImage();
    return _spriteLoaded.OnNext();
  }
  ResetImage();
  _assetKey = previewKey;
  Load();
}

bool AssetPreviewLoader::IsPreviewVisible() const {
  return TargetImage && TargetImage->Owner().IsActiveInScene() && TargetImage->Alpha() > 0;
}

Task<> AssetPreviewLoader::Load() {
  // Kept from before the wait, to be compared with the count after it.
  int request = _latestRequest;
  auto sprite = co_await The<ResourcesStatic>().GetAsync<Sprite>(_assetKey);
  if (request != _latestRequest || !TargetImage || !sprite) co_return;
  TargetImage->SetSprite(sprite);
  TargetImage->SetColor(Opaque);
  FadeIn(TargetImage, 1);
  // Chooses _shadowImage from the key, so it has to come before the shadow is faded in.
  UpdateShadow();
  if (_shadowImage) {
    _shadowImage->Owner().SetActive(true);
    FadeIn(_shadowImage, ShadowAlpha);
  }
  _spriteLoaded.OnNext();
}

// For a picture that is already there: cuts a running fade short and shows picture and shadow at
// full strength at once.
void AssetPreviewLoader::SetImage() {
  KillTweens(TargetImage);
  TargetImage->SetColor(Opaque);
  UpdateShadow();
  if (!_shadowImage) return;
  KillTweens(_shadowImage);
  _shadowImage->Owner().SetActive(true);
  _shadowImage->SetAlpha(ShadowAlpha);
}

void AssetPreviewLoader::ResetImage() {
  if (!TargetImage) return;
  KillTweens(TargetImage);
  TargetImage->SetSprite(nullptr);
  TargetImage->SetColor(Transparent);
  _shadowImage = nullptr;
  for (auto& shadow : Shadows) Disappear(shadow);
}

void AssetPreviewLoader::UpdateShadow() {
  content::AssetKeyInfo key(_assetKey);
  bool isBuilding = key.GetContentType() == content::AssetContentType::Building;
  auto size = isBuilding ? key.GetBuildingSize() : content::BuildingSize::Unknown;
  _isPreviewBig = size == content::BuildingSize::Large;
  // What has no size throws no shadow.
  size_t index = size_t(size);
  // Sizes count from 1 and shadows from 0: size 2 takes Shadows[1]. Size 0, or one beyond the
  // list, gives no shadow.
  _shadowImage = index > 0 && index <= Shadows.size() ? Shadows[index - 1] : nullptr;
}

void AssetPreviewLoader::FadeIn(const Ref<Image>& image, float alpha) const {
  // With no ShowTime the final alpha is set at once. Otherwise it starts from 0, so
  // IsPreviewVisible() is false until the fade has begun to move.
  image->SetAlpha(ShowTime > 0 ? 0 : alpha);
  if (ShowTime > 0) FadeTo(Ref<Graphic>(image), alpha, ShowTime);
}

}  // namespace legacy
