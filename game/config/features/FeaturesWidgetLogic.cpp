/*
 * Fills the panel with rows and links them to the toggles in both directions. A click only calls
 * out through the context; the row changes when the toggle's own stream reports the new value.
 * Subscriptions and borrowed rows are tied to this object, so its disposal ends the former and
 * returns the latter to the pool.
 */
#include "game/config/features/FeaturesWidgetLogic.h"

#include "engine/base/Snapshot.h"
#include "engine/canvas/ScrollRect.h"
#include "game/core/invoke/AsDisposable.h"
#include "game/core/invoke/TryInvoke.h"
#include "game/ui/quor/common/UiButton.h"

namespace config {

namespace {

std::string GetModeText(FeatureMode mode) {
  // Indexed by the number of the mode, so the order must follow the enum's; a number above 3
  // throws.
  constexpr std::array Texts{"unknown", "external", "internal", "full"};
  return Texts.at(size_t(mode));
}

}  // namespace

FeaturesWidgetLogic::FeaturesWidgetLogic(Ctx ctx) : _ctx(std::move(ctx)), _view(_ctx.ViewContent->Get()) {
  for (auto& [name, feature] : *_ctx.Features) AddFeature(feature);
  AddTo(this,
        _ctx.Features->Added().Subscribe([this](const std::string&, const Ref<Feature>& added) { AddFeature(added); }));
  AddTo(this, _view->CloseButton->Clicked().Subscribe([this] { TryInvoke(_ctx.Close); }));
  AddTo(this, _view->ResetButton->Clicked().Subscribe([this] { ResetAll(); }));
}

void FeaturesWidgetLogic::Enable() {
  _view->Owner().SetActive(true);
  // The view outlives this object, so each opening has to set the scroll position again.
  _view->Scroller->SetNormalizedPosition({1, 1});
}

void FeaturesWidgetLogic::OnDispose() {
  // The view belongs to the content that the entity holds, so it is only hidden, ready for the
  // next opening.
  if (_view) _view->Owner().SetActive(false);
}

void FeaturesWidgetLogic::AddFeature(const Ref<Feature>& feature) {
  auto row = _ctx.FeatureViewPool->Get();
  // Holds the pool by its own Ref, so it is still there when the row is given back.
  AddTo(this, AsDisposable([pool = _ctx.FeatureViewPool, row] { pool->Release(row); }));
  row->GetRect().SetParent(_view->Layout.Get(), Transform::Keep::LocalPlace);
  row->GetRect().SetLocalScale(Vec3(1));
  row->SetNameAndMode(feature->Name(), GetModeText(feature->Mode()));

  // The current value arrives on subscribing, which also overwrites what a reused row showed
  // before.
  AddTo(this, feature->Value()->Subscribe([row, feature](bool isOn) {
    row->SetValue(isOn);
    row->SetDirty(feature->IsDirty());
  }));
  AddTo(this, row->ResetClicked().Subscribe([this, feature] { TryInvoke(_ctx.ResetToDefaultValue, feature->Name()); }));
  // The new value is worked out at the click, from the toggle and not from what the row shows.
  AddTo(this, row->ToggleClicked().Subscribe(
                  [this, feature] { TryInvoke(_ctx.SetValue, feature->Name(), !feature->CurrentValue()); }));
}

void FeaturesWidgetLogic::ResetAll() {
  // Goes through a copy, so the loop doesn't depend on the dictionary while the callbacks run.
  for (auto& [name, feature] : Snapshot(_ctx.Features->Entries().values_container()))
    TryInvoke(_ctx.ResetToDefaultValue, name);
}

}  // namespace config
