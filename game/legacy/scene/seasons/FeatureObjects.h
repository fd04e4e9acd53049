#pragma once

#include "engine/scene/SceneObject.h"

namespace legacy {

// What of the map comes and goes with a toggle: blossoms with the spring, lawns with the snow. It may stand anywhere in
// the scene, also on an object that isn't there at first.
class FeatureObjects final : public Component {
 public:
  void Fields(engine::Fields& f) override;

  const std::string& Toggle() const { return _toggle; }
  // What is on both lists is hidden while the toggle is on.
  void SetOn(bool isOn) const;

 private:
  std::string _toggle;
  std::vector<Ref<SceneObject>> _objectsToShow, _objectsToHide;
};

}  // namespace legacy
