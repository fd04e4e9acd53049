/*
 * Joins the register of toggles to the panel that shows them. The constructor registers the
 * built-in toggles and prepares canvas, view and row pool, which last as long as the entity. The
 * panel's logic exists only while the panel is open; its clicks come back through callbacks into
 * the register, whose dictionary it watches.
 */
#include "game/config/features/FeaturesEntity.h"

#include "engine/base/Log.h"
#include "engine/scene/Scene.h"
#include "engine/scene/World.h"
#include "game/config/features/FeatureNames.h"
#include "game/config/features/FeatureRegisterLogic.h"
#include "game/config/features/FeaturesConfig.h"
#include "game/config/features/FeaturesWidgetLogic.h"
#include "game/core/debug/DebugPanelWrapper.h"

namespace config {

using FeatureSource = FeatureRegisterLogic::FeatureSource;

FeaturesEntity::FeaturesEntity(Ctx ctx) {
  _registerLogic = AddTo(this, New<FeatureRegisterLogic>({.Prefs = FeaturesPreferences(PrefsKey)}));
  for (auto [name, value] : InternalFeatures) {
    _registerLogic->RegisterFeature(std::string(name), value, FeatureSource::Internal);
  }
  PrepareWidget(*ctx.Config);
}

Ref<Feature> FeaturesEntity::GetFeature(std::string_view featureName) {
  std::string name(featureName);
  // Asks for an internal toggle, not just for one of that name. One that only the server has named
  // is registered here as well, with false: its mode becomes full, while the value that the server
  // sent stays.
  if (!_registerLogic->ContainsInternalFeature(name)) {
    Log::Info("<color=#02D5E0>Features: add unregistered feature {}</color>", name);
    _registerLogic->RegisterFeature(name, false, FeatureSource::Internal);
  }
  return _registerLogic->Features()->At(name);
}

void FeaturesEntity::AddExternalFeatures(const std::optional<FeatureValues>& externalFeatures) {
  // Without a list the toggles stay as they are. A list with nothing in it passes without the
  // warning.
  if (!externalFeatures) return Log::Warning("<color=#02D5E0>Features: empty external features dict</color>");
  for (auto& [name, value] : *externalFeatures) _registerLogic->RegisterFeature(name, value, FeatureSource::External);
}

void FeaturesEntity::PrepareWidget(const FeaturesConfig& config) {
  // The canvas comes first because the view and the pooled rows are both placed under its
  // transform.
  auto canvas = AddTo(this, content::AsTemplateContent(config.FeaturesCanvas))->Get();
  The<World>().KeptScene().Add(canvas);
  auto* parent = &canvas->GetTransform();
  _widgetView = AddTo(this, content::AsTemplateContent(config.FeaturesWidgetTemplate, parent));
  _featureViewPool = AddTo(this, New<content::TemplatePool<FeatureView>>(config.FeatureViewTemplate, parent, true));

  auto debugPanel = AddTo(this, New<DebugPanelWrapper>());
  auto show = [this, &panel = *debugPanel] {
    ShowWidget();
    panel.HideDebugPanel();
  };
  debugPanel->AddOption("Features", show, "Default");
}

void FeaturesEntity::ShowWidget() {
  // After disposal nothing would close a new panel, as OnDispose has already run.
  if (_widget || IsDisposed()) return;
  // The callbacks hold a bare this, so the logic has to be disposed with the entity, which
  // OnDispose sees to.
  _widget = New<FeaturesWidgetLogic>({
      .ViewContent = _widgetView,
      .FeatureViewPool = _featureViewPool,
      .Features = _registerLogic->Features(),
      .ResetToDefaultValue = [this](std::string name) { _registerLogic->ResetToDefaultValue(name); },
      .SetValue = [this](std::string name, bool value) { _registerLogic->SetValue(name, value); },
      .Close = [this] { HideWidget(); },
  });
  _widget->Enable();
}

void FeaturesEntity::HideWidget() {
  // The member is emptied first, so a call that comes back in meanwhile finds nothing to dispose.
  // The local Ref keeps the logic in memory until Dispose returns, as the close button calls this
  // from within it.
  if (auto widget = std::exchange(_widget, nullptr)) widget->Dispose();
}

}  // namespace config
