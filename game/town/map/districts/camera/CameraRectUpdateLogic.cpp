/*
 * Works out the camera's area anew from all taken spots whenever one is added to the grid or
 * removed, and logs the area when it changes.
 */
#include "game/town/map/districts/camera/CameraRectUpdateLogic.h"

#include "engine/base/Log.h"

namespace town::map {

CameraRectUpdateLogic::CameraRectUpdateLogic(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, _ctx.SpotsGrid->ItemInserted().Subscribe([this] { UpdateCameraRect(); }));
  AddTo(this, _ctx.SpotsGrid->ItemRemoved().Subscribe([this] { UpdateCameraRect(); }));
  AddTo(this, _ctx.CameraRect->Subscribe([](const Rect& rect) {
    Log::Info("CameraRect changed: ({}, {}), {} by {}", rect.Min.x, rect.Min.y, rect.Size.x, rect.Size.y);
  }));
}

void CameraRectUpdateLogic::UpdateCameraRect() {
  // Otherwise min and max would keep their extreme starting values and give a senseless area.
  if (_ctx.SpotsGrid->Items().empty()) return;
  Vec2 min(std::numeric_limits<float>::max()), max(std::numeric_limits<float>::lowest());
  for (auto& [id, spot] : _ctx.SpotsGrid->Items()) {
    Vec3 middle = _ctx.GridConfig.CoordToWorld(spot);
    min = glm::min(min, Vec2(middle.x, middle.z));
    max = glm::max(max, Vec2(middle.x, middle.z));
  }
  // With a GridSize of 40 the margin is 25, so one district with its middle at (0, 0) gives a
  // corner of (-25, -25) and a size of 50 by 50.
  float margin = _ctx.GridConfig.GridSize / 2 + ExtraSize;
  _ctx.CameraRect->Set({min - margin, max - min + 2 * margin});
}

}  // namespace town::map
