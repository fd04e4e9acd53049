#pragma once

#include "game/core/view/UiComponent.h"

namespace content {
class UrlVideoView;
}
namespace ui::quor {
class UiButton;
}

namespace tools::widgets {

// The clips that the workshop has made for the shop, several at once and in frames of different shapes.
class VideosPage final : public UiComponent {
 public:
  std::vector<Ref<content::UrlVideoView>> Views;
  Ref<ui::quor::UiButton> Next;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void ShowNext();

  std::vector<std::filesystem::path> _clips;
  size_t _first = 0;
};

}  // namespace tools::widgets
