/*
 * Builds a canvas with one row per feature and ties each row to its Feature in both directions:
 * values flow into the view, clicks flow back into the Feature. The panel holds no toggle state of
 * its own. Its subscriptions belong to it, so they end with its disposal.
 */
#include "game/legacy/config/features/FeaturesPanel.h"

#include "engine/canvas/RectTransform.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/config/features/FeatureViews.h"
#include "game/config/features/FeaturesConfig.h"
#include "game/content/TemplateContent.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/quor/common/UiButton.h"

namespace legacy {

FeaturesPanel::FeaturesPanel(Ctx ctx) : _ctx(std::move(ctx)) {
  auto canvas = AddTo(this, content::AsTemplateContent(_ctx.Config->FeaturesCanvas))->Get();
  The<World>().KeptScene().Add(canvas);
  auto view = Instantiate(_ctx.Config->FeaturesWidgetTemplate, &canvas->GetTransform());
  // The rows come in the order of registration: the fixed names first, then those that only the
  // server knew.
  for (auto& [name, feature] : _ctx.Features) AddRow(feature, *view->Layout);

  // The owner is asked to close the panel, since it holds the reference and has to clear it before
  // it can open another.
  AddTo(this, view->CloseButton->Clicked().Subscribe([this] { TryInvoke(_ctx.Close); }));
  AddTo(this, view->ResetButton->Clicked().Subscribe([this] {
    for (auto& [name, feature] : _ctx.Features) feature->Reset();
  }));
}

void FeaturesPanel::AddRow(const Ref<Feature>& feature, RectTransform& rows) {
  // Indexed by the number of the FeatureMode, so the order has to follow that enum; a fourth mode
  // would make at() throw.
  constexpr std::array ModeTexts{"unknown", "internal", "server"};
  auto row = Instantiate(_ctx.Config->FeatureViewTemplate, &rows);
  row->SetNameAndMode(feature->Title(), ModeTexts.at(size_t(feature->Mode())));

  AddTo(this, feature->IsEnabled()->Subscribe([row](bool isEnabled) { row->SetValue(isEnabled); }));
  AddTo(this, feature->ChangedByUser()->Subscribe([row, feature](bool isChanged) {
    // A choice by the user is marked only where it overrides a served value; a Debug toggle stays
    // unmarked.
    row->SetDirty(isChanged && feature->Mode() == FeatureMode::Release);
  }));
  AddTo(this, row->ResetClicked().Subscribe([feature] { feature->Reset(); }));
  // Everything above holds for unknown toggles too, but they can't be switched by hand.
  if (feature->Mode() == FeatureMode::Unknown) return;
  AddTo(this, row->ToggleClicked().Subscribe([feature] { feature->SetEnabledByUser(!feature->IsEnabled()->Value()); }));
}

}  // namespace legacy
