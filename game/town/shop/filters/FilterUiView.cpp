/*
 * Feeds a list scroller with buttons and keeps apart from the views which of them are selected, by
 * id. Buttons may be added and selected before the start; OnStart then loads them, sets the scroll
 * position and brings the first choice into sight. A view takes its handler and status from the
 * data whenever it is filled, and a change of selection fills those in sight again.
 */
#include "game/town/shop/filters/FilterUiView.h"

#include "engine/tasks/Waits.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/town/shop/filters/FilterUiViews.h"
#include "game/ui/town-common/DragEventsNotifier.h"

namespace town::shop {

COMPONENT(FilterUiView)

void FilterUiView::OnAwake() {
  _scroller->SetDelegate(Ref(this));
  AddContentRaycaster(_scroller->Scroll());
  AddTo(this, _scroller->Scrolled().Subscribe([this](float position) {
    if (_scrollPositionTrack) _scrollPositionTrack->Set(position);
  }));
}

void FilterUiView::OnStart() {
  // The order matters: cells have to be loaded before the bar can be scrolled, and the focus is
  // judged from the start position, so it moves the bar only if the button is out of sight from
  // there.
  _scroller->ReloadData();
  SetStartScrollPos();
  if (StartSelectButton.empty()) return;
  SelectButton(StartSelectButton);
  FocusButton(StartSelectButton);
}

void FilterUiView::AddButton(Ref<ListCellView> look, std::string id, std::function<void()> handler) {
  Insert(_buttons.size(), {std::move(id), std::move(look), std::move(handler)});
}

void FilterUiView::PrependButton(Ref<ListCellView> look, std::string id, std::function<void()> handler) {
  Insert(0, {std::move(id), std::move(look), std::move(handler)});
}

void FilterUiView::Insert(size_t place, ButtonData button) {
  // A button without a template is dropped here, since its width and its view are both taken from
  // the template later.
  if (!button.Template) return;
  _buttons.insert(_buttons.begin() + place, std::move(button));
  if (_scroller->NumberOfCells() > 0) _scroller->ReloadData();
}

void FilterUiView::ClearButtons() {
  _buttons.clear();
  _scroller->ReloadData();
}

void FilterUiView::SelectButton(const std::string& id) {
  // Only an id that is new to the set causes a refresh. It needs no button yet: one added later
  // under that id is filled as selected.
  if (_selectedButtons.insert(id).second) UpdateButtons();
}

void FilterUiView::DeselectButton(const std::string& id) {
  if (_selectedButtons.erase(id)) UpdateButtons();
}

void FilterUiView::SetSelectedButtons(std::set<std::string> ids) {
  _selectedButtons = std::move(ids);
  UpdateButtons();
}

// The id is taken by value because the coroutine may go on after the caller's string is gone.
Task<> FilterUiView::FocusButton(std::string id) {
  co_await WaitUntil([this] { return _scroller->IsRunning(); });
  // Searches from the back, so the last of several equal ids wins, and -1 means there is none.
  int index = int(_buttons.size()) - 1;
  while (index >= 0 && _buttons[index].Id != id) --index;
  if (index < 0) co_return;

  auto& list = *_scroller;
  float window = list.ViewportSize(), left = list.Padding.Left, right = list.Padding.Right;
  ListScroller::Jump jump{.CountsSpacing = false, .Duration = 0.5f, .Ease = Ease::InOutSine};
  // With a window of 400 and paddings of 20, a button that starts before the left padding is put
  // at 20 / 400 = 0.05 of the window. One that ends beyond the right padding has its end,
  // CellOffset 1, put at 0.95. One between the two isn't moved.
  if (list.PositionOf(index, ListScroller::Edge::Before) <= list.ScrollPosition() + left) {
    jump.ScrollerOffset = left / window;
  } else if (list.PositionOf(index, ListScroller::Edge::After) >= list.ScrollPosition() + window - right) {
    jump.ScrollerOffset = 1 - right / window;
    jump.CellOffset = 1;
  } else {
    co_return;
  }
  list.JumpTo(index, std::move(jump));
}

void FilterUiView::SetStartScrollPos() {
  // Zero is a position like any other, so only an unset value leaves the bar where it is.
  if (StartScrollPos) _scroller->SetScrollPosition(*StartScrollPos);
}

void FilterUiView::SetScrollPositionTrack(Ref<Property<float>> track) {
  _scrollPositionTrack = std::move(track);
  // The track gets the current position at once rather than at the next scroll. It is only written
  // to here, never read.
  if (_scrollPositionTrack) _scrollPositionTrack->Set(_scroller->ScrollPosition());
}

void FilterUiView::SetDragBeginHandler(std::function<void()> handler) {
  auto notifier = _scroller->Owner().GetOrAddComponent<ui::town::DragEventsNotifier>();
  notifier->SetBeginDragHandler([handler = std::move(handler)](auto&) { TryInvoke(handler); });
}

float FilterUiView::GetCellViewSize(ListScroller&, int dataIndex) {
  return RectOf(*_buttons.at(dataIndex).Template).SizeDelta().x;
}

Ref<ListCellView> FilterUiView::GetCellView(ListScroller& list, int dataIndex) {
  auto& button = _buttons.at(dataIndex);
  auto cell = list.GetCellView(button.Template);
  // The view may have shown another button before, so both its handler and its status have to be
  // replaced.
  Fill(*cell, button);
  return cell;
}

void FilterUiView::Fill(ListCellView& cell, const ButtonData& button) const {
  auto view = cell.Owner().GetComponent<FilterCellUiView>();
  view->Handler = button.Handler;
  view->SetStatus(_selectedButtons.contains(button.Id));
}

void FilterUiView::UpdateButtons() {
  // Buttons out of sight have no view to colour; they get their status when they are scrolled in.
  for (int i = _scroller->FirstDataIndex(); i <= _scroller->LastDataIndex(); ++i) {
    Fill(*_scroller->CellViewAt(i), _buttons.at(i));
  }
}

}  // namespace town::shop
