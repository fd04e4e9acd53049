#pragma once

#include "engine/scene/Component.h"
#include "engine/streams/Subject.h"

namespace minigames::rhythm {

// Marks the surface that a finger is projected onto.
class RaycastTarget final : public Component {};

// Tells where a finger points to, from its touch until it is lifted or a pause begins. After a pause, it has to touch
// anew. Of several the last one leads, so that two thumbs can take turns.
class InputHandler final : public Component {
 public:
  void OnEnable() override;
  void OnUpdate() override;

  // To the right or left in the world.
  Observable<float> PositionChanged() const { return _positionChanged; }

 private:
  // Those that steer, by their numbers, in the order in which they touched.
  std::vector<int> _fingers;
  Subject<float> _positionChanged{this};
};

}  // namespace minigames::rhythm
