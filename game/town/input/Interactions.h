#pragma once

#include "engine/base/Ref.h"
#include "engine/math/Vector.h"
#include "game/core/input/SceneHoldLogic.h"

namespace town {

// What the touchable objects under a point of the screen stand for, nearest first.
using TouchedObjects = std::vector<Ref<Object>>;

// A tap on the scene. `Data` is the one of `RawData` with the lowest order, or else the nearest.
struct ClickInteraction {
  Vec2 ScreenPos{0, 0};
  TouchedObjects RawData;
  Ref<Object> Data;
};

enum class DragState : uint8_t { Started, Canceled, Performed };
BOOST_DESCRIBE_ENUM(DragState, Started, Canceled, Performed)

// A finger that is down on the scene: `Performed` in every frame in which it is over something, and `Canceled`,
// without data, when it lets go. `Data` is the nearest object.
struct DragInteraction {
  DragState State = DragState::Started;
  Vec2 ScreenPos{0, 0};
  Ref<Object> Data;
  TouchedObjects RawData;
};

// A finger that stays on one spot. It is about what was there when it started, chosen as for a click; `Canceled` has no
// data.
struct HoldInteraction {
  HoldState State = HoldState::Started;
  Vec2 ScreenPos{0, 0};
  Ref<Object> Data;
  TouchedObjects RawData;
};

// Seconds from a hold's `Started` to its `Performed`.
inline constexpr float HoldDuration = 0.7f;
// The layer of all colliders that can be touched.
inline constexpr auto ClickableLayer = "Clickable";

}  // namespace town
