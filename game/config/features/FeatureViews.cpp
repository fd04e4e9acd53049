/*
 * Binds the widgets of the toggle list to named fields, and passes clicks out and texts in. The
 * views decide nothing about toggles themselves.
 */
#include "game/config/features/FeatureViews.h"

#include "engine/scene/Register.h"
#include "engine/text/Text.h"
#include "game/ui/quor/common/UiButton.h"

namespace config {

COMPONENT(FeaturesWidgetView)
COMPONENT(FeatureView)

void FeaturesWidgetView::Fields(engine::Fields& f) {
  f("CloseButton", CloseButton);
  f("ResetButton", ResetButton);
  f("Layout", Layout);
  f("Scroller", Scroller);
}

void FeatureView::Fields(engine::Fields& f) {
  f("NameText", _nameText);
  f("ModeText", _modeText);
  f("ToggleButton", _toggleButton);
  f("ResetButton", _resetButton);
  f("ToggledTag", _toggledTag);
  f("DirtyTag", _dirtyTag);
}

// Needs the button to be set already, as it is used at once and not at the first click.
Observable<> FeatureView::ToggleClicked() const { return _toggleButton->Clicked(); }

Observable<> FeatureView::ResetClicked() const { return _resetButton->Clicked(); }

// The mode comes as finished text, so the view needn't know `FeatureMode`.
void FeatureView::SetNameAndMode(std::string featureName, std::string mode) {
  _nameText->SetText(std::move(featureName));
  _modeText->SetText(std::move(mode));
}

}  // namespace config
