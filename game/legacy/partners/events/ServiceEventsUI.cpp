/*
 * Shows one page for each piece of news and keeps the dots and the star in step with the
 * scrolling. Init must have given the events before Load, which copies them into _pages; the
 * list's callbacks read that copy by index, so later changes of the collection don't appear until
 * the next Load. _count, _categories and _blend are handed to the followers once, in OnAwake, and
 * must be changed in place rather than replaced.
 */
#include "game/legacy/partners/events/ServiceEventsUI.h"

#include "engine/scene/Register.h"
#include "engine/scene/World.h"
#include "engine/text/Text.h"
#include "game/api/screens/MainScreenParser.h"
#include "game/core/graph/StateMachine.h"
#include "game/core/localization/Localize.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/core/view/SizeReporter.h"
#include "game/legacy/camera/FocusControl.h"
#include "game/legacy/content/AssetPreviewLoader.h"
#include "game/legacy/maps/UserInterfaceContent.h"
#include "game/legacy/partners/looks/ServiceLookView.h"
#include "game/legacy/partners/looks/ServiceTexts.h"
#include "game/legacy/partners/services/ServicePopupUI.h"
#include "game/legacy/products/BuildingView.h"
#include "game/legacy/regions/SpotView.h"
#include "game/ui/quor/indicators/CarouselDots.h"
#include "game/ui/quor/scroll/ScrollBlendLogic.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"
#include "game/ui/zorvik/common/UIButton.h"
#include "game/ui/zorvik/screens/widgets/GlowStar.h"
#include "game/ui/zorvik/screens/widgets/ZorvikSnap.h"

namespace legacy {

COMPONENT(ServiceEventCell)
COMPONENT(ServiceEventsUI)

using api::ServiceEventInfo;
using api::ServiceEventType;

void ServiceEventCell::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Look", _look);
  f("Preview", _preview);
  f("Header", _header);
  f("Description", _description);
  f("ButtonText", _buttonText);
  f("Button", _button);
}

void ServiceEventCell::OnEnable() {
  // Ends when the cell is disabled, so a cell that is enabled again doesn't answer one click
  // twice. _category is read at the click and thus belongs to the latest SetData.
  AddUntilDisabled(_button->Clicked().Subscribe([this] {
    auto service = TheScreen<ServicePopupUI>();
    service->Choose(_category);
    service->CameFrom = ServicePopupUI::From::Events;
    core::graph::StateMachine::ChangeState("service_events_to_land");
  }));
}

void ServiceEventCell::SetData(const ServiceEventInfo& event) {
  // Whatever isn't Open is worded as a rise in level. That holds because Load lets only Open and
  // Level_up through.
  bool isNew = event.EventType == ServiceEventType::Open;
  _category = event.Category;
  _look->Show(_category);
  _preview->RequestSprite(event.AssetKey);
  _header->SetText(TextOf(_category, isNew ? ServiceText::HasOpened : ServiceText::HasRisen));
  _description->SetText(Localize(isNew ? "{@ui_servevt_descr_op}" : "{@ui_servevt_descr_lup}").ToString());
  _buttonText->SetText(isNew ? Localize("{@ui_servevt_btn_op}").ToString()
                             : TextOf(_category, ServiceText::SeeWhatIsNew));
}

void ServiceEventsUI::Fields(engine::Fields& f) {
  ZorvikScreenUI::Fields(f);
  f("ScrollList", _scrollList);
  f("Cell", _cell);
  f("ScrollSnap", _scrollSnap);
  f("DotView", _dotView);
  f("DotsLayout", _dotsLayout);
  f("StarView", _starView);
}

