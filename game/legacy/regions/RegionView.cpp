/*
 * Switches a region's objects on and off when its name is told, at once or some frames later.
 */
#include "game/legacy/regions/RegionView.h"

#include "engine/streams/Timers.h"

namespace legacy {

COMPONENT(RegionView)

void RegionView::Fields(engine::Fields& f) {
  f("Name", _name);
  f("WaitingFrames", _waitingFrames);
  f("ObjectsToShow", _objectsToShow);
  f("ObjectsToHide", _objectsToHide);
  f("CheckColliders", _checkColliders);
}

void RegionView::Init(Observable<std::string> showRegion) {
  AddTo(this, showRegion.Subscribe([this](const std::string& name) {
    if (name == _name) ShowRegion();
  }));
}

void RegionView::ShowRegion() {
  auto show = [this] {
    for (auto& object : _objectsToShow) object->SetActive(true);
    for (auto& object : _objectsToHide) object->SetActive(false);
  };
  // With no frames to wait, the change is done before this call returns. Otherwise the timer is
  // tied to this view.
  if (_waitingFrames <= 0) return show();
  AddTo(this, FrameTimer(_waitingFrames).Subscribe(show));
}

}  // namespace legacy
