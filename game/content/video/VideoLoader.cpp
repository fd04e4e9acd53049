/*
 * Resolves a key to an address, has UrlLoader fetch the file and passes its local path to the
 * view. Each request takes a number from _latestRequest, and one that is no longer the latest
 * gives up before and after its download.
 */
#include "game/content/video/VideoLoader.h"

#include "engine/base/Log.h"
#include "engine/net/ContentServer.h"
#include "engine/scene/Register.h"
#include "engine/tasks/UntilAnswered.h"
#include "game/content/UrlLoader.h"
#include "game/content/video/UrlVideoView.h"
#include "game/core/ext/StringExtensions.h"

namespace content {

COMPONENT(VideoLoader)

void VideoLoader::Fields(engine::Fields& f) { f("VideoView", VideoView); }

void VideoLoader::ShowVideo(const std::string& key, bool setDefaultZoom) {
  if (!VideoView) return;
  // Counted before the check for an empty key, so that clearing the view also outdates a download
  // still under way.
  ++_latestRequest;
  if (IsEmpty(key)) {
    Log::Info("empty url");
    return VideoView->Refresh("", setDefaultZoom);
  }
  auto url = The<ContentServer>().UrlOf(fmt::format("{}{}.mp4", URLPath, key));
  auto show = [this, url, setDefaultZoom, request = _latestRequest] {
    return LoadAndShow(url, setDefaultZoom, request);
  };
  UntilAnswered(*this, show);
}

void VideoLoader::SetZoom(float zoom, Vec3 offset) {
  if (VideoView) VideoView->SetZoom(zoom, offset);
}

Task<bool> VideoLoader::LoadAndShow(std::string url, bool setDefaultZoom, int request) {
  // True ends the tries, so an outdated request isn't repeated.
  if (request != _latestRequest) co_return true;
  if (!_loader) _loader = New<UrlLoader>();
  std::string path = co_await _loader->Load(url);
  if (!VideoView || request != _latestRequest) co_return true;
  // Comes before Refresh, so that the watch is in place when the view starts on this path.
  EvictIfBroken(url, path);
  VideoView->Refresh(path, setDefaultZoom);
  co_return true;
}

void VideoLoader::EvictIfBroken(std::string url, std::string path) {
  if (_watchingForFailure) _watchingForFailure->Dispose();
  // The view reports the local path but the loader evicts by address, hence both are captured.
  // After an eviction, the next request for the key downloads the file again.
  _watchingForFailure = VideoView->Failed().Subscribe([loader = _loader, url, path](const std::string& broken) {
    if (broken == path) loader->Evict(url);
  });
}

}  // namespace content