void ServiceEventsUI::OnAwake() {
  _scrollList->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int) { return _cell; },
      .GetCellsCount = [this] { return int(_pages.size()); },
      .GetCellSize = [this](int) { return RectOf(*_cell).Size().x; },
  }));
  // Also reports cells that go out of sight, which need no data. An active cell's index must lie
  // within _pages, or at() throws.
  AddTo(this, _scrollList->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (cell->IsActive()) cell.As<ServiceEventCell>()->SetData(_pages.at(size_t(cell->DataIndex())));
  }));
  AddContentRaycaster(_scrollList->Scroll());
  MakeFollowers();
  // Margins and spacing depend on the list's width. After a change the scroller has to measure
  // again and the snap has to return to its page, or that page would stand off the middle. Before
  // the first Load there is no page to put right.
  AddTo(this, core::SizeReporter::Of(*_scrollList).Subscribe([this] {
    if (_pages.empty()) return;
    FitMargins();
    _scrollList->OnSizeChanged();
    _scrollSnap->JumpNow(_scrollSnap->CurrentIndex());
  }));
}

// The dots and the star go along with the pages.
void ServiceEventsUI::MakeFollowers() {
  using namespace ui::quor;
  AddTo(this, New<ScrollBlendLogic>({.ListScroller = _scrollList, .Blend = _blend, .CellCount = _count}));
  AddTo(this, New<CarouselDots>({.Dot = _dotView, .Row = _dotsLayout, .CellCount = _count, .Blend = _blend}));
  AddTo(this, New<ui::zorvik::GlowStarBlend>({.StarView = _starView, .Blend = _blend, .DataCategories = _categories}));
}

void ServiceEventsUI::Load(Callback onComplete) {
  _pages.clear();
  // One pass for each type puts the openings before the rises and keeps the given order within
  // both: rise A, opening B, rise C become B, A, C. Other types get no page.
  for (auto type : {ServiceEventType::Open, ServiceEventType::Level_up}) {
    std::ranges::copy_if(*_serviceEvents, std::back_inserter(_pages),
                         [type](const ServiceEventInfo& event) { return event.EventType == type; });
  }

  _categories->Clear();
  // Has the same order and length as _pages, so an index means the same in both; a category with
  // two events is in there twice.
  for (auto& page : _pages) _categories->Add(page.Category);
  // The margins come before ReloadData, so that the cells are laid out with them, and the snap
  // learns the new count before it jumps to the first page.
  FitMargins();
  _scrollList->ReloadData();
  _scrollSnap->SetCellCount(int(_pages.size()));
  _scrollSnap->JumpNow(0);
  _count->Set(int(_pages.size()));
  TryInvoke(onComplete);
}

// One page at a time, in the middle.
void ServiceEventsUI::FitMargins() {
  // A list 1000 wide with a cell of 700 leaves 300: margins of 150 and a spacing of 279. The
  // spacing is greater than one margin at any width, so the neighbours lie beyond the list's edges
  // while a page rests in the middle.
  float around = RectOf(*_scrollList).Size().x - RectOf(*_cell).Size().x;
  _scrollList->Padding.Left = _scrollList->Padding.Right = int(around / 2);
  _scrollList->Spacing = std::max(41.0f, around - 21);
}

void ServiceEventsUI::MarkAsShown() {
  // Reports the categories of all pages from the last Load, also of those the player hasn't turned
  // to.
  The<api::ApiData>().Get<api::MainScreenParser>()->TellShown({_categories->begin(), _categories->end()});
}

void ServiceEventsUI::FlyToNewHouse() const {
  constexpr float Distance = 500, Time = 1;
  auto page = size_t(_scrollSnap->CurrentIndex());
  // A negative index turns into a huge size_t, so this one comparison catches it as well as an
  // empty list.
  if (page >= _pages.size() || _pages[page].EventType != ServiceEventType::Open) return;
  auto buildings = The<World>().FindAll<BuildingView>();
  // A season may have given an equal building.
  auto house = std::ranges::find_if(buildings, [&](auto& building) {
    return building->MetaData.RepresentsService && building->AssetKey == _pages[page].AssetKey;
  });
  if (house == buildings.end() || !(*house)->IsPlaced()) return;
  // It may stand anywhere, also where the player has never looked.
  The<FocusControl>().FocusOnSpot((*house)->Spot(), Distance, Time);
}

}  // namespace legacy
