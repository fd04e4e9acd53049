/*
 * Ties each member of the map to the name under which the settings give its value.
 */
#include "game/legacy/maps/ContentMap.h"

#include "engine/scene/Register.h"

namespace legacy {

RECORD(ContentMap)

void ContentMap::Fields(engine::Fields& f) {
  // The strings are the keys of the stored settings, so changing one means changing the data too.
  // A member without a line here isn't filled from them.
  f("GlobalUiCanvas", GlobalUiCanvas);
  f("NativeBridgeView", NativeBridgeView);
  f("NativeConfig", NativeConfig);
  f("InitialJson", InitialJson);

  f("CameraView", CameraView);
  f("DaytimeView", DaytimeView);
  f("Building", Building);
  f("PadlockView", PadlockView);
  f("PadlocksPointsRoot", PadlocksPointsRoot);
  f("MiningStarView", MiningStarView);
  f("ServiceStarView", ServiceStarView);
  f("TerminalStarView", TerminalStarView);
  f("RewardVfxView", RewardVfxView);
  f("RewardVfxCanvas", RewardVfxCanvas);

  f("BubblesConfig", BubblesConfig);
  f("BubblesHideBoundsTemplate", BubblesHideBoundsTemplate);
  f("SpringVolume", SpringVolume);
  f("NySnowFx", NySnowFx);
  f("AirplanesPaths", AirplanesPaths);
  f("MapRemoteTextures", MapRemoteTextures);
  f("BillboardTargets", BillboardTargets);

  f("LocaleKeysMap", LocaleKeysMap);

  f("TovnikSoundBanksKeys", TovnikSoundBanksKeys);
  // One minigame can have several banks, so each id leads to a list.
  f("MiniGamesSoundBanksMap", MiniGamesSoundBanksMap);
}

}  // namespace legacy
