/*
 * Turns a progress event into a routed widget and a task to wait for. The widget is set up before
 * it is routed, and the task ends with the route event that reports it as completed.
 */
#include "game/town/map/districts/progress/DistrictProgressEntity.h"

#include "game/town/map/districts/progress/DistrictProgressUiEntity.h"

namespace town::map {

DistrictProgressEntity::DistrictProgressEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  auto& ui = *_ctx.UiCommon;
  _uiEntity = AddTo(this, New<DistrictProgressUiEntity>(
                              {_ctx.ViewTemplate, ui.WidgetMountPoint(), _ctx.Camera, _ctx.CameraDistance}));
  ui.Widgets()->Add(UiWidgetIds::DistrictProgress, _uiEntity);
  AddTo(this, ui.StateEvent().Subscribe([this](const RouteStateEvent& event) {
    if (event.IsCompleted() && event.Contains(UiWidgetIds::DistrictProgress)) _shown.Complete();
  }));
}

Task<> DistrictProgressEntity::ShowDistrictProgress(const DistrictProgressShowEvent& event) {
  // The new source is in place before the old one completes, so whoever wakes up then already
  // finds the new one.
  std::exchange(_shown, CompletionSource<>()).Complete();
  Task<> shown = _shown.GetTask();
  _uiEntity->Setup(event);
  _ctx.UiCommon->Route(RouteState{{UiWidgetIds::DistrictProgress}, {WidgetMergeMode::Append, true}});
  return shown;
}

}  // namespace town::map
