/*
 * Turns the daily rewards and the sorted missions into one flat list of rows, and fills a row when
 * the scroller makes it visible. Enabling the screen, an update of the missions or a change of the
 * daily rewards leads to UpdateScroller, which rebuilds the cells and then reloads the list. The
 * delegate and Setup look rows up in the vectors built there. Filling a mission's row also marks
 * it as viewed, and Disable saves those marks.
 */
#include "game/town/missions/screens/MissionsUIEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/town/missions/daily/DailyUICellView.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace town::missions {

MissionsUIEntity::MissionsUIEntity(Ctx ctx)
    : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)), _view(RootView<MissionsUIView>()) {
  auto& list = *_view->Scroller;
  list.SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int index) { return _cells.at(index).Template; },
      .GetCellsCount = [this] { return int(_cells.size()); },
      .GetCellSize = [this](int index) { return RectOf(*_cells.at(index).Template).Size().y; },
  }));
  AddContentRaycaster(list.Scroll());
  AddTo(this, list.CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& view) {
    if (view->IsActive()) LogFailures([&] { Setup(view); });
  }));
  AddTo(this, _ctx.Missions->OnUpdateDone().Subscribe([this] { UpdateScroller(); }));
  AddTo(this, _ctx.Daily->Changed().Subscribe([this] { UpdateScroller(); }));
}

void MissionsUIEntity::Enable() {
  RoutedSheet::Enable();
  UpdateScroller();
}

void MissionsUIEntity::Disable() {
  RoutedSheet::Disable();
  _ctx.Missions->SaveViewedMissions();
}

void MissionsUIEntity::PlayShow(Callback onComplete) {
  RoutedSheet::PlayShow(std::move(onComplete));
  _ctx.Analytics->Send(MissionsAnalytics::ListEvent::Showed);
}

void MissionsUIEntity::PlayHide(Callback onComplete) {
  RoutedSheet::PlayHide(std::move(onComplete));
  _ctx.Analytics->Send(MissionsAnalytics::ListEvent::Exited);
}

void MissionsUIEntity::UpdateScroller() {
  // Rows that are made unseen would count as viewed.
  if (!IsEnabled()) return;
  auto& list = *_view->Scroller;
  float position = list.ScrollPosition();
  // The delegate answers from _cells, so they must be rebuilt before the reload asks for counts,
  // templates and sizes.
  UpdateAvailableCells();
  list.ReloadData();
  // The list may have become shorter: a position of 900 with a new scroll size of 600 becomes 600.
  list.SetScrollPosition(std::min(position, list.ScrollSize()));
}

// With a daily row and one section of two missions, the cells are Header, Daily, Group 0, Unit 0,
// Unit 1.
void MissionsUIEntity::UpdateAvailableCells() {
  auto missions = _ctx.Missions->GetAllMissionsSorted();
  _sections = SectionsOf(missions);
  _faces.clear();
  _cells = {{_view->Header}};
  if (_ctx.Daily->Week().HasAnythingToShow()) _cells.push_back({_view->Daily});
  if (missions.empty()) _cells.push_back({_view->Empty});
  for (int number = 0; auto& section : _sections) {
    _cells.push_back({_view->Group, number++});
    // The index counts in the sorted missions but is later used in _faces, so the sections must
    // follow each other from 0 without gaps.
    for (int index = section.FirstIndex; index < section.FirstIndex + section.Size; ++index) {
      _faces.push_back(_ctx.Missions->GetFace(missions[index], LookSize::Small));
      _cells.push_back({_view->Unit, index});
    }
  }
}

void MissionsUIEntity::Setup(const Ref<ListCellView>& view) {
  int index = _cells.at(view->DataIndex()).Index;
  if (auto daily = view.As<DailyUICellView>()) {
    daily->SetData(_ctx.Daily->Week(), OnBehalfOf(this, [this] { _ctx.Daily->ClaimReward(); }));
  } else if (auto group = view.As<MissionsUICellGroupView>()) {
    group->Show(_sections.at(index));
  } else if (auto row = view.As<MissionsUICellView>()) {
    // The callback keeps the id and not the index, since a later rebuild may put another mission
    // at that index.
    int64_t id = _faces.at(index).Mission.Id;
    _ctx.Missions->Viewed(id);
    row->Show(_faces.at(index), _ctx.LoadPicture,
              OnBehalfOf(this, [this, id] { TryInvoke(_ctx.OpenMissionsDetails, id); }));
  }
}

}  // namespace town::missions
