/*
 * Draws one errand in a cell and passes on the taps on it. The button is subscribed to once, on
 * awake, while Show can be called again and again, so the handler looks up `_tapped` at each tap.
 */
#include "game/tools/widgets/errands/ErrandsView.h"

#include "engine/canvas/Image.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Text.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/core/localization/Localize.h"
#include "game/tools/widgets/errands/Errand.h"
#include "game/ui/quor/common/UiButton.h"
#include "game/ui/quor/popup/UiPopupView.h"

namespace tools::widgets {

COMPONENT(ErrandCellView)
COMPONENT(ErrandsView)

void ErrandCellView::Fields(engine::Fields& f) {
  ListCellView::Fields(f);
  f("Picture", Picture);
  f("Title", Title);
  f("Coins", Coins);
  f("Button", Button);
  f("Check", Check);
}

void ErrandCellView::OnAwake() {
  AddTo(this, Button->Clicked().Subscribe([this] { TryInvoke(_tapped); }));
}

void ErrandCellView::Show(const Errand& errand, bool isDone, std::function<void()> tapped) {
  Picture->SetSprite(errand.Picture);
  Title->SetText(Localize(errand.Title).ToString());
  Coins->SetText(fmt::to_string(errand.Coins));
  Check->SetActive(isDone);
  // Replaces the callback of the errand shown before, so a tap counts for the one on display now.
  _tapped = std::move(tapped);
}

void ErrandsView::Fields(engine::Fields& f) {
  f("Popup", Popup);
  f("List", List);
  f("Cell", Cell);
}

}  // namespace tools::widgets
