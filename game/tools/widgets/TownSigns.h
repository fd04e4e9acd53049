#pragma once

#include "game/core/view/UiComponent.h"
#include "game/tools/widgets/Catalog.h"

namespace engine {
class CanvasParticles;
}
namespace ui::zorvik {
class UIButton;
class UIButtonCounter;
class UIScreen;
}  // namespace ui::zorvik

namespace tools::widgets {

// Signs over places in the town. A tap on one shows what there is to know, and another tap puts that away again.
class TownSigns final : public UiComponent {
 public:
  struct Place {
    Ref<ui::zorvik::UIButton> Sign;
    Catalog::Thing Thing;

    void Fields(engine::Fields& f);
  };

  std::vector<Place> Places;
  // Shows one of them.
  Ref<ui::zorvik::UIScreen> Card;
  Ref<ThingCellView> CardView;
  // Bursts when it was hit often enough.
  Ref<ui::zorvik::UIButtonCounter> Pinata;
  Ref<CanvasParticles> Sweets;

  void Fields(engine::Fields& f) override;
  void OnAwake() override;

 private:
  void Choose(const Place& place);
  void ShowChosen();

  const Place* _chosen = nullptr;
};

}  // namespace tools::widgets
