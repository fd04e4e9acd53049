/*
 * Lays out the missions' list as a flat vector of cells and fills the rows as they come into
 * sight. UpdateScroller measures the width, rebuilds the vector and reloads the list, whose
 * delegate then looks cells up by index. The kind of a cell decides its template and its height. A
 * change in the missions therefore shows in the list after the next UpdateScroller.
 */
#include "game/town/missions/list/MissionsScrollLogic.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/core/view/SizeReporter.h"
#include "game/town/missions/daily/DailyUICellView.h"
#include "game/town/missions/list/MissionsUICellView.h"
#include "game/town/missions/logic/MissionSections.h"
#include "game/town/missions/parts/MissionsUICellGroupView.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace town::missions {

MissionsScrollLogic::MissionsScrollLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& list = *_ctx.View->Scroller;
  list.SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int index) { return TemplateOf(_availableCells.at(index)); },
      .GetCellsCount = [this] { return int(_availableCells.size()); },
      .GetCellSize = [this](int index) { return GetCellViewSize(_availableCells.at(index)); },
  }));
  AddContentRaycaster(list.Scroll());
  AddTo(this, list.CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& view) {
    if (view->IsActive()) Setup(view);
  }));
  // The slimmer the rows, the more lines their words take.
  AddTo(this, SizeReporter::Of(list).Subscribe([this] {
    // Until the first UpdateScroller there is nothing to lay out again. A change of height alone
    // is passed over too, since rows depend on the width.
    if (!_availableCells.empty() && _width != Width()) UpdateScroller();
  }));
}

void MissionsScrollLogic::UpdateScroller() {
  auto& list = *_ctx.View->Scroller;
  // Stored before the reload, because GetCellViewSize measures the mission rows with it.
  _width = Width();
  UpdateAvailableCells();
  // Keeps the player's place in the list across the reload.
  list.ReloadDataAt(list.ScrollPosition());
}

void MissionsScrollLogic::UpdateAvailableCells() {
  auto missions = _ctx.Missions->GetAllMissionsSorted();
  _availableCells = {HeaderCellCtx(), DailyCellCtx()};
  // Asked before the claimed missions are dropped: when only those are left, the list shows
  // neither sections nor the empty row. While the missions aren't known yet, the empty row stays
  // out as well.
  if (missions.empty() && _ctx.Missions->IsKnown()) _availableCells.push_back(EmptyCellCtx());
  // What has just been claimed is gone before the backend says so.
  std::erase_if(missions, [](auto& mission) { return mission.Status == data::MissionStatus::REWARD_COLLECTED; });
  // Sections are taken after the erasing, as their indexes must fit the shortened vector. Sections
  // of 2 and 3 missions make 9 cells: header, daily, title, 2 rows, title, 3 rows.
  for (int groupIndex = 0; auto& section : SectionsOf(missions)) {
    _availableCells.push_back(MissionGroupCtx{section.Name, section.Size, groupIndex++});
    for (auto& mission : std::span(missions).subspan(section.FirstIndex, section.Size)) {
      _availableCells.push_back(_ctx.Missions->GetFace(mission, LookSize::Small));
    }
  }
}

Ref<ListCellView> MissionsScrollLogic::TemplateOf(const CellCtx& cell) const {
  auto& view = *_ctx.View;
  if (std::holds_alternative<HeaderCellCtx>(cell)) return view.Header;
  if (std::holds_alternative<DailyCellCtx>(cell)) return view.DefaultDaily;
  if (std::holds_alternative<EmptyCellCtx>(cell)) return view.Empty;
  if (auto* group = std::get_if<MissionGroupCtx>(&cell)) return view.GetGroupViewTemplate(group->GroupIndex);
  return view.DefaultUnit;
}

float MissionsScrollLogic::GetCellViewSize(const CellCtx& cell) const {
  auto* face = std::get_if<MissionCellCtx>(&cell);
  // Other rows are as high as their template; only a mission's height depends on its words and the
  // width.
  if (!face) return RectOf(*TemplateOf(cell)).Size().y;
  return _ctx.View->DefaultUnit->GetHeight(*face, _width);
}

float MissionsScrollLogic::Width() const {
  auto& list = *_ctx.View->Scroller;
  // The width left for a row once the list's padding is taken off.
  return list.Scroll().ViewRect().Size().x - list.Padding.Along(AxisX);
}

void MissionsScrollLogic::Setup(const Ref<ListCellView>& view) {
  auto& cell = _availableCells.at(view->DataIndex());
  if (auto daily = view.As<DailyUICellView>()) {
    daily->SetData(_ctx.Daily->Week(), OnBehalfOf(this, [this] { _ctx.Daily->ClaimReward(); }));
  } else if (auto* group = std::get_if<MissionGroupCtx>(&cell)) {
    view.As<MissionsUICellGroupView>()->SetData(group->GroupName, group->GroupCount);
  } else if (auto* face = std::get_if<MissionCellCtx>(&cell)) {
    // The id is copied for the callback, since face points into _availableCells, which the next
    // UpdateScroller replaces while the row may still be clicked.
    int64_t id = face->Mission.Id;
    // A mission counts as viewed once its row is set up, without a click.
    _ctx.Missions->Viewed(id);
    view.As<MissionsUICellView>()->Show(*face, _ctx.LoadPicture,
                                        OnBehalfOf(this, [this, id] { TryInvoke(_ctx.OpenMissionsDetails, id); }));
  }
}

}  // namespace town::missions
