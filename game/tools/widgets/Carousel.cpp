/*
 * Keeps three lists in step: cards with spacer cells among them, and titles and dots with one cell
 * for each group. The sections are flattened into one row of things, which tells the lists how
 * many cells they have and which are spacers. Scrolling the cards changes a shared blend, which
 * moves the other two lists and brings the cards in the middle forward. New data has to be set
 * before the lists are fitted, since fitting reloads them and then has the followers take their
 * places.
 */
#include "game/tools/widgets/Carousel.h"

#include "engine/canvas/Image.h"
#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/ui/quor/animation/Targets.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/indicators/IndexerGroupView.h"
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
    // Completes a shake that still runs, so that the new one doesn't start from a tilted picture.
    if (_dance) _dance->Complete();
    _dance = ShakeRotation(Picture(), 0.7f, {.Strength = {0, 0, 10}, .Vibrato = 6, .Randomness = 0});
  }));
}

void CarouselCardView::SetFocus(float focus) {
  // The focus serves as a time in each target's animation: 0 is its beginning, 0.5 its middle and
  // 1 its end.
  for (auto& targets : _focusTargets) targets->ApplyTime(focus);
}

void TitleCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Title", Title);
}

// Keeps the unlocalized words, so that a refresh can look them up again in another language.
void TitleCellView::Show(std::string title) {
  _title = std::move(title);
  RefreshCellView();
}

void Carousel::Fields(engine::Fields& f) {
  f("Catalog", _catalog);
  f("Cards", _cards);
  f("Titles", _titles);
  f("Dots", _dots);
  f("Snap", _snap);
  f("Card", _card);
  f("Spacer", _spacer);
  f("Title", _title);
  f("GroupDots", _groupDots);
  f("FillRandom", FillRandom);
  f("FillSingle", FillSingle);
}

// The order matters: the delegates count the cells of data that is set already, and `Fit` reloads
// lists that have their delegates. The blending logics come last, once the lists are filled.
void Carousel::OnStart() {
  SetData(_catalog->Sections);
  FillLists();
  Fit(0);
  Observable<> refilled = _refilled;
  AddTo(this, New<ScrollGroupBlendLogic>({_cards, _things, _blend, refilled}));
  AddTo(this, New<SlaveScrollPositionLogic>({_titles, _blend}));
  AddTo(this, New<SlaveScrollPositionLogic>({_dots, _blend}));
  AddTo(this, New<IndexersGroupBlendLogic>({_dots, _blend}));
  AddTo(this, _blend->Subscribe([this] { ShowFocus(); }));
}

void Carousel::OnUpdate() {
  std::vector<Catalog::Section> sections;
  // Each switch is turned off as it is read, so it acts once. If both are on, the random filling
  // goes first and the other waits for the next update.
  if (std::exchange(FillRandom, false)) {
    sections = DrawSections();
  } else if (std::exchange(FillSingle, false)) {
    // Needs a first section with at least one thing in it.
    sections = {{"1", {_catalog->Sections[0].Things[0]}}};
  } else {
    return;
  }
  SetData(std::move(sections));
  Fit(0);
}

// Deals the catalog's things out in their order, starting over at the end, so only the number and
// sizes of the groups are random. Groups of size 0 are left out, and titles count those that were
// kept: sizes 2, 0 and 3 give groups "1" and "2".
std::vector<Catalog::Section> Carousel::DrawSections() const {
  auto& random = The<Random>();
  std::vector<Catalog::Thing> things;
  for (auto& section : _catalog->Sections) things.insert(things.end(), section.Things.begin(), section.Things.end());

  std::vector<Catalog::Section> sections;
  size_t next = 0;
  for (int groups = random.Int(0, 10); groups > 0; --groups) {
    int size = random.Int(0, 10);
    if (size == 0) continue;
    sections.push_back({fmt::to_string(sections.size() + 1), {}});
    while (size-- > 0) sections.back().Things.push_back(things[next++ % things.size()]);
  }
  return sections;
}

// Works out where each group begins and ends in the flat row. Sections of 3 and 2 things give the
// first indexes 0 and 3 and the last indexes 2 and 4. The snapping is told to ignore the spacers,
// so that it doesn't come to rest on one. The lists themselves are reloaded only by `Fit`.
void Carousel::SetData(std::vector<Catalog::Section> sections) {
  _sections = std::move(sections);
  _firstIndexes.clear();
  std::vector<Catalog::Thing> things;
  std::vector<int> lastIndexes;
  for (auto& section : _sections) {
    _firstIndexes.push_back(int(things.size()));
    things.insert(things.end(), section.Things.begin(), section.Things.end());
    lastIndexes.push_back(int(things.size()) - 1);
  }
  _things->SetData(std::move(things), std::move(lastIndexes));
  _snap->SetCellCount(_things->CellCount());
  _snap->SetIndexesToIgnore(_things->SpacerCellsIndexes());
}

