#pragma once

#include "engine/canvas/Layout.h"
#include "game/core/view/UiComponent.h"
#include "game/tools/widgets/Catalog.h"
#include "game/ui/zorvik/scroll/PaginatorCell.h"

namespace ui::zorvik {
class AnimationTargetsBase;
class PaginatorScrollerDelegate;
class SpacingCell;
}  // namespace ui::zorvik

namespace tools::widgets {

// A section of the catalog as a page of the shelf on which all of them stand in a row.
class SectionPage final : public ui::zorvik::PaginatorData {
 public:
  SectionPage(const Catalog::Section& section, int firstDataId);

  std::string Title;
  Ref<Sprite> Picture;
  Color Ground;
};

// Stands for a section, and comes forward when the shelf gets there.
class SectionPageCell final : public ui::zorvik::PaginatorCell {
 public:
  void Fields(engine::Fields& f) override;
  void SetData(Ref<ui::zorvik::PaginatorData> data) override;
  void RefreshCellView() override;

 private:
  void OnDataChange(const Ref<ui::zorvik::PaginatorData>& page) override;

  Ref<Text> _title;
  Ref<Image> _picture, _ground;
  std::vector<Ref<ui::zorvik::AnimationTargetsBase>> _targets;
};

// A shelf of things. Large pictures and tabs for its sections go along with it, and a tab leads to its section.
class PagedShelf final : public UiComponent, public ISizeListener {
 public:
  Ref<widgets::Catalog> Shown;
  Ref<ListScroller> Shelf;
  Ref<ThingCellView> Thing;
  Ref<ui::zorvik::SpacingCell> Spacer;
  Ref<ui::zorvik::PaginatorScrollerDelegate> Pictures, Tabs;
  // Where there isn't room for wider ones.
  float TabWidth = 116;

  void Fields(engine::Fields& f) override;
  void OnStart() override;
  void OnSizeChanged() override;

 private:
  void FillShelf();
  // Lets the things come to rest at the left of the screen, also the last section.
  void Fit();
  void GoTo(ui::zorvik::DataRange section);

  // With nothing between two sections.
  std::vector<const Catalog::Thing*> _things;
  std::vector<Ref<ui::zorvik::PaginatorData>> _pages;
};

}  // namespace tools::widgets
