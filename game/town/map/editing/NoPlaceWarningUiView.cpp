/*
 * Shows one of two warning texts, whose localization keys are fields of the component, and passes
 * on the shop button's clicks. The key is looked up each time a text is set.
 */
#include "game/town/map/editing/NoPlaceWarningUiView.h"

#include "engine/text/Text.h"
#include "game/core/localization/Localize.h"
#include "game/ui/quor/common/UiButton.h"

namespace town::map {

COMPONENT(NoPlaceWarningUiView)

void NoPlaceWarningUiView::Fields(engine::Fields& f) {
  f("Animation", Animation);
  f("Text", _text);
  f("ShopButton", _shopButton);
  f("NoDistrictKey", _noDistrictKey);
  f("NoPlaceKey", _noPlaceKey);
}

Observable<> NoPlaceWarningUiView::ShopClicked() const { return _shopButton->Clicked(); }

void NoPlaceWarningUiView::SetText(const std::string& key) { _text->SetText(Localize(key).ToString()); }

}  // namespace town::map
