/*
 * Binds the older town's settings to their keys in the data: first the quality, the ground and the
 * decor container, then the camera, input, sounds and daytime, and last the templates of the
 * interface. A key must match the data exactly.
 */
#include "game/town/first-town/LegacyTovnikConfig.h"

#include "engine/scene/Register.h"

namespace town {

RECORD(LegacyTovnikConfig)

void LegacyTovnikConfig::Fields(engine::Fields& f) {
  f("QualityAssetName", QualityAssetName);
  f("MapAssetKey", MapAssetKey);
  f("DecorContainerTemplate", DecorContainerTemplate);

  f("CameraConfig", CameraConfig);
  f("CameraBounds", CameraBounds);
  f("CameraDistance", CameraDistance);
  f("InputConfig", InputConfig);
  f("SoundsConfig", SoundsConfig);
  f("DaytimeConfig", DaytimeConfig);

  f("UiCanvasTemplate", UiCanvasTemplate);
  f("BackButtonUiTemplate", BackButtonUiTemplate);
  f("WebButtonUiTemplate", WebButtonUiTemplate);
  f("BackgroundUiTemplate", BackgroundUiTemplate);
  f("BackplateConfig", BackplateConfig);
  f("BackplateUiTemplate", BackplateUiTemplate);
}

}  // namespace town
