/*
 * Answers what a screen point touches: the interface, or objects hit by a ray from the camera.
 * Distances given in design units are scaled to the player's screen before they are compared with
 * pixels.
 */
#include "game/core/input/InputUtils.h"

#include "engine/canvas/Canvases.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/input/Pointer.h"
#include "engine/scene/SceneObject.h"
#include "game/core/ext/DeviceScreen.h"
#include "game/core/input/IOrdered.h"

namespace core::InputUtils {

bool IsPointerOverUi(Vec2 screenPos) { return The<Canvases>().FindTouched(screenPos) != nullptr; }

bool IsOnScene(Vec2 screenPos) {
  Vec2 size = The<Screen>().Size();
  return screenPos.x > 0 && screenPos.y > 0 && screenPos.x <= size.x && screenPos.y <= size.y &&
         !IsPointerOverUi(screenPos);
}

bool TouchesScene(const Pointer& pointer) {
  return pointer.IsFinger() && pointer.Phase == PointerPhase::Pressed && !IsPointerOverUi(pointer.Position);
}

std::vector<Vec2> StepsBetween(Vec2 from, Vec2 to) {
  // At least one step, so a finger at rest still yields its end. With a scale of 1, a distance of
  // 5 gives ceil(5 / 2) = 3 steps, at 1/3, 2/3 and the end; the start is left out.
  int count = std::max(int(std::ceil(glm::distance(from, to) / ScaleRadius(2))), 1);
  std::vector<Vec2> steps;
  for (int i = 1; i <= count; ++i) steps.push_back(glm::mix(from, to, float(i) / float(count)));
  return steps;
}

std::vector<Ref<IInteractable>> GetInteractablesAtPosition(const Ref<Camera>& camera, LayerMask mask, Vec2 screenPos,
                                                           std::span<RayHit> hits) {
  if (!camera) return {};
  size_t count = The<Colliders>().Cast(camera->ScreenToRay(screenPos), hits, camera->FarClip, mask);

  std::vector<Ref<IInteractable>> interactables;
  // Entries past the count were not filled by this cast.
  for (auto& hit : hits.first(count)) {
    // The buffer would keep it in memory.
    auto interactable = std::exchange(hit.Collider, nullptr)->Owner().GetComponent<IInteractable>();
    if (interactable && interactable->InteractData()) interactables.push_back(std::move(interactable));
  }
  return interactables;
}

Ref<Object> LowestInOrder(const std::vector<Ref<Object>>& nearestFirst) {
  // Objects without an order rank as the largest int. Of equal ones the first is kept, which is
  // the nearest.
  return std::ranges::min(nearestFirst, {}, [](const Ref<Object>& object) {
    auto ordered = object.As<IOrdered>();
    return ordered ? ordered->Order() : std::numeric_limits<int>::max();
  });
}

// A scale of 0.5 turns a radius of 20 into 40 pixels.
float ScaleRadius(float radius) { return radius / The<DeviceScreen>().Scale().y; }

bool IsInRadius(Vec2 pos1, Vec2 pos2, float radius) { return glm::distance(pos1, pos2) < ScaleRadius(radius); }

}  // namespace core::InputUtils
