/*
 * Drives four scrollers from one list of missions. SetData turns the missions into faces and
 * sections, derives the sizes from the width, reloads the lists and then jumps to the target; the
 * reload needs the data and sizes set before it, and the jump needs the reloaded cells. The
 * delegates keep no missions themselves but read the master scroll, the sections and the sizes on
 * demand. The cards' scroller leads: the owners copy its position, and the titles and dots get a
 * shared blend. A change of size repeats the steps without reading the missions again.
 */
#include "game/town/missions/details/MasterScrollEntity.h"

#include "engine/canvas/GridGroup.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/core/view/SizeReporter.h"
#include "game/town/missions/details/MissionsDetailsUIView.h"
#include "game/town/missions/parts/MissionsUICellGroupView.h"
#include "game/ui/quor/indicators/IndexerGroupView.h"
#include "game/ui/quor/indicators/IndexersGroupBlendLogic.h"
#include "game/ui/quor/scroll/ScrollGroupBlendLogic.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"
#include "game/ui/quor/scroll/SlaveScrollPositionLogic.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace town::missions {

MasterScrollEntity::MasterScrollEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  using namespace ui::quor;
  auto& view = *_ctx.View;
  FeedCards(*view.MasterScroller, view.CardCellView);
  FeedCards(*view.OwnersScroller, view.OwnerCellView);
  FeedSections(*view.HeaderScroller, view.HeaderCellView);
  FeedSections(*view.IndexersScroller, view.IndexerGroupCellView);
  AddContentRaycaster(view.MasterScroller->Scroll());
  AddTo(this, New<CardsDisplayLogic>({_ctx.Cards, view.MasterScroller, view.OwnersScroller, _masterScroll,
                                      _ctx.AllowShowCompletedAnimation}));

  auto blend = AddTo(this, New<Property<ScrollBlend>>());
  // Writes to the blend that the titles, the dots' list and the dots themselves are given below.
  // It also gets _refilled, which Jump and FitAgain execute once the lists stand in their new
  // place.
  AddTo(this, New<ScrollGroupBlendLogic>({view.MasterScroller, _masterScroll, blend, Observable<>(_refilled)}));
  for (auto& list : {view.HeaderScroller, view.IndexersScroller})
    AddTo(this, New<SlaveScrollPositionLogic>({list, blend}));
  AddTo(this, New<IndexersGroupBlendLogic>({view.IndexersScroller, blend}));
  view.OwnersScroller->Scroll().IsLed = true;
  AddTo(this, view.MasterScroller->Scrolled().Subscribe([this] { MoveOwners(); }));
  AddTo(this, SizeReporter::Of(*view.MasterScroller).Subscribe([this] { FitAgain(); }));
  AddTo(this, view.Snap->SnapCompleted().Subscribe([this](int cell) { OnSnapped(cell); }));
}

// Cards and owners get the same count, spacers and sizes, and differ only in the template. That is
// what lets one scroll position fit both lists.
void MasterScrollEntity::FeedCards(ListScroller& list, const Ref<ListCellView>& cellTemplate) {
  list.SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate =
          [this, cellTemplate](int cell) {
            return _masterScroll->IsSpacerCell(cell) ? _ctx.View->SpacerCellView : cellTemplate;
          },
      .GetCellsCount = [this] { return _masterScroll->CellCount(); },
      .GetCellSize =
          [this](int cell) {
            return _masterScroll->IsSpacerCell(cell) ? _sizes.SpacerCellSize : _sizes.CardCellViewSize;
          },
  }));
}

// A section takes one cell of the full width, however many cards it has.
void MasterScrollEntity::FeedSections(ListScroller& list, const Ref<ListCellView>& cellTemplate) {
  list.SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [cellTemplate](int) { return cellTemplate; },
      .GetCellsCount = [this] { return int(_sections.size()); },
      .GetCellSize = [this](int) { return _sizes.Width; },
  }));
  // Titles and dots both come through here; SetupSectionCell tells them apart by the type of the
  // cell.
  AddTo(this, list.CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (cell->IsActive()) SetupSectionCell(cell);
  }));
}

void MasterScrollEntity::SetData(const std::vector<QuestLogMission>& missions, int64_t targetMissionId) {
  UpdateData(missions);
  SetSizeConfig();
  ApplyData();
  Jump(targetMissionId);
}

