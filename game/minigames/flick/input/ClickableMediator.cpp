#include "game/minigames/flick/input/ClickableMediator.h"

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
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

// The one of these that is nearest to the finger, as thumbs are wide.
template <class T>
Ref<T> Nearest(const std::vector<Ref<T>>& things, Vec2 position) {
  constexpr float ClickableRadius = 56;
  Ref<T> nearest;
  float least = ClickableRadius;
  for (auto& thing : things) {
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
  auto foods = _ctx.Foods;
  std::erase_if(foods, [](auto& food) { return !food || food->IsLeaving(); });
  _held = Nearest(foods, position);
  if (!_held) {
    if (auto stubborn = Nearest(The<World>().FindAll<Stubborn>(), position)) stubborn->ShakeHead();
    return;
  }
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
