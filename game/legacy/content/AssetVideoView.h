#pragma once

#include "game/content/video/FadingVideoView.h"

namespace legacy {

// Plays a video of the older town by its key. Each time it is enabled, it picks one of its initial keys, if it has any.
class AssetVideoView final : public content::FadingVideoView {
 public:
  std::vector<std::string> InitialKeys;
  // "bakery" lies at "video/bakery".
  std::string AssetKey;

  void Fields(engine::Fields& f) override;
  void OnEnable() override;
  void OnDisable() override { Reset(); }

 private:
  Task<> LoadVideo() override;
};

}  // namespace legacy
