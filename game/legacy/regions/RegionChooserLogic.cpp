/*
 * Keeps ChosenRegion at the focused region, or else at the camera's, and empty while Allow is off.
 * A focus lasts until the camera moves or UnfocusRegion is called; turning Allow off hides it but
 * doesn't clear it.
 */
#include "game/legacy/regions/RegionChooserLogic.h"

namespace legacy {

RegionChooserLogic::RegionChooserLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.CameraRegion->Subscribe([this] { Choose(); }));
  AddTo(this, _ctx.Allow->Subscribe([this] { Choose(); }));
  AddTo(this, _ctx.CameraMoved.Subscribe([this] { UnfocusRegion(); }));
}

void RegionChooserLogic::FocusRegion(const std::string& region) {
  _focused = region;
  Choose();
}

void RegionChooserLogic::UnfocusRegion() {
  if (_focused.empty()) return;
  _focused.clear();
  Choose();
}

void RegionChooserLogic::Choose() {
  if (!_ctx.Allow->Value()) return _ctx.ChosenRegion->Set("");
  _ctx.ChosenRegion->Set(_focused.empty() ? _ctx.CameraRegion->Value() : _focused);
}

}  // namespace legacy
