#include "game/tools/widgets/Carousel.h"

#include "engine/canvas/Image.h"
#include "engine/data/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/ui/quor/animation/Targets.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/indicators/IndexersGroupBlendLogic.h"
#include "game/ui/quor/scroll/ScrollGroupBlendLogic.h"
#include "game/ui/quor/scroll/ScrollSnapView.h"
#include "game/ui/quor/scroll/SlaveScrollPositionLogic.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"

namespace tools::widgets {

using namespace ui::quor;
using ui::town::SimpleScrollerDelegate;

COMPONENT(CarouselCardView)
COMPONENT(TitleCellView)
COMPONENT(Carousel)

void CarouselCardView::Fields(engine::Fields& f) {
  ThingCellView::Fields(f);
  f("FocusTargets", _focusTargets);
  f("Card", _card);
  f("Build", _build);
}

void CarouselCardView::OnAwake() {
  AddTo(this, _card->Clicked().Subscribe([this] { TryInvoke(Chosen, DataIndex()); }));
  AddTo(this, _build->Clicked().Subscribe([this] {
    if (_dance) _dance->Complete();
    _dance = ShakeRotation(Picture(), 0.7f, {.Strength = {0, 0, 10}, .Vibrato = 6, .Randomness = 0});
  }));
}

void CarouselCardView::SetFocus(float focus) {
  for (auto& targets : _focusTargets) targets->ApplyTime(focus);
}

void TitleCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Title", Title);
}

void TitleCellView::Show(std::string title) {
  _title = std::move(title);
  RefreshCellView();
}

void Carousel::Fields(engine::Fields& f) {
  f("Catalog", Shown);
  f("Cards", Cards);
  f("Titles", Titles);
  f("Dots", Dots);
  f("Snap", Snap);
  f("Card", Card);
  f("Spacer", Spacer);
  f("Title", Title);
  f("GroupDots", GroupDots);
  f("CardWidth", CardWidth);
}

void Carousel::OnStart() {
  SetData();
  FillLists();
  Fit();
  AddTo(this,
        New<ScrollGroupBlendLogic>(
            {.ListScroller = Cards, .MasterScroll = _things, .Blend = _blend, .ForceUpdate = Observable<>(_refilled)}));
  for (auto& list : {Titles, Dots})
    AddTo(this, New<SlaveScrollPositionLogic>({.SlaveScroller = list, .Blend = _blend}));
  AddTo(this, New<IndexersGroupBlendLogic>({.ListScroller = Dots, .Blend = _blend}));
  AddTo(this, _blend->Subscribe([this] { ShowFocus(); }));
}

void Carousel::SetData() {
  std::vector<Catalog::Thing> things;
  std::vector<int> lastIndexes;
  for (auto& section : Shown->Sections) {
    _firstIndexes.push_back(int(things.size()));
    things.insert(things.end(), section.Things.begin(), section.Things.end());
    lastIndexes.push_back(int(things.size()) - 1);
  }
  _things->SetData(std::move(things), std::move(lastIndexes));
  Snap->SetCellCount(_things->CellCount());
  Snap->SetIndexesToIgnore(_things->SpacerCellsIndexes());
}

void Carousel::FillLists() {
  auto isSpacer = [this](int cell) { return _things->IsSpacerCell(cell); };
  Cards->SetDelegate(New<SimpleScrollerDelegate>({
      .GetCellViewTemplate = [=, this](int cell) { return isSpacer(cell) ? Spacer : Ref<ListCellView>(Card); },
      .GetCellsCount = [this] { return _things->CellCount(); },
      .GetCellSize = [=, this](int cell) { return isSpacer(cell) ? RectOf(*Spacer).Size().x : _cardWidth; },
  }));
  for (auto& [list, view] :
       {std::pair(Titles, Ref<ListCellView>(Title)), std::pair(Dots, Ref<ListCellView>(GroupDots))}) {
    list->SetDelegate(New<SimpleScrollerDelegate>({
        .GetCellViewTemplate = [view](int) { return view; },
        .GetCellsCount = [this] { return _things->GroupCount(); },
        .GetCellSize = [this](int) { return GetRect().Size().x; },
    }));
  }

  auto showThing = [this](const Ref<ListCellView>& cell) {
    auto card = cell.As<CarouselCardView>();
    if (!card || !card->IsActive()) return;
    card->Show(_things->Data()[size_t(_things->CellToDataId(cell->DataIndex()))]);
    card->Chosen = [this](int index) { Snap->JumpTo(index); };
  };
  AddTo(this, Cards->CellViewVisibilityChanged().Subscribe(showThing));
  for (auto& list : {Titles, Dots}) {
    AddTo(this, list->CellViewVisibilityChanged().Subscribe([this](auto& cell) { OnGroupShown(cell); }));
  }
  for (auto& list : {Cards, Titles}) FollowLanguage(list);
  AddContentRaycaster(Cards->Scroll());
}

void Carousel::OnGroupShown(const Ref<ListCellView>& cell) {
  if (!cell->IsActive()) return;
  size_t group = size_t(cell->DataIndex());
  auto& section = Shown->Sections[group];
  if (auto title = cell.As<TitleCellView>()) title->Show(section.Title);
  if (auto dots = cell.As<IndexerGroupCellView>()) dots->SetData(int(section.Things.size()), _firstIndexes[group]);
}

void Carousel::OnSizeChanged() { Fit(); }

void Carousel::Fit() {
  // What can be seen of the neighbours at least.
  constexpr float Aside = 32;
  float width = GetRect().Size().x;
  _cardWidth = std::min(CardWidth, width - 2 * (Aside + Cards->Spacing));
  Cards->Padding.Left = Cards->Padding.Right = int((width - _cardWidth) / 2);
  int index = Snap->CurrentIndex();
  for (auto& list : {Cards, Titles, Dots}) list->ReloadData();
  Snap->JumpTo(index, 0);
  _refilled->Execute();
}

void Carousel::ShowFocus() {
  auto& blend = _blend->Value();
  for (int cell = Cards->FirstDataIndex(); cell <= Cards->LastDataIndex(); ++cell) {
    auto card = Cards->CellViewAt(cell).As<CarouselCardView>();
    if (!card) continue;
    int thing = _things->CellToDataId(cell);
    float focus = thing == blend.RightIndex ? blend.Value : thing == blend.LeftIndex ? 1 - blend.Value : 0;
    card->SetFocus(blend.LeftIndex == blend.RightIndex && thing == blend.LeftIndex ? 1 : focus);
  }
}

}  // namespace tools::widgets
