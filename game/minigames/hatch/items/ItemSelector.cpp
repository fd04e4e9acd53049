#include "game/minigames/hatch/items/ItemSelector.h"

#include "engine/draw/Camera.h"
#include "engine/frame/Clock.h"
#include "engine/input/Input.h"
#include "engine/models/MeetModel.h"
#include "engine/models/ModelRenderer.h"
#include "engine/physics/Physics.h"
#include "engine/random/Random.h"
#include "engine/streams/Timers.h"
#include "game/core/input/InputUtils.h"

namespace minigames::hatch {

namespace {

// How high a thing is carried: above all others.
constexpr float DistanceFromFloor = 3;
// The share of the way to the finger that a thing makes, for each second.
constexpr float ItemMovementSpeed = 10;

// The floor that a finger can reach, from the lower edge of the screen to behind the heap. Things stay there also when
// the finger, on a wide screen, goes farther.
constexpr Vec3 NearestReach{-2, 0, -5}, FarthestReach{2, 0, 3.3f};

Vec3 At(const Ray& ray, float height) { return ray.At((height - ray.Origin.y) / ray.Direction.y); }

Vec3 EyePosition() { return Camera::Main()->GetTransform().Position(); }

Ray SightOf(Vec3 point) { return {EyePosition(), glm::normalize(point - EyePosition())}; }

// What has to be added to its speed so that it seems to fall straight from the finger onto what is below it there.
Vec3 FallingAlongSight(Vec3 from) {
  constexpr float HeightOfHeap = 0.7f;
  float height = from.y - HeightOfHeap;
  if (height <= 0) return {};
  Vec3 way = At(SightOf(from), HeightOfHeap) - from;
  return Vec3(way.x, 0, way.z) / std::sqrt(2 * height / -The<Physics>().Gravity.y);
}

}  // namespace

ItemSelector::ItemSelector(Ctx ctx) : _ctx(std::move(ctx)) {
  AddTo(this, EveryFrame().Subscribe([this] { FollowFinger(); }));
}

void ItemSelector::FollowFinger() {
  auto* finger = The<Input>().PrimaryTouch();
  if (!finger) return Deselect();
  // Who opens the help with another one still holds the thing when that is closed.
  if (_ctx.InPause->Value()) return finger->IsDown() ? void() : Deselect();
  if (finger->Phase == PointerPhase::Pressed) Select(finger->Position);
  if (!_highlightedItem) return;
  Drag(finger->Position);
  if (!finger->IsDown()) Deselect();
}

void ItemSelector::Select(Vec2 point) {
  if (!_isActive || core::InputUtils::IsPointerOverUi(point)) return;
  Deselect();
  auto item = FindItem(point);
  if (!item) return;
  _highlightedItem = item;
  _speed = {};
  item->Hold();
  item->StartRotation(The<Random>().InUnitSphere());
  _selected.OnNextEach(item);
}

Ref<Interactive> ItemSelector::FindItem(Vec2 point) const {
  Ray ray = Camera::Main()->ScreenToRay(point);
  Ref<Interactive> nearest;
  float least = std::numeric_limits<float>::infinity();
  for (auto& item : _ctx.Items) {
    if (!item || !item->CanBePicked) continue;
    auto distance = MeetModel(ray, *item->Owner().GetComponent<ModelRenderer>());
    if (!distance || *distance >= least) continue;
    least = *distance;
    nearest = item;
  }
  return nearest;
}

void ItemSelector::Drag(Vec2 point) {
  Vec3 floor = glm::clamp(At(Camera::Main()->ScreenToRay(point), 0), NearestReach, FarthestReach);
  Vec3 target = At(SightOf(floor), DistanceFromFloor);
  auto& place = _highlightedItem->GetTransform();
  float share = 1 - std::exp(-ItemMovementSpeed * The<Clock>().DeltaTime());
  place.SetPosition(glm::mix(place.Position(), target, share));
  _speed = (target - place.Position()) * ItemMovementSpeed;
}

void ItemSelector::Deselect() {
  constexpr float Fastest = 11;
  auto item = std::exchange(_highlightedItem, nullptr);
  if (!item) return;
  item->StopRotation();
  if (!item->IsInBasket) {
    Vec3 speed(_speed.x, 0, _speed.z);
    item->Throw(speed * std::min(1.0f, Fastest / std::max(glm::length(speed), 1e-3f)) +
                FallingAlongSight(item->GetTransform().Position()));
  }
  _deselected.OnNextEach(item);
}

void ItemSelector::Disable() {
  Deselect();
  _isActive = false;
}

Vec3 ItemSelector::OnFloor(Vec3 point) { return At(SightOf(point), 0); }

}  // namespace minigames::hatch
