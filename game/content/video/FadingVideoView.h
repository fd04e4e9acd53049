#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"
#include "engine/video/VideoAspectRatio.h"

namespace engine {
class RawImage;
class Tween;
class VideoPlayer;
}  // namespace engine

namespace content {

// What all views of a video have in common: a player, and an image that is hidden until there is something to see and
// then fades in. Where the video comes from, and what being enabled or disabled means, is up to each kind.
class FadingVideoView : public Component {
 public:
  static constexpr float DefaultFadeTime = 0.5f;

  VideoAspectRatio AspectRatio = VideoAspectRatio::FitVertically;
  Ref<RawImage> Image;
  // How the image lies in its frame unless somebody says otherwise.
  float Zoom = 1;
  Vec3 Offset{0};
  IntVec2 RenderTextureSize{512, 512};

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  void ShowVideo(float fadeTime, bool setDefaultZoom);
  void SetZoom(float zoom, Vec3 offset);
  // Shows nothing, and gives back the memory of the texture.
  void Reset();

  // From when the view wakes until its image or its player is gone.
  bool IsPlayerReady() const { return !IsDestroyed() && Image && _videoPlayer; }
  const Ref<VideoPlayer>& Player() const { return _videoPlayer; }

 protected:
  // Gives the player its video, and ends when that can be shown.
  virtual Task<> LoadVideo() = 0;

 private:
  Task<> ShowVideoInternal(float fadeTime);
  void Hide();

  Ref<VideoPlayer> _videoPlayer;
  Ref<Tween> _fadeTween;
};

}  // namespace content
