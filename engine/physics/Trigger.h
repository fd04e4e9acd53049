#pragma once

#include "engine/collide/ConvexCollider.h"
#include "engine/streams/Subject.h"

namespace engine {

// Makes the colliders of its object a place that is no longer solid, but notices what is in it: bodies, things that
// only a tween or a transform moves, and other such places. They may have any shape but a mesh or a band.
class Trigger final : public Component {
 public:
  // What was switched off in there has left, what was destroyed just isn't inside any more.
  Observable<Ref<Collider>> Entered() const { return _entered; }
  Observable<Ref<Collider>> Left() const { return _left; }

  // As of the last step, in the order in which they were made.
  const std::vector<Ref<Collider>>& Inside();

  void OnEnable() override;
  void OnDisable() override;

 private:
  friend class Physics;

  struct Changes {
    std::vector<Ref<Collider>> Entered, Left;
  };
  Changes Look();

  std::vector<Ref<Collider>> _inside;
  Subject<Ref<Collider>> _entered{this}, _left{this};
};

}  // namespace engine
