/*
 * Shows a vertical list whose cells each hold a row that scrolls sideways. A cell can stand for
 * one section after another, so the place of each row is kept outside the cells, by section index.
 * It is handed to Show when a cell appears and read back when the cell goes.
 */
#include "game/tools/widgets/NestedLists.h"

#include "engine/scene/Register.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace tools::widgets {

using ui::town::SimpleScrollerDelegate;

COMPONENT(SectionCellView)
COMPONENT(NestedLists)

void SectionCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Title", _title);
  f("Row", _row);
  f("Thing", _thing);
}

void SectionCellView::OnAwake() {
  // The functions look at _section when they are called, so one delegate serves whatever section
  // the cell shows later.
  _row->SetDelegate(New<SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int) { return _thing; },
      .GetCellsCount = [this] { return int(_section->Things.size()); },
      .GetCellSize = [this](int) { return RectOf(*_thing).Size().x; },
  }));
  AddTo(this, _row->CellViewVisibilityChanged().Subscribe([this](auto& cell) {
    if (cell->IsActive()) cell.template As<ThingCellView>()->Show(_section->Things[size_t(cell->DataIndex())]);
  }));
  AddContentRaycaster(_row->Scroll());
}

void SectionCellView::Show(const Catalog::Section& section, float position) {
  // Set before the reload, which counts the things through this pointer. The section must stay
  // where it is while the cell shows it.
  _section = &section;
  _row->ReloadDataAt(position);
  RefreshCellView();
}

void SectionCellView::RefreshCellView() {
  ShowWords(_title, _section->Title);
  _row->RefreshActiveCellViews();
}

void NestedLists::Fields(engine::Fields& f) {
  f("Catalog", _catalog);
  f("List", _list);
  f("Section", _section);
}

void NestedLists::OnStart() {
  // Rows begin at 0. The size must be right before the list loads, since OnSectionChanged indexes
  // into this.
  _positions.resize(_catalog->Sections.size());
  _list->SetDelegate(New<SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int) { return _section; },
      .GetCellsCount = [this] { return int(_catalog->Sections.size()); },
      .GetCellSize = [this](int) { return RectOf(*_section).Size().y; },
  }));
  AddTo(this, _list->CellViewVisibilityChanged().Subscribe(
                  [this](auto& cell) { OnSectionChanged(*cell.template As<SectionCellView>()); }));
  // Comes after the subscription, so that the first cells are filled too.
  _list->ReloadData();
  FollowLanguage(_list);
  AddContentRaycaster(_list->Scroll());
}

void NestedLists::OnSectionChanged(SectionCellView& cell) {
  auto index = size_t(cell.DataIndex());
  if (cell.IsActive()) {
    cell.Show(_catalog->Sections[index], _positions[index]);
  } else {
    _positions[index] = cell.Position();
  }
}

}  // namespace tools::widgets
