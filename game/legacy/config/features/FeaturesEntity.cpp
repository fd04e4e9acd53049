/*
 * Makes one Feature for each toggle name at construction, from a fixed list and from the server's
 * dictionary, and hands out its on/off property by name. Later changes of the server's values go
 * into the same Feature objects, so a property once handed out stays current. The developers'
 * panel works on those objects too, and is made on demand.
 */
#include "game/legacy/config/features/FeaturesEntity.h"

#include "game/core/debug/DebugPanelWrapper.h"
#include "game/legacy/config/features/FeatureNames.h"
#include "game/legacy/config/features/FeaturesPanel.h"

namespace legacy {

FeaturesEntity::FeaturesEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  for (auto name : FeatureNames::Known) {
    auto* served = _ctx.Features->Find(std::string(name));
    // With toggle-mining served as false this gives Release and off; with nothing served, Debug
    // and on, while toggle-pigeon would be Debug and off.
    Register(name, served ? FeatureMode::Release : FeatureMode::Debug, served ? *served : name == FeatureNames::Mining);
  }
  for (auto& [name, isEnabled] : *_ctx.Features) {
    // The served value is left aside here: such a name stays off until a replacement arrives.
    if (!name.empty() && !_features.contains(name)) Register(name, FeatureMode::Unknown, false);
  }
  // Only replaced values are heard, so a key added after construction gets no Feature and its
  // changes are dropped.
  AddTo(this, _ctx.Features->Replaced().Subscribe([this](const std::string& name, bool, bool isEnabled) {
    if (_features.contains(name)) _features.at(name)->SetEnabledByApi(isEnabled);
  }));

  auto debugPanel = AddTo(this, New<DebugPanelWrapper>());
  auto show = [this, &panel = *debugPanel] {
    panel.HideDebugPanel();
    ShowWidget();
  };
  debugPanel->AddOption("Features", show, "Default");
}

Ref<ReadOnlyProperty<bool>> FeaturesEntity::GetFeatureEnabled(const std::string& name) const {
  auto known = _features.find(name);
  return known == _features.end() ? _off : known->second->IsEnabled();
}

FeatureEnabledFunc FeaturesEntity::FeatureEnabledPropertyFunc() const {
  return [self = Ref(this)](const std::string& name) { return self->GetFeatureEnabled(name); };
}

void FeaturesEntity::ShowWidget() {
  if (_panel || IsDisposed()) return;
  _panel = New<FeaturesPanel>(
      {.Config = _ctx.Config, .Features = _features.values_container(), .Close = [this] { HideWidget(); }});
}

void FeaturesEntity::HideWidget() {
  // Emptied before the disposal, so that a second call, as from OnDispose, finds nothing left to
  // close.
  if (auto panel = std::exchange(_panel, nullptr)) panel->Dispose();
}

void FeaturesEntity::Register(std::string_view name, FeatureMode mode, bool isEnabled) {
  std::string title(name);
  _features[title] = New<Feature>({.Title = title, .Mode = mode, .Enabled = isEnabled});
}

}  // namespace legacy
