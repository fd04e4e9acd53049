/*
 * Shows the cells of `DescribeProgress` in a list, with a view template for each kind, and centres
 * the one where the player is. `SetData` stores the cells first, then fits the padding, reloads
 * the list and jumps, since each step builds on those before. The list asks back for sizes and
 * views by index into `_cells`. A cell is as wide as its template plus the link before it, and
 * sizes, views and the jump all have to agree on that.
 */
#include "game/legacy/seasons/progress/ProgressScrollView.h"

#include "engine/scene/Register.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/minigames/frame/events/IEventState.h"

namespace legacy {

COMPONENT(ProgressScrollView)

void ProgressScrollView::CellTemplate::Fields(engine::Fields& f) {
  f("Kind", Kind);
  f("View", View);
}

void ProgressScrollView::Fields(engine::Fields& f) {
  f("List", _list);
  f("Cells", _templates);
  f("IsStepwise", _isStepwise);
  f("MinPadding", _minPadding);
  f("LinkShortLength", _linkShortLength);
  f("LinkLongLength", _linkLongLength);
  f("LinkLastLength", _linkLastLength);
}

void ProgressScrollView::OnAwake() {
  AddContentRaycaster(_list->Scroll());
  _list->SetDelegate(this);
}

void ProgressScrollView::OnSizeChanged() {
  // The size may change before `SetData`, and `FitPadding` needs a first and a last cell.
  if (_cells.empty()) return;
  FitPadding();
  _list->ReloadData();
  RefreshPosition();
}

void ProgressScrollView::SetData(const minigames::frame::IEventState& state, const SeasonalEventTemplate& season) {
  _cells = DescribeProgress(state, season.Items, _isStepwise);
  // The icon is at index 0, so the current target's number leads to its own cell, or to its
  // "Progress" cell while it is under way. A number beyond the end falls back to the last cell.
  _current = std::min(state.CurrentTargetId(), int(_cells.size()) - 1);
  _season = season;
  FitPadding();
  _list->ReloadData();
  RefreshPosition();
}

// The first and the last can stand in the middle.
void ProgressScrollView::FitPadding() {
  auto besides = [this](const ProgressCell& cell) {
    // In a view 400 wide, a cell of 100 gets (400 - 100) / 2 = 150 beside it. If the cell is
    // nearly as wide as the view or wider, `_minPadding` applies.
    float room = (GetRect().Size().x - RectOf(*TemplateOf(cell)).Size().x) / 2;
    return int(std::nearbyint(std::max(room, float(_minPadding))));
  };
  _list->Padding.Left = besides(_cells.front());
  _list->Padding.Right = besides(_cells.back());
}

void ProgressScrollView::RefreshPosition() {
  if (_cells.empty()) return;
  auto& cell = _cells[size_t(_current)];
  // The link is on the left of the cell, so the middle of the rest lies further right: with a link
  // of 24 and a size of 100 the offset is 74 / 124, about 0.6 instead of 0.5.
  float link = LengthOf(cell.LinkLength), size = RectOf(*TemplateOf(cell)).Size().x;
  // Without its line.
  _list->JumpTo(_current,
                {.ScrollerOffset = 0.5f, .CellOffset = (link + size / 2) / (link + size), .CountsSpacing = false});
}

float ProgressScrollView::GetCellViewSize(ListScroller&, int dataIndex) {
  auto& cell = _cells.at(size_t(dataIndex));
  return RectOf(*TemplateOf(cell)).Size().x + LengthOf(cell.LinkLength);
}

Ref<ListCellView> ProgressScrollView::GetCellView(ListScroller& list, int dataIndex) {
  auto& cell = _cells.at(size_t(dataIndex));
  auto view = list.GetCellView(TemplateOf(cell));
  // Captures a copy of the cell, as the reference would dangle once `SetData` replaces `_cells`.
  view->SetData(cell, LengthOf(cell.LinkLength), _season, [this, cell] { _cellClicked.OnNext(cell); });
  return view;
}

const Ref<EventCellView>& ProgressScrollView::TemplateOf(const ProgressCell& cell) const {
  // The first template of a kind wins. A kind without one throws, so the templates have to cover
  // whatever kinds `DescribeProgress` can yield for this view.
  auto found = std::ranges::find(_templates, cell.Kind, &CellTemplate::Kind);
  if (found == _templates.end()) throw ArgumentError(fmt::format("There is no view for {}", NameOf(cell.Kind)));
  return found->View;
}

float ProgressScrollView::LengthOf(ProgressCell::Link link) const {
  // The order has to follow the `Link` enum: None, Short, Long, Last.
  return std::array{0.0f, _linkShortLength, _linkLongLength, _linkLastLength}[size_t(link)];
}

}  // namespace legacy
