#pragma once

#include "engine/streams/Subject.h"
#include "engine/tasks/Task.h"
#include "game/core/view/UiComponent.h"

namespace engine {
class Image;
}

namespace legacy {

// Shows the picture of a building, vehicle or character by its key, and under a building a shadow that suits its size.
class AssetPreviewLoader final : public UiComponent {
 public:
  Ref<Image> TargetImage;
  // Of small, medium and large buildings.
  std::vector<Ref<Image>> Shadows;
  float ShadowAlpha = 0.6f;
  float ShowTime = 0.5f;
  // Is shown from the start.
  std::string InitialAssetKey;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

  // An empty key clears the image. Of several requests, the last one counts.
  void RequestSprite(const std::string& assetKey);

  // Where the picture lies that is shown or on its way.
  const std::string& AssetKey() const { return _assetKey; }
  Observable<> SpriteLoaded() const { return _spriteLoaded; }
  bool IsPreviewVisible() const;
  // While it is that of a large building.
  bool IsPreviewBig() const { return _isPreviewBig; }

 private:
  Task<> Load();
  void SetImage();
  void ResetImage();
  void UpdateShadow();
  void FadeIn(const Ref<Image>& image, float alpha) const;

  std::string _assetKey;
  int _latestRequest = 0;
  Ref<Image> _shadowImage;
  bool _isPreviewBig = false;
  Subject<> _spriteLoaded{this};
};

}  // namespace legacy
