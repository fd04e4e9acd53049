/*
 * Lays children out in the mosaic that their number and the seed select. GroupNeeds derives the
 * height from the width, and Arrange takes that height, cuts the padded area into tiles and gives
 * each child the frame of the same index.
 */
#include "game/ui/zorvik/tiles/TileLayout.h"

#include "engine/base/Snapshot.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "game/ui/zorvik/common/IUIElement.h"
#include "game/ui/zorvik/tiles/TileSplits.h"

namespace ui::zorvik {

COMPONENT(TileLayout)

void TileLayout::Fields(engine::Fields& f) {
  LayoutGroup::Fields(f);
  f("Spacing", _spacing);
  f("Seed", _seed);
  f("ResizeLayout", ResizeLayout);
  f("UseCustomAspect", UseCustomAspect);
  f("RefreshUIElements", RefreshUIElements);
  f("CustomAspect", _customAspect);
}

LayoutNeeds TileLayout::GroupNeeds(Axis axis) {
  auto* pattern = ShopPreviewAlgo::PatternFor(int(Children().size()), _seed);
  if (axis == AxisX || !ResizeLayout || !pattern) return {};
  // Needs the width to be settled: four children at seed 0 and a width of 600 ask for 600 * 1.168
  // = 700.8.
  float height = RectOf(*this).Size().x * (UseCustomAspect ? _customAspect : pattern->Aspect);
  return {height, height, -1};
}

void TileLayout::Arrange(Axis axis) {
  auto* pattern = ShopPreviewAlgo::PatternFor(int(Children().size()), _seed);
  // Both axes are placed in the pass for Y, when the height is known too.
  if (axis == AxisX || !pattern) return;
  auto& rect = RectOf(*this);
  // Before the area is read, or the tiles would be cut from the old height.
  if (ResizeLayout) rect.SetSize(AxisY, rect.Needs(AxisY).Preferred);

  Rect area = rect.GetRect();
  auto tiles = pattern->Split.Apply(Tile(ApplyPadding(area, GetPadding())), _spacing);
  for (size_t i = 0; i < Children().size(); ++i) {
    const Rect& frame = tiles[i].Frame;
    Children()[i]->SetPivot({0, 1});
    Children()[i]->Place(AxisX, frame.Min.x - area.Min.x, frame.Size.x);
    // Counted downwards from the top edge, whereas frames are measured upwards.
    Children()[i]->Place(AxisY, area.Max().y - frame.Max().y, frame.Size.y);
  }
  if (!RefreshUIElements) return;
  // One of them may change what there is to arrange.
  for (auto& child : Snapshot(Children())) {
    if (auto element = child->Owner().GetComponent<IUIElement>()) element->Refresh();
  }
}

}  // namespace ui::zorvik
