#pragma once

#include "engine/collide/Collider.h"
#include "engine/streams/Subject.h"

namespace engine {

// Something solid that an object has bumped into.
struct Contact {
  Ref<Collider> Other;
  Vec3 Point{0, 0, 0};
  // How fast they were, seen from each other.
  float Speed = 0;
};

// Tells when something solid begins to touch its object: the body of this object, or its own collider if that belongs
// to no body. One of the two must be a body that moves by itself.
class Contacts final : public Component {
 public:
  Observable<Contact> Begun() const { return _begun; }

 private:
  friend class Physics;

  Subject<Contact> _begun{this};
};

}  // namespace engine
