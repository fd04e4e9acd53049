#pragma once

#include "game/core/view/UiComponent.h"
#include "game/town/map/editing/ByTag.h"

namespace engine {
class Image;
}

namespace ui::town {
class ProgressBarWidget;
}

namespace town::map {

// Two bars in one: what a decor adds to its district, and palely behind it what it would add at best.
class MapEditProgressWidget final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;

  void SetActualProgress(float progress);
  void SetLockedProgress(float progress);
  void SetDecorTags(std::span<const std::string> tags);
  void SetDistrictTags(std::span<const std::string> tags);

 private:
  Ref<ui::town::ProgressBarWidget> _lockedProgress, _actualProgress;
  Ref<Image> _lockedFillImage, _actualFillImage;
  std::vector<SpriteByTag> _fillSprites;
};

}  // namespace town::map
