/*
 * Holds the settings and templates from which the older town is built. Other types appear only
 * inside Ref, so declaring them is enough.
 */
#pragma once

#include "engine/data/Fields.h"
#include "engine/math/Rect.h"

namespace engine {
class Canvas;
}

namespace town {

class BackButtonUiView;
class BackgroundUiView;
struct BackplateConfig;
class BackplateUiView;
struct CameraConfig;
struct DaytimeConfig;
struct InputConfig;
struct SoundsConfig;
class WebButtonUiView;
namespace map {
class DecorContainerView;
}

// All that the older town is set up with: `assets/config/LegacyTovnikConfig.json`.
struct LegacyTovnikConfig final : Object {
  // When empty, the quality is left as it is.
  std::string QualityAssetName;
  // Of its ground.
  std::string MapAssetKey;
  Ref<map::DecorContainerView> DecorContainerTemplate;

  // The namespace is spelled out because the member has the name of its type and hides it inside
  // the struct.
  Ref<town::CameraConfig> CameraConfig;
  Rect CameraBounds;
  float CameraDistance = 0;
  Ref<town::InputConfig> InputConfig;
  Ref<town::SoundsConfig> SoundsConfig;
  Ref<town::DaytimeConfig> DaytimeConfig;

  Ref<Canvas> UiCanvasTemplate;
  Ref<BackButtonUiView> BackButtonUiTemplate;
  Ref<WebButtonUiView> WebButtonUiTemplate;
  Ref<BackgroundUiView> BackgroundUiTemplate;
  Ref<town::BackplateConfig> BackplateConfig;
  Ref<BackplateUiView> BackplateUiTemplate;

  void Fields(engine::Fields& f);
};

}  // namespace town
