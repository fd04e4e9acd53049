#pragma once

#include "engine/base/Runtime.h"
#include "engine/math/Vector.h"

namespace engine {

class Body;
class Collider;
class Joint;
class Space;
class Trigger;

// Moves the bodies and tells who meets whom, at the end of each of the `FixedSteps`.
//
// What bodies do follows only from where they are and what is done to them: the same touches have the same outcome.
class Physics final : public Module {
 public:
  Physics();
  ~Physics() override;

  // What pulls at all bodies, in units per second and second.
  Vec3 Gravity{0, -9.81f, 0};
  // Otherwise no body moves and no trigger notices anything, while the rest of the game goes on.
  bool IsRunning = true;

  // Forgets what earlier steps have left behind, such as who rests on whom. A level that begins with this plays as it
  // did before, whatever was there in the meantime.
  void StartAnew();

  // Neither of them notices the other from now on, until there are no bodies left.
  void Ignore(const Collider& a, const Collider& b);

 private:
  friend class Body;
  friend class Joint;
  friend class Trigger;

  void Add(Body& body);
  void Remove(Body& body);
  void Add(Joint& joint);
  void LetGo(Joint& joint);
  void Remove(Joint& joint);
  void Add(Trigger& trigger);
  void Remove(Trigger& trigger);

  void Step();

  // By their instance ids.
  std::set<std::pair<int, int>> _ignored;
  // Only while there are bodies.
  std::unique_ptr<Space> _space;
  std::vector<Body*> _bodies;
  std::vector<Joint*> _joints;
  std::vector<Trigger*> _triggers;
};

}  // namespace engine
