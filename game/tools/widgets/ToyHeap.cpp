/*
 * Follows the primary touch from frame to frame: a press grabs a toy, each frame while it is held
 * adds a point to the line, and the release throws the toy and clears both. Bumps between toys are
 * handled apart from that, by subscriptions made at the start.
 */
#include "game/tools/widgets/ToyHeap.h"

#include "engine/collide/Colliders.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/physics/Contacts.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace tools::widgets {

COMPONENT(ToyHeap)

void ToyHeap::Fields(engine::Fields& f) {
  f("Way", Way);
  f("Sparks", Sparks);
  f("Shot", Shot);
}

void ToyHeap::OnStart() {
  constexpr float HardBump = 4;
  for (int i = 0; i < GetTransform().ChildCount(); ++i) {
    // Each direct child must have a Contacts component, since it is used at once.
    auto contacts = GetTransform().Child(i).Owner().GetComponent<Contacts>();
    AddTo(this, contacts->Begun().Subscribe([this](const Contact& contact) {
      if (contact.Speed < HardBump) return;
      Sparks->GetTransform().SetPosition(contact.Point);
      Sparks->Play();
    }));
  }
}

void ToyHeap::OnUpdate() {
  auto* finger = The<Input>().PrimaryTouch();
  if (!finger) return;
  if (finger->Phase == PointerPhase::Pressed) Grab(finger->Position);
  if (!_held) return;
  auto points = Way->Points();
  points.push_back(Way->GetTransform().ToLocal(Vec3(finger->Position, 0)));
  Way->SetPoints(std::move(points));
  // The frame of the release gets this far too, as _held is still set.
  if (finger->IsDown()) return;
  Throw(finger->Position - finger->PressPosition);
  _held = nullptr;
  Way->SetPoints({});
}

void ToyHeap::Grab(Vec2 finger) {
  // The walls around the toys can't be seen, and are in the way.
  std::array<RayHit, 8> hits;
  size_t count = The<Colliders>().Cast(Camera::Main()->ScreenToRay(finger), hits);
  _held = nullptr;
  // Takes the first hit that has a Body and passes over those without one; if there is none, _held
  // stays null and the touch does nothing.
  for (size_t i = 0; i < count && !_held; ++i) _held = hits[i].Collider->Owner().GetComponent<Body>();
}

void ToyHeap::Throw(Vec2 way) {
  auto& eye = Camera::Main()->GetTransform();
  // Upwards on the screen is away from the viewer and into the air.
  Vec3 away = glm::normalize(eye.Forward() * Vec3(1, 0, 1) + Vec3(0, 1, 0));
  Shot->LookAt = &_held->GetTransform();
  // Mass cancels out, so light and heavy toys gain the same speed: 100 up the screen gives 100 *
  // 0.04 = 4 along away.
  _held->AddImpulse((eye.Right() * way.x + away * way.y) * 0.04f * _held->Mass);
}

}  // namespace tools::widgets
