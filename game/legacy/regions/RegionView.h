#pragma once

#include "engine/collide/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/streams/Observable.h"

namespace legacy {

// What changes on the map when a region opens, and the ground that belongs to it. A region with several looks has one
// of these for each, named like the look.
class RegionView final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  const std::string& Name() const { return _name; }
  const std::vector<Ref<Collider>>& CheckColliders() const { return _checkColliders; }

  // Shows itself whenever its name is told.
  void Init(Observable<std::string> showRegion);
  // What is both to be shown and to be hidden ends hidden.
  void ShowRegion();

 private:
  std::string _name;
  int _waitingFrames = 0;
  std::vector<Ref<SceneObject>> _objectsToShow, _objectsToHide;
  std::vector<Ref<Collider>> _checkColliders;
};

}  // namespace legacy
