/*
 * Turns objects towards the main camera on each update, and switches a region's objects off and on
 * when it is opened by name.
 */
#include "game/legacy/scenery/MapView.h"

#include "engine/draw/Camera.h"
#include "engine/scene/Register.h"

namespace legacy {

COMPONENT(BillBoard)
COMPONENT(MapView)

void BillBoard::OnEnable() {
  // Looked up only here, so another main camera is followed only once this is enabled again.
  auto camera = Camera::Main();
  _cameraTransform = camera ? &camera->GetTransform() : nullptr;
}

void BillBoard::OnUpdate() {
  if (!_cameraTransform) return;
  Vec3 way = _cameraTransform->Position() - GetTransform().Position();
  if (way != Vec3(0)) GetTransform().SetRotation(LookRotation(way));
}

void MapRegion::Fields(engine::Fields& f) {
  f("Name", _name);
  f("Hide", _hide);
  f("Show", _show);
}

void MapRegion::Activate() const {
  for (auto& object : _hide) object->SetActive(false);
  for (auto& object : _show) object->SetActive(true);
}

void MapView::OpenRegion(const std::string& regionName) const {
  // Of regions with equal names, the first is taken.
  auto region = std::ranges::find(_regions, regionName, &MapRegion::Name);
  if (region != _regions.end()) region->Activate();
}

}  // namespace legacy
