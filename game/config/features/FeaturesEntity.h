#pragma once

#include "game/config/features/IFeatures.h"
#include "game/core/entity/BaseDisposable.h"
#include "game/core/entity/IContent.h"

namespace content {
template <class T>
class TemplatePool;
}

namespace config {

class FeatureRegisterLogic;
class FeatureView;
class FeaturesWidgetLogic;
class FeaturesWidgetView;
struct FeaturesConfig;

// The toggles of a signed-in player, and the panel in which developers switch them.
class FeaturesEntity final : public BaseDisposable, public IFeatures {
 public:
  static constexpr std::string_view PrefsKey = "Tovnik2Features";

  struct Ctx {
    Ref<FeaturesConfig> Config;
  };

  explicit FeaturesEntity(Ctx ctx);

  Ref<Feature> GetFeature(std::string_view featureName) override;
  void AddExternalFeatures(const std::optional<FeatureValues>& externalFeatures) override;

  // A panel that is open already stays as it is.
  void ShowWidget();
  void HideWidget();

 private:
  void OnDispose() override { HideWidget(); }

  void PrepareWidget(const FeaturesConfig& config);

  Ref<FeatureRegisterLogic> _registerLogic;
  Ref<IContent<FeaturesWidgetView>> _widgetView;
  Ref<content::TemplatePool<FeatureView>> _featureViewPool;
  Ref<FeaturesWidgetLogic> _widget;
};

}  // namespace config
