/*
 * Lets a view play while enabled and pause while disabled, and supplies the LoadVideo step that
 * FadingVideoView awaits before fading in. Derived views only give the player its source, through
 * SetupVideoPlayer.
 */
#include "game/content/video/BaseVideoView.h"

#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "engine/video/VideoPlayer.h"

namespace content {

COMPONENT(BaseVideoView)

void BaseVideoView::Fields(engine::Fields& f) {
  FadingVideoView::Fields(f);
  f("PlayOnAwake", PlayOnAwake);
  f("SetDefaultZoom", SetDefaultZoom);
  f("FadeTime", FadeTime);
}

void BaseVideoView::OnAwake() {
  FadingVideoView::OnAwake();
  if (PlayOnAwake) ShowVideo(FadeTime, SetDefaultZoom);
}

void BaseVideoView::OnEnable() {
  if (Player()) Player()->Play();
}

void BaseVideoView::OnDisable() {
  if (Player()) Player()->Pause();
}

Task<> BaseVideoView::LoadVideo() {
  // Preparation is polled, so the fade may begin up to about a quarter of a second after the video
  // is ready. The wait also ends when the view, its image or its player goes.
  constexpr float LookEvery = 0.25f;
  SetupVideoPlayer(*Player());
  Player()->Play();
  while (IsPlayerReady() && !Player()->IsPrepared()) co_await Delay(LookEvery);
}

}  // namespace content
