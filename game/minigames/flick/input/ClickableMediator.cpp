#include "game/minigames/flick/input/ClickableMediator.h"

#include "engine/collide/Colliders.h"
#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "engine/physics/Trigger.h"
#include "engine/scene/World.h"
#include "engine/streams/Timers.h"
#include "game/core/ext/DeviceScreen.h"
#include "game/core/input/InputUtils.h"
#include "game/minigames/flick/food/PhysicsHandler.h"
#include "game/minigames/flick/looks/Stubborn.h"

namespace minigames::flick {

namespace {

// In points of the designed screen.
Vec2 AsPoints(Vec2 pixels) { return pixels * The<DeviceScreen>().Scale().y; }

// The camera looks along -z, so what goes to the right on the screen goes along -x.
Vec2 ForceOf(Vec2 way) { return {-way.x, way.y}; }

// What the finger touches. A wind is thin air, and so are all places that only notice what is in them.
Ref<FoodItem> FoodAt(Vec2 position) {
  std::array<RayHit, 16> hits;
  size_t count = The<Colliders>().Cast(Camera::Main()->ScreenToRay(position), hits);
  for (auto& hit : std::span(hits).first(count)) {
    auto& object = hit.Collider->Owner();
    if (!object.GetComponent<Trigger>()) return object.GetComponent<FoodItem>();
  }
  return nullptr;
}

// The one that is nearest to the finger, if it is near enough.
Ref<Stubborn> StubbornAt(Vec2 position) {
  constexpr float Reach = 56;
  Ref<Stubborn> nearest;
  float least = Reach;
  for (auto& thing : The<World>().FindAll<Stubborn>()) {
    Vec2 place = Camera::Main()->WorldToScreen(thing->GetTransform().Position());
    float distance = glm::length(AsPoints(place - position));
    if (distance >= least) continue;
    least = distance;
    nearest = thing;
  }
  return nearest;
}

}  // namespace

ClickableMediator::ClickableMediator(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, EveryFrame().Subscribe([this] { FollowFinger(); }));
}

void ClickableMediator::FollowFinger() {
  auto* finger = The<Input>().PrimaryTouch();
  if (!finger) return Drop();
  if (finger->Phase == PointerPhase::Pressed) PickUp(finger->Position);
  if (!_held || _held->IsLeaving() || _ctx.InPause->Value()) return Drop();
  Vec2 way = AsPoints(finger->Position - finger->PressPosition);
  if (finger->IsDown()) {
    Aiming->Set(glm::length(way) < MinForce ? Aim{} : Aim{_held, ForceOf(way)});
    return;
  }
  auto food = _held;
  Drop();
  if (finger->Phase == PointerPhase::Released) Flick(food, way);
}

void ClickableMediator::PickUp(Vec2 position) {
  Drop();
  if (_ctx.InPause->Value() || _ctx.HasNoMoves() || InputUtils::IsPointerOverUi(position)) return;
  auto food = FoodAt(position);
  if (!food || food->IsLeaving()) {
    if (auto stubborn = StubbornAt(position)) stubborn->ShakeHead();
    return;
  }
  _held = food;
  _held->SetPickedUp(true);
  _newTargetClicked.OnNextEach(_held);
}

void ClickableMediator::Drop() {
  if (auto food = std::exchange(_held, nullptr)) food->SetPickedUp(false);
  Aiming->Set({});
}

void ClickableMediator::Flick(const Ref<FoodItem>& food, Vec2 way) {
  if (_ctx.HasNoMoves() || food->IsLeaving() || food->Physics()->IsHeld()) return;
  if (glm::length(way) < MinForce) return food->Wobble();
  food->Physics()->Push(ForceOf(way));
  _swipedItem.OnNextEach();
}

}  // namespace minigames::flick
