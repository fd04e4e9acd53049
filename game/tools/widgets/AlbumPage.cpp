/*
 * Shows one page at a time with its picture, name and progress, and goes round at both ends. Pages
 * change through `Turn`, while a new language only writes the name again.
 */
#include "game/tools/widgets/AlbumPage.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/tools/widgets/Catalog.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/town-common/ProgressBarWidget.h"
#include "game/ui/town-common/SpriteLoader.h"

namespace tools::widgets {

COMPONENT(AlbumPage)

void AlbumPage::Page::Fields(engine::Fields& f) {
  f("Picture", Picture);
  f("Name", Name);
}

void AlbumPage::Fields(engine::Fields& f) {
  f("Pages", Pages);
  f("Picture", Picture);
  f("Name", Name);
  f("Progress", Progress);
  f("Previous", Previous);
  f("Next", Next);
}

void AlbumPage::OnStart() {
  AddTo(this, Previous->Clicked().Subscribe([this] { Turn(-1); }));
  AddTo(this, Next->Clicked().Subscribe([this] { Turn(1); }));
  AddTo(this, LanguageOf(this).Subscribe([this] { ShowName(); }));
  Turn(0);
}

void AlbumPage::Turn(int pages) {
  int count = int(Pages.size());
  // Adding the count keeps the sum from going below 0: with 5 pages, back from page 0 is (0 - 1 +
  // 5) % 5 = 4. There must be at least one page.
  _page = (_page + pages + count) % count;
  Picture->LoadAsync(Pages[size_t(_page)].Picture);
  Progress->SetProgress(float(_page + 1) / float(count));
  ShowName();
}

void AlbumPage::ShowName() { ShowWords(Name, Pages[size_t(_page)].Name); }

}  // namespace tools::widgets
