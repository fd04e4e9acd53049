#pragma once

#include "game/content/video/BaseVideoView.h"

namespace engine {
class VideoClip;
}

namespace content {

// Plays a clip of the assets. Each time it is enabled, it picks one of its initial clips, if it has any.
class FileVideoView final : public BaseVideoView {
 public:
  std::vector<Ref<VideoClip>> InitialClips;
  Ref<VideoClip> Clip;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;

 private:
  void SetupVideoPlayer(VideoPlayer& player) override;
};

}  // namespace content
