/*
 * Drives the badge's view for the router. Setup stores the progress and places the view, Enable
 * brings it to its starting pose, and PlayShow runs the whole animation. Setup has to come before
 * each show, since Disable clears the target progress.
 */
#include "game/town/map/districts/progress/DistrictProgressUiEntity.h"

#include "engine/canvas/Canvas.h"
#include "engine/draw/Camera.h"
#include "engine/tweens/Tweens.h"
#include "game/content/TemplateContent.h"
#include "game/core/view/PlaceOnCanvas.h"
#include "game/town/map/districts/progress/DistrictProgressUiView.h"

namespace town::map {

DistrictProgressUiEntity::DistrictProgressUiEntity(Ctx ctx) : _ctx(std::move(ctx)) {
  _view = AddTo(this, content::AsTemplateContent(_ctx.ViewTemplate, _ctx.WidgetMountPoint.Get()))->Get();
  Disable();
  AddTo(this, _ctx.CameraDistance->Subscribe([this](float distance) {
    // A hidden view is skipped, as Enable reads the current distance anyway.
    if (_view && _view->Owner().IsActive()) _view->SetCameraDistance(distance);
  }));
}

void DistrictProgressUiEntity::Setup(const DistrictProgressShowEvent& event) {
  _progressFrom = event.From;
  _progressTo = event.To;
  _view->SetProgress(event.From, event.Tags);
  Ref<Canvas> canvas = Canvas::Above(*_view);
  // Worked out once, with the camera as it stands now; later camera moves change only the scale.
  _view->SetPosition(PlaceOnCanvas(*canvas, *_ctx.Camera, event.UnitPositionWorld));
}

void DistrictProgressUiEntity::Enable() {
  _view->ResetToHide();
  _view->SetCameraDistance(_ctx.CameraDistance->Value());
  _view->Owner().SetActive(true);
}

void DistrictProgressUiEntity::Disable() {
  _view->Owner().SetActive(false);
  _progressTo = 0;
}

// The hiding is part of the show, so onComplete runs only when the badge has gone. Building the
// fill sequence already moves the markers, before anything plays.
void DistrictProgressUiEntity::PlayShow(Callback onComplete) {
  Cancel(_sequence);
  _sequence = New<Sequence>()
                  ->Append(_view->GetShowSequence())
                  ->Append(_view->GetFillSequence(_progressFrom, _progressTo))
                  ->Append(_view->GetHideSequence())
                  ->OnComplete(this, std::move(onComplete));
}

void DistrictProgressUiEntity::PlayHide(Callback onComplete) {
  Cancel(_sequence);
  _sequence = _view->GetHideSequence()->OnComplete(this, std::move(onComplete));
}

void DistrictProgressUiEntity::CompleteCurrentState() {
  // The local reference keeps the sequence alive if its callback replaces or cancels the member.
  if (auto sequence = _sequence) sequence->Complete();
}

Ref<SceneObject> DistrictProgressUiEntity::ViewObject() const { return &_view->Owner(); }

void DistrictProgressUiEntity::OnDispose() { Cancel(_sequence); }

}  // namespace town::map
