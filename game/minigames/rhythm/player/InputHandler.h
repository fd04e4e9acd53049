#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace minigames::rhythm {

// Marks the surface that a finger is projected onto.
class RaycastTarget final : public Component {};

// Tells where a finger points to, from its touch until it is lifted or a pause begins. After a pause, it has to touch
// anew.
class InputHandler final : public Component {
 public:
  void OnEnable() override;
  void OnUpdate() override;

  // To the right or left in the world.
  Observable<float> PositionChanged() const { return _positionChanged; }

 private:
  bool _isTracking = false;
  Subject<float> _positionChanged{this};
};

}  // namespace minigames::rhythm
