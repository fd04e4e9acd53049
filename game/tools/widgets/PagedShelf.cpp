/*
 * Puts the things of all sections in one row, and describes a section as a range of indices in
 * that row. Pictures and tabs are two lists over the same page objects, and a tab sends the shelf
 * to the first index of its range. Fit works out paddings, snapping and cell sizes from the width,
 * at the start and whenever the size changes.
 */
#include "game/tools/widgets/PagedShelf.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"
#include "game/ui/zorvik/animation/AnimationTargets.h"
#include "game/ui/zorvik/scroll/PaginatorScrollerDelegate.h"
#include "game/ui/zorvik/scroll/SpacingCell.h"

namespace tools::widgets {

using namespace ui::zorvik;
using ui::town::SimpleScrollerDelegate;

COMPONENT(SectionPageCell)
COMPONENT(PagedShelf)

SectionPage::SectionPage(const Catalog::Section& section, int firstDataId)
    : PaginatorData({firstDataId, firstDataId + int(section.Things.size()) - 1}),
      Title(section.Title),
      Picture(section.Things[0].Picture),
      Ground(section.Things[0].Ground) {}

void SectionPageCell::Fields(engine::Fields& f) {
  PaginatorCell::Fields(f);
  f("Title", _title);
  f("Picture", _picture);
  f("Ground", _ground);
  f("Targets", _targets);
}

void SectionPageCell::SetData(Ref<PaginatorData> data) {
  // Comes first because RefreshCellView reads the page back through Data().
  PaginatorCell::SetData(data);
  auto section = data.As<SectionPage>();
  // Picture and ground are optional, so a cell can do with its title.
  if (_picture) _picture->SetSprite(section->Picture);
  if (_ground) _ground->SetColor(section->Ground);
  RefreshCellView();
  // Called here so that a cell that gets another page takes on that page's pose at once.
  OnDataChange(data);
}

void SectionPageCell::RefreshCellView() { ShowWords(_title, Data().As<SectionPage>()->Title); }

void SectionPageCell::OnDataChange(const Ref<PaginatorData>& page) {
  float focus = page->IsShown() ? page->PositionFactor() : 0;
  for (auto& targets : _targets) targets->ApplyTime(focus, true);
}

void PagedShelf::Fields(engine::Fields& f) {
  f("Catalog", Shown);
  f("Shelf", Shelf);
  f("Thing", Thing);
  f("Spacer", Spacer);
  f("Pictures", Pictures);
  f("Tabs", Tabs);
  f("TabWidth", TabWidth);
}

void PagedShelf::OnStart() {
  for (auto& section : Shown->Sections) {
    if (!_things.empty()) _things.push_back(nullptr);
    // The size at this moment is the index of the section's first thing. Sections of 3 and 2
    // things fill 0 to 2 and 4 to 5, with a null at 3 for the spacer. A section needs a thing, as
    // its page takes picture and ground from the first.
    _pages.push_back(New<SectionPage>(section, int(_things.size())));
    for (auto& thing : section.Things) _things.push_back(&thing);
  }
  FillShelf();
  AddTo(this, Tabs->Scroller()->CellViewVisibilityChanged().Subscribe([this](auto& cell) {
    if (!cell->IsActive()) return;
    auto tab = cell.template As<PaginatorCell>();
    // Lasts until the tab is disabled, so a tab that comes into view again doesn't answer one
    // click twice.
    tab->AddUntilDisabled(tab->Clicked().Subscribe([this](auto& clicked) { GoTo(clicked->Data()->GetDataRange()); }));
  }));
  Fit();
  Pictures->SetData(_pages);
  Tabs->SetData(_pages);
  for (auto& list : {Shelf, Pictures->Scroller(), Tabs->Scroller()}) FollowLanguage(list);
}

void PagedShelf::FillShelf() {
  auto viewFor = [this](int index) { return _things[size_t(index)] ? Ref<ListCellView>(Thing) : Spacer; };
  Shelf->SetDelegate(New<SimpleScrollerDelegate>({
      .GetCellViewTemplate = viewFor,
      .GetCellsCount = [this] { return int(_things.size()); },
      .GetCellSize = [=](int index) { return RectOf(*viewFor(index)).Size().x; },
  }));
  AddTo(this, Shelf->CellViewVisibilityChanged().Subscribe([this](auto& cell) {
    auto view = cell.template As<ThingCellView>();
    // The cast gives null for a spacer, whose entry in _things is null as well.
    if (view && view->IsActive()) view->Show(*_things[size_t(view->DataIndex())]);
  }));
  AddContentRaycaster(Shelf->Scroll());
}

void PagedShelf::OnSizeChanged() {
  // Without pages Fit would divide by zero.
  if (!_pages.empty()) Fit();
}

void PagedShelf::Fit() {
  float width = GetRect().Size().x, gap = Shelf->Spacing, step = RectOf(*Thing).Size().x + gap;
  float lastSection = step * float(Shown->Sections.back().Things.size());
  Shelf->Padding.Left = ToInt(gap);
  // Leaves enough room behind the last section for it to reach the left. With width 1000, gap 20
  // and things 180 wide, a step is 200; three last things take 600, so the padding is 400.
  Shelf->Padding.Right = ToInt(std::max(gap, std::ceil(width - lastSection)));
  Shelf->SnapJumpToOffset = gap / width;
  // Both offsets are shares of the width. In the same example things rest at 20, and the watched
  // point is (20 + 200) / 2 = 110, the middle of the first thing at rest.
  Shelf->SnapWatchOffset = (gap + step) / 2 / width;
  Shelf->ReloadDataAt(Shelf->ScrollPosition());

  Pictures->CellSize = width;
  auto& tabs = *Tabs->Scroller();
  // Tabs share the width evenly until that makes them narrower than TabWidth; then the row
  // outgrows the screen and scrolls.
  Tabs->CellSize = std::max(TabWidth, (width - tabs.Padding.Along(AxisX)) / float(_pages.size()));
  for (auto& list : {Pictures, Tabs}) list->ReloadData();
}

void PagedShelf::GoTo(DataRange section) { Shelf->JumpTo(section.First, {.Duration = 0.5f, .Ease = Ease::InOutCubic}); }

}  // namespace tools::widgets
