#pragma once

#include "engine/streams/Subject.h"
#include "game/content/video/BaseVideoView.h"

namespace content {

// Plays what lies at an address or a path.
class UrlVideoView final : public BaseVideoView {
 public:
  void Fields(engine::Fields& f) override;
  void OnAwake() override;

  const std::string& Url() const { return _url; }
  // Goes over to another video in the next frame. Of several that are asked for until then, the last one is shown.
  void Refresh(std::string url, bool setDefaultZoom);

  // Tells the address of a video that can't be played. Asking for it again tries it again.
  Observable<std::string> Failed() const { return _failed; }

 private:
  void SetupVideoPlayer(VideoPlayer& player) override;
  bool IsRequested(const std::string& url, bool setDefaultZoom) const;
  Task<> ShowInNextFrame(std::string url, bool setDefaultZoom);

  std::string _url;
  Subject<std::string> _failed{this};
};

}  // namespace content