void MasterScrollEntity::UpdateData(const std::vector<QuestLogMission>& missions) {
  _sections = SectionsOf(missions);
  std::vector<MissionFace> faces;
  for (auto& mission : missions) faces.push_back(_ctx.Missions->GetFace(mission, LookSize::Detailed));
  std::vector<int> lastIndexes;
  // The last index is inclusive: sections of 2 and 3 missions start at 0 and 2 and end at 1 and 4.
  for (auto& section : _sections) lastIndexes.push_back(section.FirstIndex + section.Size - 1);
  // The master scroll takes the section ends before _sections may be cleared below. Clearing
  // empties only the lists of titles and dots, and the card stays.
  _masterScroll->SetData(std::move(faces), std::move(lastIndexes));
  // A reward that shows itself has the screen alone.
  if (missions.size() == 1 && missions.front().IsClaimable()) _sections.clear();
}

void MasterScrollEntity::SetSizeConfig() {
  auto& view = *_ctx.View;
  _sizes = MasterScrollSizeConfig(RectOf(*view.MasterScroller).Size().x);
  for (auto& list : {view.MasterScroller, view.OwnersScroller, view.HeaderScroller}) {
    list->Padding.Left = list->Padding.Right = _sizes.Margin;
    list->Spacing = _sizes.Spacing;
  }
  // The loop has just set the plain spacing again, so the doubling doesn't pile up when the screen
  // is refitted: 21 becomes 42 each time, never 84.
  view.HeaderScroller->Spacing *= 2;
}

void MasterScrollEntity::ApplyData() {
  auto& view = *_ctx.View;
  for (auto& list : {view.MasterScroller, view.OwnersScroller, view.HeaderScroller, view.IndexersScroller})
    list->ReloadData();
  // The snap counts cells with the spacers among them, and is told which those are so that it
  // doesn't take one for a card.
  view.Snap->SetCellCount(_masterScroll->CellCount());
  view.Snap->SetIndexesToIgnore(_masterScroll->SpacerCellsIndexes());
}

void MasterScrollEntity::Jump(int64_t targetMissionId) {
  auto& faces = _masterScroll->Data();
  auto target = std::ranges::find(faces, targetMissionId, [](auto& face) { return face.Mission.Id; });
  // The snap wants a cell and the search gives a data index, hence the conversion. An id that
  // isn't in the list causes no jump.
  if (target != faces.end()) _ctx.View->Snap->JumpTo(_masterScroll->DataToCellId(int(target - faces.begin())), 0);
  MoveOwners();
  if (!faces.empty()) _refilled->Execute();
}

void MasterScrollEntity::FitAgain() {
  // A size can be reported before the first SetData, when there is no card to go back to.
  if (_masterScroll->CellCount() == 0) return;
  SetSizeConfig();
  ApplyData();
  // Not by a jump of the snap, which would tell that the player has turned to another card.
  auto& view = *_ctx.View;
  // Puts the middle of the current cell on the middle of the viewport, both being offsets of one
  // half.
  view.MasterScroller->JumpTo(view.Snap->CurrentIndex(),
                              {.ScrollerOffset = 0.5f, .CellOffset = 0.5f, .CountsSpacing = false});
  MoveOwners();
  _refilled->Execute();
}

void MasterScrollEntity::SetupSectionCell(const Ref<ListCellView>& cell) {
  auto& section = _sections.at(cell->DataIndex());
  if (auto header = cell.As<MissionsUICellGroupView>()) return header->SetData(section.Name, section.Size);

  auto dots = cell.As<ui::quor::IndexerGroupCellView>();
  // The grid takes whole units, so the width is rounded first. Columns and gap are set before the
  // dots get their data.
  IndexerGrid grid(section.Size, int(std::nearbyint(_sizes.Width)));
  auto layout = dots->IndexerGroupView()->Owner().GetComponent<GridGroup>();
  layout->SetColumns(grid.Columns);
  layout->SetSpacing(Vec2(float(grid.Gap)));
  dots->SetData(section.Size, section.FirstIndex);
}

// Runs on each scroll of the cards and by hand after a refill. The content moves left as the
// position grows: a position of 100 puts it at -100.
void MasterScrollEntity::MoveOwners() {
  auto& owners = *_ctx.View->OwnersScroller;
  float position = _ctx.View->MasterScroller->ScrollPosition();
  owners.SetScrollPosition(position);
  // They stay with their cards also where those are pulled beyond an end.
  owners.Scroll().Content->SetAnchoredPosition(AxisX, -position);
}

void MasterScrollEntity::OnSnapped(int cell) {
  // Data().at() throws outside its range, so an index that belongs to no cell is dropped here, as
  // is any index while the list is empty.
  if (cell < 0 || cell >= _masterScroll->CellCount()) return;
  TryInvoke(_ctx.TargetMissionChanged, _masterScroll->Data().at(_masterScroll->CellToDataId(cell)).Mission.Id);
}

}  // namespace town::missions
