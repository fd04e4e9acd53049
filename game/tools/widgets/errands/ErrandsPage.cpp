/*
 * Builds the entity that runs the sheet from the view and the errands in its own fields, and ties
 * it to the page's lifetime. `Left` stays empty, as nothing here waits for the sheet to close.
 */
#include "game/tools/widgets/errands/ErrandsPage.h"

#include "engine/scene/Register.h"
#include "game/tools/widgets/errands/Errand.h"
#include "game/tools/widgets/errands/ErrandsEntity.h"
#include "game/tools/widgets/errands/ErrandsView.h"
#include "game/ui/quor/common/UiButton.h"

namespace tools::widgets {

COMPONENT(ErrandsPage)

void ErrandsPage::Fields(engine::Fields& f) {
  f("View", View);
  f("Errands", Errands);
  f("Open", Open);
}

void ErrandsPage::OnStart() {
  auto errands = AddTo(this, New<ErrandsEntity>({.View = View, .Errands = Errands}));
  AddTo(this, Open->Clicked().Subscribe([errands] { errands->PlayShow(); }));
  errands->PlayShow();
}

}  // namespace tools::widgets
