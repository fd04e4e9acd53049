#include "game/legacy/seasons/progress/ProgressScrollView.h"

#include "engine/files/Preferences.h"
#include "engine/scene/Register.h"
#include "engine/tweens/Tweens.h"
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
  f("HasChests", _hasChests);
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
  if (_cells.empty()) return;
  FitPadding();
  _list->ReloadData();
  RefreshPosition();
}

void ProgressScrollView::SetData(const minigames::frame::IEventState& state, const SeasonalEventTemplate& season,
                                 std::string_view userId) {
  _cells = DescribeProgress(state, season.Items);
  FillBar(fmt::format("SeasonalEventSeenPointsPref_{}|{}|{}", state.EventId(), state.CurrentTargetId(), userId));
  _current = std::min(state.CurrentTargetId(), int(_cells.size()) - 1);
  _season = season;
  FitPadding();
  _list->ReloadData();
  RefreshPosition();
}

ProgressCell* ProgressScrollView::FindBar() {
  auto bar = std::ranges::find(_cells, ProgressCellKind::Progress, &ProgressCell::Kind);
  return bar == _cells.end() ? nullptr : &*bar;
}

// Before the game that the player may come from, it was there that they saw it the last time.
void ProgressScrollView::FillBar(const std::string& key) {
  constexpr float SheetComes = 0.6f, Time = 0.8f;
  auto* bar = FindBar();
  if (!bar) return;
  bool isAnother = std::exchange(_barKey, key) != key;
  if (isAnother) _shownPoints = The<Preferences>().Int(key);
  int points = bar->CurrentPoints;
  The<Preferences>().Set(key, points);
  _shownPoints = bar->CurrentPoints = std::min(_shownPoints, points);
  bool isOnItsWay = std::exchange(_points, points) == points && !isAnother;
  if (isOnItsWay) return;
  Cancel(_filling);
  if (_shownPoints == points) return;
  _filling =
      Tween::FromTo(this, _shownPoints, points, Time, [this](float shown) { ShowPoints(int(std::nearbyint(shown))); })
          ->SetDelay(SheetComes)
          ->SetEase(Ease::OutCubic);
}

void ProgressScrollView::ShowPoints(int points) {
  _shownPoints = points;
  auto* bar = FindBar();
  if (!bar) return;
  bar->CurrentPoints = points;
  if (auto view = _list->CellViewAt(int(bar - _cells.data())).As<EventCellView>()) view->ShowPoints(*bar);
}

// The first and the last can stand in the middle.
void ProgressScrollView::FitPadding() {
  auto besides = [this](const ProgressCell& cell) {
    float room = (GetRect().Size().x - RectOf(*TemplateOf(cell)).Size().x) / 2;
    return int(std::nearbyint(std::max(room, float(_minPadding))));
  };
  _list->Padding.Left = besides(_cells.front());
  _list->Padding.Right = besides(_cells.back());
}

void ProgressScrollView::RefreshPosition() {
  if (_cells.empty()) return;
  auto& cell = _cells[size_t(_current)];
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
  view->SetData(cell, LengthOf(cell.LinkLength), _season, [this, cell] { _cellClicked.OnNext(cell); });
  return view;
}

const Ref<EventCellView>& ProgressScrollView::TemplateOf(const ProgressCell& cell) const {
  auto found = std::ranges::find(_templates, cell.Kind, &CellTemplate::Kind);
  if (found == _templates.end()) throw ArgumentError(fmt::format("There is no view for {}", NameOf(cell.Kind)));
  return found->View;
}

float ProgressScrollView::LengthOf(ProgressCell::Link link) const {
  return std::array{0.0f, _linkShortLength, _linkLongLength, _linkLastLength}[size_t(link)];
}

}  // namespace legacy
