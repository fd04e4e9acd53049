#pragma once

#include "engine/tasks/Task.h"
#include "engine/tweens/Tween.h"
#include "game/ui/zorvik/common/UIScreen.h"

namespace engine {
class BlurImage;
class Texture;
}  // namespace engine

namespace ui::zorvik {

class LoadingSpinner;

// A screen of the older kind, without a `ZorvikScreen` beside it. What is behind it may run out of focus as it comes.
class ScreenWithBackground : public zorvik::UIScreen {
 public:
  using Callback = std::function<void()>;

  bool UseBlur = false;
  bool UseSnapshot = false;
  // How far out of focus it is, from 0 to 1.
  float BlurAnimationValue = 0;

  void Fields(engine::Fields& f) override;
  void OnDestroy() override { EndBlock(); }

  const Ref<engine::BlurImage>& BlurImage() const { return _blurImage; }
  const Ref<zorvik::LoadingSpinner>& LoadingSpinner() const { return _loadingSpinner; }
  const Ref<Texture>& SnapshotTexture() const { return _snapshotTexture; }

  // For kinds that show the blur.
  virtual void SetBlurValue(float /*blur*/) {}
  // Takes the blur to another value. Without `autoPlay` it waits to be played.
  virtual Ref<Tween> BlurTween(float blur, float time, bool autoPlay = true, Callback onComplete = {});
  void RestoreBlur();

  // Keeps a copy of the picture that it has, or forgets it.
  void SaveSnapshot();
  void ClearSavedSnapshot() { _snapshotTexture = nullptr; }

  // With `block`, nothing can be touched until it is there.
  void ShowWithDelay(float delay, bool block, Callback started = {}, Callback onComplete = {});

 private:
  Task<> ShowLater(float delay, Callback started, Callback onComplete);
  void EndBlock();

  Ref<engine::BlurImage> _blurImage;
  Ref<zorvik::LoadingSpinner> _loadingSpinner;
  Ref<Texture> _snapshotTexture;
  bool _isBlocking = false;
};

}  // namespace ui::zorvik
