/*
 * Runs the screen of mission cards: three lists that scroll together, one with the cards and one
 * each for section headers and page dots. SetShowing stores what to open with, and PlayShow turns
 * it into faces, sections and sizes before the lists reload. Cells ask for their content when they
 * become visible, and Setup fills them by their type. Snapping to a card makes its mission the
 * current one in _showing, which later refills and analytics use. The claim state is shared
 * through a property that drives the loaders on the buttons.
 */
#include "game/town/missions/screens/MissionsDetailsUIEntity.h"

#include "game/core/invoke/TryInvoke.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/town/missions/screens/MissionsDetailsUIView.h"
#include "game/town/missions/screens/MissionsUIView.h"
#include "game/ui/quor/indicators/IndexerGroupView.h"
#include "game/ui/quor/indicators/IndexersGroupBlendLogic.h"
#include "game/ui/quor/popup/PopupEntity.h"
#include "game/ui/quor/popup/UiPopupHandle.h"
#include "game/ui/quor/popup/UiPopupView.h"
#include "game/ui/quor/scroll/ScrollGroupBlendLogic.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"
#include "game/ui/quor/scroll/SlaveScrollPositionLogic.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace town::missions {

// The base is initialized first and reads ctx.Sheet before ctx is moved from; the body has to use
// _ctx.
MissionsDetailsUIEntity::MissionsDetailsUIEntity(Ctx ctx)
    : RoutedSheet(ctx.Sheet), _ctx(std::move(ctx)), _view(RootView<MissionsDetailsUIView>()) {
  ConnectLists();
  AddTo(this, _view->Snap->SnapCompleted().Subscribe([this](int cell) { OnSnapped(cell); }));
  AddTo(this, _ctx.IsAwaitClaimReward->Subscribe([this] { ShowLoading(); }));
  AddTo(this, _ctx.ApplicationFocusChanged.Subscribe([this](bool hasFocus) {
    // A claim takes the way back by itself, and counts on this screen being on it.
    if (hasFocus || !_isShown || _ctx.IsAwaitClaimReward->Value()) return;
    CompleteCurrentState();
    TryInvoke(_ctx.Sheet.Leave);
  }));
}

void MissionsDetailsUIEntity::ConnectLists() {
  using namespace ui::quor;
  using ui::town::SimpleScrollerDelegate;

  // The delegates read _cards, _sections and the widths when the list asks, so new data needs only
  // a ReloadData. Cell numbers here count the spacers too.
  _view->MasterScroller->SetDelegate(New<SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int cell) { return _cards->IsSpacerCell(cell) ? _view->Spacer : _view->Card; },
      .GetCellsCount = [this] { return _cards->CellCount(); },
      .GetCellSize =
          [this](int cell) { return _cards->IsSpacerCell(cell) ? RectOf(*_view->Spacer).Size().x : _cardWidth; },
  }));
  AddContentRaycaster(_view->MasterScroller->Scroll());

  // Shared by all three lists: the headers and dots get no card data for scrolling, just this
  // property to follow the card list.
  auto blend = AddTo(this, New<Property<ScrollBlend>>());
  AddTo(this, New<ScrollGroupBlendLogic>({_view->MasterScroller, _cards, blend, Observable<>(_refilled)}));
  for (auto& [list, view] :
       {std::pair(_view->HeaderScroller, _view->Header), std::pair(_view->IndexersScroller, _view->IndexerGroup)}) {
    list->SetDelegate(New<SimpleScrollerDelegate>({
        .GetCellViewTemplate = [view](int) { return view; },
        .GetCellsCount = [this] { return int(_sections.size()); },
        .GetCellSize = [this](int) { return _width; },
    }));
    AddTo(this, New<SlaveScrollPositionLogic>({list, blend}));
  }
  for (auto& list : {_view->MasterScroller, _view->HeaderScroller, _view->IndexersScroller}) {
    AddTo(this, list->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
      // The signal also comes for cells that go out of view, and those need no content.
      if (cell->IsActive()) LogFailures([&] { Setup(cell); });
    }));
  }
  AddTo(this, New<IndexersGroupBlendLogic>({_view->IndexersScroller, blend}));
}

void MissionsDetailsUIEntity::SetShowing(const Showing& showing) {
  _showing = showing;
  Popup().View()->Handle->SetInteractable(showing.ShowBackButton);
  if (_isShown) UpdateData();
}

void MissionsDetailsUIEntity::PlayShow(Callback onComplete) {
  // Set before the update, so that a SetShowing from here on refreshes the screen at once.
  _isShown = true;
  UpdateData();
  RoutedSheet::PlayShow(std::move(onComplete));
  _ctx.Analytics->Send(MissionsAnalytics::CardEvent::Showed, _showing.MissionId);
}

void MissionsDetailsUIEntity::PlayHide(Callback onComplete) {
  _isShown = false;
  RoutedSheet::PlayHide(std::move(onComplete));
  // This is the card last snapped to, which needn't be the one that the screen opened with.
  _ctx.Analytics->Send(MissionsAnalytics::CardEvent::Closed, _showing.MissionId);
}

