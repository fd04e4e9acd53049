#pragma once

#include "engine/scene/Component.h"
#include "engine/tasks/Task.h"

namespace content {

class UrlLoader;
class UrlVideoView;

// Shows a video of the content server by its key. The file is downloaded once, and played from the device.
class VideoLoader final : public Component {
 public:
  // The folder of all videos on the content server.
  static constexpr std::string_view URLPath = "Solvarn/Video/Prod/";

  Ref<UrlVideoView> VideoView;

  void Fields(engine::Fields& f) override;

  // The view keeps what it shows until the file is there. An empty key clears it.
  void ShowVideo(const std::string& key, bool setDefaultZoom);
  void SetZoom(float zoom, Vec3 offset);

 private:
  // Whether no other try is needed.
  Task<bool> LoadAndShow(std::string url, bool setDefaultZoom, int request);
  void EvictIfBroken(std::string url, std::string path);

  Ref<UrlLoader> _loader;
  int _latestRequest = 0;
  Ref<IDisposable> _watchingForFailure;
};

}  // namespace content
