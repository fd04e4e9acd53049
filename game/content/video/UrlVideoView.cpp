/*
 * Switches a view between addresses. The fields _url, SetDefaultZoom and FadeTime together record
 * the latest request, and a delayed show goes ahead only if it still matches them.
 */
#include "game/content/video/UrlVideoView.h"

#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "engine/video/VideoPlayer.h"

namespace content {

COMPONENT(UrlVideoView)

void UrlVideoView::Fields(engine::Fields& f) {
  BaseVideoView::Fields(f);
  f("Url", _url);
}

void UrlVideoView::OnAwake() {
  BaseVideoView::OnAwake();
  AddTo(this, Player()->Failed().Subscribe([this] {
    Reset();
    // The address is emptied before observers hear of it, so that a Refresh with the same one
    // isn't dismissed as already requested.
    _failed.OnNext(std::exchange(_url, ""));
  }));
}

void UrlVideoView::Refresh(std::string url, bool setDefaultZoom) {
  if (IsRequested(url, setDefaultZoom)) return;
  SetDefaultZoom = setDefaultZoom;
  FadeTime = DefaultFadeTime;
  _url = url;
  if (IsPlayerReady()) {
    Reset();
    ShowInNextFrame(std::move(url), setDefaultZoom);
  } else {
    // A view that hasn't woken only records the request; OnAwake then shows the last address it
    // was given.
    PlayOnAwake = true;
  }
}

bool UrlVideoView::IsRequested(const std::string& url, bool setDefaultZoom) const {
  // FadeTime is 0 by default, so an address that came through the fields doesn't count as
  // requested until Refresh has set the fade.
  return url == _url && setDefaultZoom == SetDefaultZoom && FadeTime == DefaultFadeTime;
}

Task<> UrlVideoView::ShowInNextFrame(std::string url, bool setDefaultZoom) {
  co_await DelayFrames(1);
  // After requests for A and then B in one frame, the task for A finds B in _url and ends without
  // showing anything.
  if (IsRequested(url, setDefaultZoom)) ShowVideo(DefaultFadeTime, setDefaultZoom);
}

void UrlVideoView::SetupVideoPlayer(VideoPlayer& player) { player.SetUrl(_url); }

}  // namespace content
