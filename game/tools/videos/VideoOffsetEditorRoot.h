#pragma once

#include "game/core/view/UiComponent.h"
#include "game/tools/videos/VideoOffsetEditorLogic.h"

namespace tools {

// Frames the short videos that the shop's cards play. What is copied here is the whole of the backend's file of rules
// for them.
class VideoOffsetEditorRoot final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override { Initialize(); }

 private:
  Task<> Initialize();

  // On the content server: the folder with the videos, and the list of them by its folders.
  std::string _loadPath, _catalogPath;
  Ref<VideoOffsetEditorControls> _controls;
  std::map<data::VideoOffsetType, VideoOffsetEditorPreview> _previews;
};

}  // namespace tools
