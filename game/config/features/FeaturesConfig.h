#pragma once

#include "engine/data/Fields.h"

namespace engine {
class SceneObject;
}

namespace config {

class FeatureView;
class FeaturesWidgetView;

// The templates of the panel of toggles.
struct FeaturesConfig final : Object {
  Ref<SceneObject> FeaturesCanvas;
  Ref<FeaturesWidgetView> FeaturesWidgetTemplate;
  Ref<FeatureView> FeatureViewTemplate;

  void Fields(engine::Fields& f);
};

}  // namespace config
