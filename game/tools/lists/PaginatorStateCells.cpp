/*
 * Writes the range, visibility and position of a page into a label, and again whenever the page
 * changes. The header cell describes its page alone; the footer cell also gives the paginator a
 * page of one for each item and adds their position factors. These extra elements belong to the
 * footer, so `Unbind` has to take them out before it gets another page or is destroyed.
 */
#include "game/tools/lists/PaginatorStateCells.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/ui/zorvik/scroll/Paginator.h"

namespace tools {

COMPONENT(PaginatorHeaderCell)
COMPONENT(PaginatorFooterCell)

using ui::zorvik::PaginatorData;

void PaginatorHeaderCell::Fields(engine::Fields& f) {
  PaginatorCell::Fields(f);
  f("Label", _label);
}

void PaginatorHeaderCell::SetData(Ref<PaginatorData> page) {
  PaginatorCell::SetData(std::move(page));
  UpdateCellWithData();
}

void PaginatorHeaderCell::UpdateCellWithData() {
  if (_label) _label->SetText(Describe());
}

std::string PaginatorHeaderCell::Describe() const {
  auto& page = *Data();
  auto range = page.GetDataRange(), visible = page.GetVisibleDataRange();
  return fmt::format("{} ({:.2f}): \nfrom ({}) to ({}) \n visible ({}) - ({})", page.IsShown(), page.PositionFactor(),
                     range.First, range.Last, visible.First, visible.Last);
}

void PaginatorFooterCell::SetData(Ref<PaginatorData> page) {
  Unbind();
  auto range = page->GetDataRange();
  std::vector<Observable<>> changes;
  // Both ends count, so 50 to 54 makes five elements.
  for (int id = range.First; id <= range.Last; ++id) {
    SubData.push_back(New<PaginatorData>(ui::zorvik::DataRange{id, id}));
    changes.push_back(SubData.back()->Changed());
  }
  // Asked of `page` here, because the next line moves it away.
  page->CurrentPaginator()->AddElements(SubData);
  PaginatorHeaderCell::SetData(std::move(page));
  // One merged subscription serves all the items, and a change of any of them rewrites the whole
  // text.
  _followingSubData->Set(Merge(std::move(changes)).Subscribe([this] { UpdateCellWithData(); }));
}

void PaginatorFooterCell::Unbind() {
  // Listening ends first, so that removing the elements cannot call back into this cell through
  // them.
  _followingSubData->Set(nullptr);
  for (auto& single : std::exchange(SubData, {})) {
    if (auto paginator = single->CurrentPaginator()) paginator->RemoveElement(single);
  }
}

std::string PaginatorFooterCell::Describe() const {
  std::string text = PaginatorHeaderCell::Describe() + " \n";
  for (auto& single : SubData) text += fmt::format("({:.2f}) ", single->PositionFactor());
  return text;
}

}  // namespace tools
