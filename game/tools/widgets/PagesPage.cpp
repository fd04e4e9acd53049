/*
 * Shows partners as pages of a list, with dots and a star that follow the scrolling.
 * ScrollBlendLogic, the dots and the star share one _blend, and learn of the pages through
 * _dataCount and _categories. AddPage fills _partners and _categories together, so that one index
 * means the same page in both. The switch is polled in OnUpdate and replaces the pages by random
 * ones.
 */
#include "game/tools/widgets/PagesPage.h"

#include "engine/canvas/Image.h"
#include "engine/random/Random.h"
#include "engine/text/Text.h"
#include "game/content/sound/HoldSoundBank.h"
#include "game/core/scroll/ContentRaycaster.h"
#include "game/town/partners/PartnersConfig.h"
#include "game/ui/quor/indicators/CarouselDots.h"
#include "game/ui/quor/scroll/ScrollBlendLogic.h"
#include "game/ui/town-common/SimpleScrollerDelegate.h"
#include "game/ui/zorvik/screens/widgets/GlowStar.h"
#include "game/ui/zorvik/screens/widgets/ZorvikSnap.h"

namespace tools::widgets {

COMPONENT(PartnerPageView)
COMPONENT(PagesPage)

using namespace ui::quor;

void PartnerPageView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Picture", Picture);
  f("Name", Name);
}

void PagesPage::Fields(engine::Fields& f) {
  f("Partners", Partners);
  f("Pages", Pages);
  f("Page", Page);
  f("Snap", Snap);
  f("DotsRow", DotsRow);
  f("Dot", Dot);
  f("Star", Star);
  f("SetRandomCellCount", SetRandomCellCount);
}

void PagesPage::OnStart() {
  AddTo(this, content::HoldSoundBank("sounds/region-map"));
  for (auto& partner : Partners->Partners) AddPage(partner);
  FillList();

  // Set before the helpers are made, so that they start with the real number.
  _dataCount->Set(_categories->Count());
  AddTo(this, New<ScrollBlendLogic>({.ListScroller = Pages, .Blend = _blend, .CellCount = _dataCount}));
  AddTo(this, New<CarouselDots>({.Dot = Dot, .Row = DotsRow, .CellCount = _dataCount, .Blend = _blend}));
  AddTo(this, New<ui::zorvik::GlowStarBlend>({.StarView = Star, .Blend = _blend, .DataCategories = _categories}));
}

void PagesPage::FillList() {
  float width = RectOf(*Page).Size().x;
  // Half of the free width on either side lets the first and last page stand in the middle: 1000
  // wide with pages of 800 gives 100 each.
  Pages->Padding.Left = Pages->Padding.Right = int((GetRect().Size().x - width) / 2);
  Pages->SetDelegate(New<ui::town::SimpleScrollerDelegate>({
      .GetCellViewTemplate = [this](int) { return Page; },
      .GetCellsCount = [this] { return _categories->Count(); },
      .GetCellSize = [width](int) { return width; },
  }));
  AddTo(this, Pages->CellViewVisibilityChanged().Subscribe([this](const Ref<ListCellView>& cell) {
    if (!cell->IsActive()) return;
    auto page = cell.As<PartnerPageView>();
    auto& partner = *_partners[size_t(cell->DataIndex())];
    page->Picture->SetSprite(partner.Picture);
    page->Name->SetText(partner.Name);
  }));
  Pages->ReloadData();
  core::AddContentRaycaster(Pages->Scroll());
}

void PagesPage::AddPage(const town::PartnerLook& partner) {
  // Keeps the address of the config's entry, so those entries must not move while the page is in
  // use.
  _partners.push_back(&partner);
  _categories->Add(std::string(NameOf(partner.Category)));
}

void PagesPage::OnUpdate() {
  // Reads and clears the switch in one go, so that one setting draws once.
  if (std::exchange(SetRandomCellCount, false)) SetRandomDataCount();
}

// The limit is drawn anew before each page. Below five pages the loop goes on whatever comes, at
// five it ends if a 5 is drawn, and at nine it must end. A partner may come up more than once.
void PagesPage::SetRandomDataCount() {
  auto& random = The<Random>();
  auto& all = Partners->Partners;
  _partners.clear();
  _categories->Clear();
  // From five to nine, and rather few than many.
  while (_categories->Count() < random.Int(5, 10)) AddPage(all[size_t(random.Int(0, int(all.size())))]);
  // Reloaded before the count is told, so that whoever reacts to the count finds the new pages in
  // the list.
  Pages->ReloadData();
  _dataCount->Set(_categories->Count());
}

}  // namespace tools::widgets
