#include "game/content/video/VideoLoader.h"

#include "engine/base/Log.h"
#include "engine/net/ContentServer.h"
#include "engine/scene/Register.h"
#include "game/content/UrlLoader.h"
#include "game/content/video/UrlVideoView.h"
#include "game/core/ext/StringExtensions.h"

namespace content {

COMPONENT(VideoLoader)

void VideoLoader::Fields(engine::Fields& f) { f("VideoView", VideoView); }

void VideoLoader::ShowVideo(const std::string& key, bool setDefaultZoom) {
  if (!VideoView) return;
  ++_latestRequest;
  if (IsEmpty(key)) {
    Log::Info("empty url");
    return VideoView->Refresh("", setDefaultZoom);
  }
  LoadAndShow(The<ContentServer>().UrlOf(fmt::format("{}{}.mp4", URLPath, key)), setDefaultZoom);
}

void VideoLoader::SetZoom(float zoom, Vec3 offset) {
  if (VideoView) VideoView->SetZoom(zoom, offset);
}

Task<> VideoLoader::LoadAndShow(std::string url, bool setDefaultZoom) {
  int request = _latestRequest;
  if (!_loader) _loader = New<UrlLoader>();
  std::string path = co_await _loader->Load(url);
  if (!VideoView || request != _latestRequest) co_return;
  EvictIfBroken(url, path);
  VideoView->Refresh(path, setDefaultZoom);
}

void VideoLoader::EvictIfBroken(std::string url, std::string path) {
  if (_watchingForFailure) _watchingForFailure->Dispose();
  _watchingForFailure = VideoView->Failed().Subscribe([loader = _loader, url, path](const std::string& broken) {
    if (broken == path) loader->Evict(url);
  });
}

}  // namespace content
