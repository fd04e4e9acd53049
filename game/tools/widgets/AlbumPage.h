#pragma once

#include "game/core/view/UiComponent.h"

namespace engine {
class Text;
}
namespace ui::quor {
class UiButton;
}
namespace ui::town {
class ProgressBarWidget;
class SpriteLoader;
}  // namespace ui::town

namespace tools::widgets {

// An album whose pictures are loaded as one turns its pages.
class AlbumPage final : public UiComponent {
 public:
  struct Page {
    std::string Picture;
    std::string Name;

    void Fields(engine::Fields& f);
  };

  std::vector<Page> Pages;
  Ref<ui::town::SpriteLoader> Picture;
  Ref<Text> Name;
  Ref<ui::town::ProgressBarWidget> Progress;
  Ref<ui::quor::UiButton> Previous, Next;

  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Turn(int pages);
  void ShowName();

  int _page = 0;
};

}  // namespace tools::widgets
