#pragma once

#include "game/core/view/UiComponent.h"

namespace legacy {
class AssetPreviewLoader;
class AssetVideoView;
}  // namespace legacy
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// Leafs through the pictures and videos that the older town has of its buildings.
class PreviewsPage final : public UiComponent {
 public:
  std::vector<Ref<legacy::AssetPreviewLoader>> Previews;
  Ref<legacy::AssetVideoView> Video;
  Ref<ui::quor::UiButton> Next;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void ShowNext();

  std::vector<std::string> _buildings, _videos;
  size_t _page = 0;
};

}  // namespace tools::widgets
