#pragma once

#include "engine/data/Fields.h"

namespace engine {
class SceneObject;
class TextAsset;
}  // namespace engine

namespace host {
class NativeBridgeView;
class NativeConfig;
}  // namespace host

namespace legacy {

class LocaleKeysMap;
struct BillboardTargets;
struct BubblesConfig;
class MapRemoteTexturesView;

// The templates and settings of which the older town is made: `assets/config/legacy/ContentMap.json`. Each feature has
// a field here and a line in there; the menus' own are in `UiContentMap`, what stands in the scene in
// `SceneContentMap`.
class ContentMap final : public Object {
 public:
  void Fields(engine::Fields& f);

  // The clouds, the error screens and the welcome.
  Ref<SceneObject> GlobalUiCanvas;
  Ref<host::NativeBridgeView> NativeBridgeView;
  Ref<host::NativeConfig> NativeConfig;
  // What the backend is sent for a player whom it doesn't know yet.
  Ref<TextAsset> InitialJson;

  Ref<SceneObject> CameraView;
  Ref<SceneObject> DaytimeView;
  // The hull of each building's model.
  Ref<SceneObject> Building;
  // The padlocks of closed regions, and where they go.
  Ref<SceneObject> PadlockView, PadlocksPointsRoot;
  // What floats over buildings that have something to give, and over the houses of partners.
  Ref<SceneObject> MiningStarView, ServiceStarView;
  // The same over terminals.
  Ref<SceneObject> TerminalStarView;
  // A reward on its way from the map to its counter, and the canvas over all menus on which it flies.
  Ref<SceneObject> RewardVfxView, RewardVfxCanvas;

  // The bubbles over the map's people, and the areas in which none are seen.
  Ref<legacy::BubblesConfig> BubblesConfig;
  Ref<SceneObject> BubblesHideBoundsTemplate;

  // The seasons' colours and falling snow, and the ways of the airplane.
  Ref<SceneObject> SpringVolume, NySnowFx, AirplanesPaths;
  Ref<MapRemoteTexturesView> MapRemoteTextures;
  Ref<legacy::BillboardTargets> BillboardTargets;

  Ref<legacy::LocaleKeysMap> LocaleKeysMap;

  // The keys of the town's own sound banks, and those of each minigame by its id.
  std::vector<std::string> TovnikSoundBanksKeys;
  std::map<std::string, std::vector<std::string>> MiniGamesSoundBanksMap;
};

}  // namespace legacy
