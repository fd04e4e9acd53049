/*
 * Moves things along a path by fixing each to a point of its own. When something enters the
 * trigger, the conveyor makes a child object with a kinematic body and a joint, and this moves on
 * every frame. The ride ends at the end of the path or when the thing is freed, whichever comes
 * first.
 */
#include "game/minigames/flick/objects/Conveyor.h"

#include "engine/frame/Clock.h"
#include "engine/physics/Joint.h"
#include "engine/scene/Register.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/objects/Touching.h"

namespace minigames::flick {

COMPONENT(Conveyor)
COMPONENT(ConveyorPointMover)

void Conveyor::Fields(engine::Fields& f) {
  f("Path", Path);
  f("Speed", Speed);
}

void Conveyor::OnEnable() {
  AddUntilDisabled(WhenEntered<PhysicsHandler>(Owner().GetComponent<Trigger>(),
                                               [this](const Ref<PhysicsHandler>& thing) { Carry(thing); }));
}

void Conveyor::Carry(const Ref<PhysicsHandler>& thing) {
  // What something else holds is left alone.
  if (thing->IsHeld()) return;
  auto mover = New<SceneObject>("ConveyorPointMover");
  mover->GetTransform().SetParent(&GetTransform());
  mover->AddComponent<ConveyorPointMover>()->Init(Path, Speed, thing);
}

void ConveyorPointMover::Init(Ref<ScenePath> path, float speed, const Ref<PhysicsHandler>& thing) {
  // From another conveyor.
  thing->Free();
  _path = std::move(path);
  _speed = speed;
  // The ride begins where the thing came in, not at the start of the path.
  _value = _path->DistanceTo(thing->GetTransform().Position());
  GetTransform().SetPosition(_path->PointAt(_value));
  Owner().AddComponent<Body>()->IsKinematic = true;
  Owner().AddComponent<FixedJoint>()->Connect(thing->GetBody());
  // Subscribed only after the call of Free above, which would otherwise end this ride before it
  // began.
  AddTo(this, thing->Freed().Subscribe([this] { LetGo(); }));
}

void ConveyorPointMover::OnUpdate() {
  // At a speed of 3, a frame of 0.02 seconds adds 0.06 units.
  _value += _speed * The<Clock>().DeltaTime();
  GetTransform().SetPosition(_path->PointAt(_value));
  if (_value >= _path->Length()) LetGo();
}

void ConveyorPointMover::LetGo() {
  Owner().GetComponent<FixedJoint>()->Connect({});
  Owner().Destroy();
}

}  // namespace minigames::flick
