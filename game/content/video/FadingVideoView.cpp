/*
 * Runs the show sequence shared by the video views: hide the image, await LoadVideo of the derived
 * class, then enable the image and fade it to full alpha. OnAwake must come first, as it provides
 * the player and hands its texture to the image; before that, showing and resetting do nothing.
 */
#include "game/content/video/FadingVideoView.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/canvas/RawImage.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/tweens/Tweens.h"
#include "engine/video/VideoPlayer.h"

namespace content {

COMPONENT(FadingVideoView)

void FadingVideoView::Fields(engine::Fields& f) {
  f("AspectRatio", AspectRatio);
  f("Image", Image);
  f("Zoom", Zoom);
  f("Offset", Offset);
  f("RenderTextureSize", RenderTextureSize);
}

void FadingVideoView::OnAwake() {
  _videoPlayer = Owner().GetOrAddComponent<VideoPlayer>();
  _videoPlayer->TextureSize = RenderTextureSize;
  _videoPlayer->AspectRatio = AspectRatio;
  if (Image) Image->SetTexture(_videoPlayer->TargetTexture());
}

void FadingVideoView::ShowVideo(float fadeTime, bool setDefaultZoom) {
  if (setDefaultZoom) SetZoom(Zoom, Offset);
  ShowVideoInternal(fadeTime);
}

void FadingVideoView::SetZoom(float zoom, Vec3 offset) {
  if (!Image) return;
  Image->GetTransform().SetLocalPosition(offset);
  Image->GetTransform().SetLocalScale(Vec3(zoom));
}

void FadingVideoView::Reset() {
  if (!IsPlayerReady()) return;
  Hide();
  _videoPlayer->SetClip(nullptr);
}

Task<> FadingVideoView::ShowVideoInternal(float fadeTime) {
  if (!IsPlayerReady()) co_return;
  Hide();
  co_await LoadVideo();
  // Checked again because the view, its image or its player may have gone during the wait.
  if (!IsPlayerReady()) co_return;
  Image->SetEnabled(true);
  // An earlier show may have waited for this video, too.
  Cancel(_fadeTween);
  _fadeTween = FadeTo(Ref<Graphic>(Image), 1, fadeTime);
}

// Callers check IsPlayerReady first, since player and image are used here without a test. The fade
// is cancelled before the alpha is set, or it would go on raising it.
void FadingVideoView::Hide() {
  _videoPlayer->Stop();
  Cancel(_fadeTween);
  Image->SetAlpha(0);
  Image->SetEnabled(false);
}

}  // namespace content
