#pragma once

#include "engine/streams/Dictionary.h"
#include "game/config/features/Feature.h"
#include "game/config/features/FeatureViews.h"
#include "game/content/TemplatePool.h"
#include "game/core/entity/BaseDisposable.h"

namespace config {

// The open panel of toggles: a row for each, to switch it or put it back. It is closed by its disposal.
class FeaturesWidgetLogic final : public BaseDisposable {
 public:
  struct Ctx {
    Ref<IContent<FeaturesWidgetView>> ViewContent;
    Ref<content::TemplatePool<FeatureView>> FeatureViewPool;
    Ref<ReadOnlyDictionary<std::string, Ref<Feature>>> Features;
    std::function<void(std::string)> ResetToDefaultValue;
    std::function<void(std::string, bool)> SetValue;
    std::function<void()> Close;
  };

  explicit FeaturesWidgetLogic(Ctx ctx);

  void Enable();

 private:
  void OnDispose() override;

  void AddFeature(const Ref<Feature>& feature);
  void ResetAll();

  Ctx _ctx;
  Ref<FeaturesWidgetView> _view;
};

}  // namespace config