// The order matters: SetData fixes the cells, Fit the widths, and ReloadData asks for both. Only
// then can the list jump to a cell and hand out its view.
void MissionsDetailsUIEntity::UpdateData() {
  SetData();
  Fit();
  for (auto& list : {_view->MasterScroller, _view->HeaderScroller, _view->IndexersScroller}) list->ReloadData();

  auto& faces = _cards->Data();
  // Without missions the lists are reloaded empty, and there is no cell to jump to.
  if (faces.empty()) return;
  auto target = std::ranges::find(faces, _showing.MissionId, [](auto& face) { return face.Mission.Id; });
  // A mission that is no longer in the log falls back to the first card.
  if (target == faces.end()) target = faces.begin();
  int cell = _cards->DataToCellId(int(target - faces.begin()));
  _view->Snap->JumpTo(cell, 0);
  _refilled->Execute();

  // The animation has to follow the reload and the jump, since filling the card through Setup
  // would end it.
  auto card = _view->MasterScroller->CellViewAt(cell).As<CardCellView>();
  if (card && _showing.ShowCompleteAnimation && target->Mission.IsCompleted()) card->PlayCompleteAnimation();
}

void MissionsDetailsUIEntity::SetData() {
  auto missions = _ctx.Missions->GetAllMissionsSorted();
  if (!_showing.ShowsAll) std::erase_if(missions, [this](auto& mission) { return mission.Id != _showing.MissionId; });
  // Sections are made after the filter, so their indexes count only the missions that are left.
  // The faces keep the same order, and the indexes hold for them too.
  _sections = SectionsOf(missions);

  std::vector<MissionFace> faces;
  for (auto& mission : missions) faces.push_back(_ctx.Missions->GetFace(mission, LookSize::Detailed));
  std::vector<int> lastIndexes;
  // The last index is inclusive: a section of 4 that starts at 3 ends at 6.
  for (auto& section : _sections) lastIndexes.push_back(section.FirstIndex + section.Size - 1);
  _cards->SetData(std::move(faces), std::move(lastIndexes));
  _view->Snap->SetCellCount(_cards->CellCount());
  _view->Snap->SetIndexesToIgnore(_cards->SpacerCellsIndexes());

  // A lone reward to claim stands without a header, and the dots need at least two missions.
  bool isLoneReward = missions.size() == 1 && missions.front().IsClaimable();
  _view->HeaderScroller->Owner().SetActive(!isLoneReward);
  _view->IndexersScroller->Owner().SetActive(missions.size() > 1);
}

void MissionsDetailsUIEntity::Fit() {
  auto& list = *_view->MasterScroller;
  _width = RectOf(list).Size().x;
  // Leaves a twelfth of the width, rounded to a whole number, on each side unless the card reaches
  // its widest first. A width of 1000 gives margins of 83 and a card of 834; with a widest card of
  // 600 the padding grows to 200.
  _cardWidth = std::min(_view->WidestCard, _width - 2 * std::nearbyint(_width / 12));
  list.Padding.Left = list.Padding.Right = int((_width - _cardWidth) / 2);
}

void MissionsDetailsUIEntity::Setup(const Ref<ListCellView>& cell) {
  // For a card this is a cell number with spacers counted, so it has to be translated; for headers
  // and dots it is the section's index. A spacer matches none of the types and is left alone.
  int index = cell->DataIndex();
  if (auto card = cell.As<CardCellView>()) {
    card->Show(_cards->Data().at(_cards->CellToDataId(index)), _ctx.LoadPicture, _ctx.Listeners);
    // Needed after each Show, as the reused card may still have the loader of another moment.
    card->SetButtonLoading(_ctx.IsAwaitClaimReward->Value());
  } else if (auto header = cell.As<MissionsUICellGroupView>()) {
    header->Show(_sections.at(index));
  } else if (auto dots = cell.As<ui::quor::IndexerGroupCellView>()) {
    dots->SetData(_sections.at(index).Size, _sections.at(index).FirstIndex);
  }
}

void MissionsDetailsUIEntity::OnSnapped(int cell) {
  // A cell outside the present list is ignored, since at() would throw for it.
  if (cell < 0 || cell >= _cards->CellCount()) return;
  int64_t id = _cards->Data().at(_cards->CellToDataId(cell)).Mission.Id;
  // Reports only a change of mission. The jump in UpdateData to the requested card finds the same
  // id and sends nothing.
  if (std::exchange(_showing.MissionId, id) != id) _ctx.Analytics->Send(MissionsAnalytics::CardEvent::Navigated, id);
}

// Reaches only the cells within the list's present range; cards that appear later get the state in
// Setup. Spacers fail the cast and are passed over.
void MissionsDetailsUIEntity::ShowLoading() {
  auto& list = *_view->MasterScroller;
  for (int cell = list.FirstDataIndex(); cell <= list.LastDataIndex(); ++cell) {
    if (auto card = list.CellViewAt(cell).As<CardCellView>()) card->SetButtonLoading(_ctx.IsAwaitClaimReward->Value());
  }
}

}  // namespace town::missions