void Carousel::FillLists() {
  auto isSpacer = [this](int cell) { return _things->IsSpacerCell(cell); };
  // The delegates ask for counts and widths through `this` at each call, so new data or a new size
  // needs a reload but no new delegate.
  _cards->SetDelegate(New<SimpleScrollerDelegate>({
      .GetCellViewTemplate = [=, this](int cell) { return isSpacer(cell) ? _spacer : _card; },
      .GetCellsCount = [this] { return _things->CellCount(); },
      .GetCellSize = [=, this](int cell) { return isSpacer(cell) ? RectOf(*_spacer).Size().x : _cardWidth; },
  }));
  AddTo(this, _cards->CellViewVisibilityChanged().Subscribe([this](auto& cell) { OnCardShown(cell); }));

  for (auto& [list, view] : {std::pair(_titles, _title), std::pair(_dots, _groupDots)}) {
    // A title or a row of dots is as wide as the whole carousel, so one group fills the view at a
    // time.
    list->SetDelegate(New<SimpleScrollerDelegate>({
        .GetCellViewTemplate = [view](int) { return view; },
        .GetCellsCount = [this] { return _things->GroupCount(); },
        .GetCellSize = [this](int) { return GetRect().Size().x; },
    }));
    AddTo(this, list->CellViewVisibilityChanged().Subscribe([this](auto& cell) { OnGroupShown(cell); }));
  }
  AddContentRaycaster(_cards->Scroll());
  FollowLanguage(_cards);
  FollowLanguage(_titles);
}

void Carousel::OnCardShown(const Ref<ListCellView>& cell) {
  // The cast leaves out the spacers, which show no thing.
  auto card = cell.As<CarouselCardView>();
  if (!card || !card->IsActive()) return;
  // Cells and things are numbered differently, as spacers take up cells too. The thing is looked
  // up by the converted index, while `Chosen` passes on the cell's own, which is what the snapping
  // counts in.
  card->Show(_things->Data()[size_t(_things->CellToDataId(cell->DataIndex()))]);
  card->Chosen = [this](int index) { _snap->JumpTo(index); };
}

void Carousel::OnGroupShown(const Ref<ListCellView>& cell) {
  if (!cell->IsActive()) return;
  size_t group = size_t(cell->DataIndex());
  auto& section = _sections[group];
  if (auto title = cell.As<TitleCellView>()) title->Show(section.Title);
  // Besides their number, the dots get the group's first index, which places them in the flat row
  // of things.
  if (auto dots = cell.As<IndexerGroupCellView>()) dots->SetData(int(section.Things.size()), _firstIndexes[group]);
}

void Carousel::OnSizeChanged() { Fit(_snap->CurrentIndex()); }

void Carousel::Fit(int card) {
  // As wide as a card is where there is room, and what can be seen of its neighbours at least.
  constexpr float Widest = 300, Aside = 32;
  float width = GetRect().Size().x;
  // With a spacing of 10, a width of 400 would leave 316, so the card gets 300 and the padding is
  // 50. A width of 320 leaves 236 and a padding of 42, which is the spacing and 32 of the
  // neighbour.
  _cardWidth = std::min(Widest, width - 2 * (Aside + _cards->Spacing));
  // Equal padding on both sides lets the first and the last card reach the middle as well.
  _cards->Padding.Left = _cards->Padding.Right = int((width - _cardWidth) / 2);
  // Reloading comes after the width and padding are set, because the delegates read the card width
  // anew. The jump needs the new layout, and the followers are told once the cards are in place.
  for (auto& list : {_cards, _titles, _dots}) list->ReloadData();
  _snap->JumpTo(card, 0);
  _refilled->Execute();
}

void Carousel::ShowFocus() {
  // Goes through the cells the list holds at present. Each card gets its thing's share of the
  // blend, and spacers are passed over.
  for (int cell = _cards->FirstDataIndex(); cell <= _cards->LastDataIndex(); ++cell) {
    auto card = _cards->CellViewAt(cell).As<CarouselCardView>();
    if (card) card->SetFocus(_blend->Value().ShareOf(_things->CellToDataId(cell)));
  }
}

}  // namespace tools::widgets
