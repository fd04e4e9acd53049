#pragma once

#include "engine/tasks/Task.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/data/shop/ShopItemAppearanceData.h"

namespace content {
class UrlLoader;
class UrlVideoView;
}  // namespace content

namespace tools {

class VideoOffsetEditorControls;
class VideoOffsetSaveLogic;

// All that shows a video as cards of one size do.
struct VideoOffsetEditorPreview {
  void Fields(engine::Fields& f);

  Ref<SceneObject> Root;
  std::vector<Ref<content::UrlVideoView>> VideoViews;
};

// Shows the chosen video on cards of the chosen size, framed as it is written, and remembers each framing.
class VideoOffsetEditorLogic final : public BaseDisposable {
 public:
  struct Ctx {
    // The address of the folder with the videos.
    std::string VideoLoadPath;
    Ref<VideoOffsetEditorControls> Controls;
    std::map<data::VideoOffsetType, VideoOffsetEditorPreview> Previews;
    Ref<VideoOffsetSaveLogic> Offsets;
  };

  explicit VideoOffsetEditorLogic(Ctx ctx);

 private:
  void SetupOffsetType(data::VideoOffsetType type);
  Task<> SetupVideo(std::string assetName);
  // Whether the views show it now. They keep what they had when it can't be loaded, or when another one was chosen
  // meanwhile.
  Task<bool> TrySetupVideo(std::string assetName);
  // As it was stored for the current video and size.
  void ShowFraming();
  void SetupOffset(const data::VideoOffsetData& offset);

  Ctx _ctx;
  const Ref<content::UrlLoader> _loader;
  data::VideoOffsetType _currentOffsetType = data::VideoOffsetType::small;
  std::string _currentAssetName;
  // On its way; empty when none is.
  std::string _nextAssetName;
  int _latestLoad = 0;
};

}  // namespace tools
