/*
 * Fills a scrolling list with one header cell and a card for each service, and sends a tap on a
 * card to one of two menus. Services arrive through `Load` or through a change of the user menu's
 * data; both store them in `_services` before the list reloads. The list then asks `SizeOf` for
 * lengths, measured on hidden reference cells, and `Fill` dresses the cells that become active.
 * Index 0 is the header, so the service at position n in `_services` has the index n + 1, and
 * `SizeOf`, `Fill` and `ShowFirstRisen` must agree on that shift.
 */
#include "game/legacy/partners/landing/ServiceLandingPopupUI.h"

#include "engine/scene/Register.h"
#include "engine/tasks/Waits.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/api/screens/UserMenuParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/core/view/SizeReporter.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/menus/ShowMenu.h"
#include "game/legacy/partners/landing/ServiceCells.h"
#include "game/legacy/partners/services/ServiceLockedPopupUI.h"
#include "game/legacy/partners/services/ServicePopupUI.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace legacy {

COMPONENT(ServiceLandingPopupUI)

namespace {

using api::ServiceUnlockStatus;
using core::graph::StateMachine;

bool HasRisen(const api::LandingsData& service) {
  return The<api::ApiData>().Get<api::MainScreenParser>()->IsRewardAvailable(service.PartnerId);
}

// In the width of the list.
float HeightOf(const ListCellView& filled, float width) {
  // The cell must have its texts by now, and the width has to be set before the rebuild, because
  // the lines break by it and the height follows from the lines.
  auto& rect = RectOf(filled);
  rect.SetSize(AxisX, width);
  rect.RebuildLayout();
  return rect.Needs(AxisY).Preferred;
}

}  // namespace

void ServiceLandingPopupUI::Fields(engine::Fields& f) {
  ZorvikLoadableUI::Fields(f);
  f("List", _list);
  f("HeaderCell", _headerCell);
  f("PreviewCell", _previewCell);
  f("HeaderReference", _headerReference);
  f("PreviewReference", _previewReference);
}

void ServiceLandingPopupUI::OnAwake() {
  AddContentRaycaster(_list->Scroll());
  _list->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int index) -> Ref<ListCellView> {
        if (index == 0) return _headerCell;
        return _previewCell;
      },
      .GetCellsCount = [this] { return 1 + int(_services.size()); },
      .GetCellSize = [this](int index) { return SizeOf(index); },
  }));
  AddTo(this, _list->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (cell->IsActive()) Fill(cell);
  }));
  // In another width, words need other lines.
  AddTo(this, core::SizeReporter::Of(*_list).Subscribe([this] {
    // Reloading asks for the sizes anew, and passing the present position keeps the player's place
    // in the list.
    if (!_services.empty()) _list->ReloadDataAt(_list->ScrollPosition());
  }));
}

void ServiceLandingPopupUI::OnEnable() {
  ZorvikLoadableUI::OnEnable();
  // Whoever uses a service comes back to a list that knows of it.
  AddUntilDisabled(
      The<api::ApiData>().Get<api::UserMenuParser>()->DataChanged().Subscribe([this](const api::UserMenuData& menu) {
        // The services come first, since the reload reads their count and sizes from `_services`.
        SetServices(menu.Services);
        _list->ReloadDataAt(_list->ScrollPosition());
      }));
  // Whoever has looked at one comes back to a list that no longer calls its level new.
  AddUntilDisabled(The<api::ApiData>().Get<api::MainScreenParser>()->DataChanged().Subscribe([this] {
    // Only the cells that the list holds now are filled again. The others ask `HasRisen` when they
    // become active.
    for (int i = _list->FirstDataIndex(); i <= _list->LastDataIndex(); ++i) Fill(_list->CellViewAt(i));
  }));
}

void ServiceLandingPopupUI::Load(Callback onComplete) {
  The<api::ApiData>().Get<api::UserMenuParser>()->RequestData(
      false, OnBehalfOf(this, [this, onComplete = std::move(onComplete)](const std::optional<api::UserMenuData>& menu) {
        // A missing menu becomes an empty vector, which `SetServices` ignores, so the list is
        // drawn from what it had before. `onComplete` runs in both cases.
        SetServices(menu ? menu->Services : std::vector<api::LandingsData>());
        _list->ReloadData();
        ShowFirstRisen();
        TryInvoke(onComplete);
      }));
}

// After a failure there are none, and the last ones are still good.
void ServiceLandingPopupUI::SetServices(const std::vector<api::LandingsData>& services) {
  if (!services.empty()) _services = services;
}

Task<> ServiceLandingPopupUI::ShowFirstRisen() {
  auto risen = std::ranges::find_if(_services, HasRisen);
  if (risen == _services.end()) co_return;
  int index = 1 + int(risen - _services.begin());
  // The sheet has brought its list to the top by then.
  co_await DelayFrames(1);
  // The menu may have been closed during the wait.
  if (!IsRunning()) co_return;
  // The farther the card, the longer the way takes: if the third service is the first that has
  // risen, `index` is 3 and the jump lasts 0.5 + 0.1 * 2 = 0.7 seconds.
  _list->JumpTo(index, {.Duration = 0.5f + 0.1f * float(index - 1), .Ease = Ease::OutQuad});
}

float ServiceLandingPopupUI::SizeOf(int index) {
  float width = _list->Scroll().Content->Size().x - _list->Padding.Along(AxisX);
  if (index == 0) {
    FillHeader(*_headerReference);
    return HeightOf(*_headerReference, width);
  }
  auto& service = _services.at(size_t(index - 1));
  // The reference gets the same data as the real card in `Fill`. If the two differed, the measured
  // height wouldn't fit the words.
  _previewReference->SetData(service, HasRisen(service));
  return HeightOf(*_previewReference, width);
}

void ServiceLandingPopupUI::Fill(const Ref<ListCellView>& cell) {
  if (cell->DataIndex() == 0) return FillHeader(*cell.As<ServicesHeaderCell>());
  auto& service = _services.at(size_t(cell->DataIndex() - 1));
  auto preview = cell.As<ServicePreviewCell>();
  preview->SetData(service, HasRisen(service));
  // The service is captured as a copy, so a tap still works after `_services` has been replaced.
  // Assigning `Clicked` also drops the handler of the service that the cell showed before.
  preview->Clicked = OnBehalfOf(this, [this, service] { LeadTo(service); });
}

void ServiceLandingPopupUI::FillHeader(ServicesHeaderCell& header) const {
  auto unlocked = std::ranges::count(_services, ServiceUnlockStatus::Unlocked, &api::LandingsData::UnlockStatus);
  header.SetData(int(_services.size()), int(unlocked));
}

void ServiceLandingPopupUI::LeadTo(const api::LandingsData& service) {
  // Whatever isn't unlocked goes to the other menu, also a service whose building waits for its
  // place. The partner is chosen before the state changes, so that the menu knows it when it
  // opens.
  if (service.UnlockStatus == ServiceUnlockStatus::Unlocked) {
    TheScreen<ServicePopupUI>()->Choose(service.PartnerId);
    StateMachine::ChangeState("landing_to_unlocked_service");
  } else {
    TheScreen<ServiceLockedPopupUI>()->Choose(service.PartnerId);
    StateMachine::ChangeState("landing_to_locked_service");
  }
}

void ServiceLandingPopupUI::OnCloseCallbackDefault() { BackToTown(); }

}  // namespace legacy
