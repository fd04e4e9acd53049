#pragma once

#include "game/content/video/FadingVideoView.h"

namespace content {

// A looping video on a card. It pauses while its view is disabled.
class BaseVideoView : public FadingVideoView {
 public:
  // Whether the video is shown as soon as the view wakes, and how.
  bool PlayOnAwake = false;
  bool SetDefaultZoom = false;
  float FadeTime = 0;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;
  void OnEnable() override;
  void OnDisable() override;
  void OnDestroy() override { Reset(); }

 protected:
  virtual void SetupVideoPlayer(VideoPlayer& player) = 0;

 private:
  Task<> LoadVideo() final;
};

}  // namespace content
