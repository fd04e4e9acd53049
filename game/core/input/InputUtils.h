#pragma once

#include "engine/collide/Colliders.h"
#include "game/core/input/IInteractable.h"

namespace engine {
class Camera;
struct Pointer;
}  // namespace engine

// What lies under a point of the screen. Points are in pixels.
namespace core::InputUtils {

bool IsPointerOverUi(Vec2 screenPos);
// Whether a finger that comes down there touches the scene: it is on the screen and beside the interface.
bool IsOnScene(Vec2 screenPos);

// Whether it is a finger that comes down in this frame, beside the interface.
bool TouchesScene(const Pointer& pointer);

// The way of a finger between two frames, in steps so short that it passes over no piece of a board unseen. The last
// one is its end.
std::vector<Vec2> StepsBetween(Vec2 from, Vec2 to);

// The objects to touch under a point, nearest first; none without a camera. Only as many things are looked at as there
// is room for in `hits`.
std::vector<Ref<IInteractable>> GetInteractablesAtPosition(const Ref<Camera>& camera, LayerMask mask, Vec2 screenPos,
                                                           std::span<RayHit> hits);

// What an `IOrdered` of the lowest order stands for, of equals the nearest. There must be one.
Ref<Object> LowestInOrder(const std::vector<Ref<Object>>& nearestFirst);

// A distance on the screen that the game is designed for, as it is on the player's.
float ScaleRadius(float radius);

// Whether two points are closer than a distance that is scaled so.
bool IsInRadius(Vec2 pos1, Vec2 pos2, float radius);

}  // namespace core::InputUtils
