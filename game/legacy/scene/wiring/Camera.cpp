/*
 * Puts the camera and the daylight on the map, each from a template in `ContentMap` whose content
 * the map keeps. The camera takes its input and limits from the shared topics and tells the others
 * of drags and taps through them.
 */
#include "game/legacy/scene/wiring/Camera.h"

#include "engine/draw/Camera.h"
#include "game/content/TemplateContent.h"
#include "game/core/time/TimeScaler.h"
#include "game/legacy/camera/CameraEntity.h"
#include "game/legacy/camera/DaytimeEntity.h"
#include "game/legacy/maps/ContentMap.h"
#include "game/legacy/scene/wiring/RegionMap.h"

namespace legacy::wiring {

void AddCamera(RegionMap& map) {
  // Stored for later steps: placing the first house asks it for its control, so the camera has to
  // come before the events.
  map.Camera.Entity = map.Add<CameraEntity>({
      .CameraContent = map.Keep(content::AsTemplateContent(map.ContentMap->CameraView->GetComponent<Camera>())),
      .HoldPerform = map.Input.HoldPerform,
      .TapPerform = map.Input.TapPerform,
      .DragBoundsSettings = map.Camera.DragBoundsSettings,
      .OpenedRegions = map.Regions.OpenedRegions,
      .BeginDragOrZoom = Executes(map.Input.CameraDragOrZoom),
      .CameraNavigationInteracting = map.Input.CameraNavigationInteracting,
      .OnTap = map.Input.OnTap,
  });
}

void AddDaytime(RegionMap& map) {
  // Asks the `TimeScaler` at each call, so daylight runs on its time.
  map.Add<DaytimeEntity>({
      .ViewContent = map.Keep(content::AsTemplateContent(map.ContentMap->DaytimeView->GetComponent<DaytimeView>())),
      .GetDeltaTime = [] { return The<core::TimeScaler>().DeltaTime(); },
  });
}

}  // namespace legacy::wiring
