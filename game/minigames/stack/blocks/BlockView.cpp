/*
 * Keeps what belongs to a block in step: its place, its size, the slab's model, the collider and
 * the physics. SetRect is where a size comes in, and GetRect works the rectangle out again from
 * the position and that size. The body is kinematic until Kick lets it go, and becomes so again
 * when the block is enabled or disabled.
 */
#include "game/minigames/stack/blocks/BlockView.h"

#include "engine/random/Random.h"
#include "engine/scene/Register.h"
#include "engine/tweens/TransformTweens.h"
#include "engine/tweens/Tweens.h"
#include "game/minigames/stack/blocks/SlabModels.h"

namespace minigames::stack {

COMPONENT(BlockView)

void BlockView::Fields(engine::Fields& f) {
  f("ViewId", ViewId);
  f("Type", Type);
  f("Height", Height);
  f("Paint", Paint);
  f("Force", Force);
  f("Torque", Torque);
  f("SquashScale", SquashScale);
  f("SquashDuration", SquashDuration);
  f("Slab", Slab);
  f("Body", Body);
  f("Collider", Collider);
  f("Emblem", Emblem);
}

void BlockView::OnDisable() {
  Cancel(_squash);
  DisablePhysics();
}

void BlockView::Reset() {
  auto& place = GetTransform();
  // Comes before SetRect, which keeps the height that it finds.
  place.SetPosition(Vec3(0));
  place.SetLocalAngles(Vec3(0));
  Slab->GetTransform().SetLocalScale(Vec3(1));
  SetRect({Vec2(-0.5f), Vec2(1)});
}

Rect BlockView::GetRect() const {
  Vec3 position = Position();
  return {Vec2(position.x, position.z) - _size / 2.0f, _size};
}

void BlockView::SetRect(const Rect& rect) {
  Vec2 center = rect.Center();
  Teleport({center.x, Position().y, center.y});
  // Remembered before the first change of model, so that each size is made from the whole slab and
  // not from one already resized.
  if (!_whole) _whole = Slab->GetModel();
  _size = rect.Size;
  Slab->SetModel(The<SlabModels>().Get(_whole, _size));
  Collider->SetSize({_size.x, Height, _size.y});
  Collider->SetCenter({0, Height / 2, 0});
  if (Emblem) Emblem->SetLocalScale(Vec3(std::min(_size.x, _size.y)));
}

void BlockView::SetTone(float height) {
  static const PropertyId Position = "_Position", OwnPaint = "_Paint";
  auto& values = Slab->Overrides();
  values.SetFloat(Position, height);
  values.SetColor(OwnPaint, Paint);
}

void BlockView::Kick(Vec3 direction) {
  Body->IsKinematic = false;
  if (direction == Vec3(0)) return;
  Body->AddForce(-direction * Force);
  Body->AddTorque(The<Random>().InUnitSphere() * Torque);
}

void BlockView::DisablePhysics() {
  if (Body) Body->IsKinematic = true;
}

void BlockView::Squash() {
  constexpr int Vibrations = 3;
  // A squash that is broken off leaves the slab out of shape, so the scale goes back to one before
  // the next begins.
  Cancel(_squash);
  Slab->GetTransform().SetLocalScale(Vec3(1));
  _squash = PunchScale(Slab, SquashScale, SquashDuration, Vibrations);
}

}  // namespace minigames::stack
