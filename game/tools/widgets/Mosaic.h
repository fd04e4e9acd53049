#pragma once

#include "engine/tweens/Tween.h"
#include "game/core/view/UiComponent.h"
#include "game/tools/widgets/Catalog.h"

namespace ui::quor {
class UiButton;
}
namespace ui::zorvik {
class TileLayout;
}

namespace tools::widgets {

// A tile whose face glides after it when the layout gives it another place.
class TileView final : public ThingCellView {
 public:
  Ref<RectTransform> Face;
  Ref<ui::quor::UiButton> Button;

  void Fields(engine::Fields& f) override;

  // Lower left and upper right in the world.
  using Corners = std::pair<Vec3, Vec3>;
  Corners FaceCorners() const;
  void GlideFrom(const Corners& corners);

 private:
  Ref<Tween> _glide;
};

// A mosaic that one can shuffle, and tiles that one can add and take away. A tap brings one to the first place.
class Mosaic final : public UiComponent {
 public:
  void Fields(engine::Fields& f) override;
  void OnStart() override;

 private:
  void Add();
  void Remove();
  // Does something to the layout and lets the tiles glide to where that puts them.
  void Rearrange(const std::function<void()>& change);

  Ref<Catalog> _catalog;
  Ref<ui::zorvik::TileLayout> _layout;
  Ref<TileView> _tile;
  Ref<ui::quor::UiButton> _shuffle, _more, _less;
  std::vector<Ref<TileView>> _tiles;
};

}  // namespace tools::widgets
