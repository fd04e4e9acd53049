/*
 * Slides the object from a start height to the height it was designed at. OnAwake notes the
 * designed height and moves the object away, and OnStart, which needs that height, moves it back
 * over Duration.
 */
#include "game/minigames/frame/ending/LevelCounter.h"

#include "engine/canvas/CanvasTweens.h"
#include "engine/scene/Register.h"
#include "engine/scene/SceneObject.h"

namespace minigames::frame {

COMPONENT(LevelCounter)

void LevelCounter::Fields(engine::Fields& f) {
  f("Counter", Counter);
  f("Duration", Duration);
  f("YStartPosition", YStartPosition);
}

void LevelCounter::OnAwake() {
  auto& rect = *Owner().GetComponent<RectTransform>();
  Vec2 position = rect.AnchoredPosition();
  // The exchange does two things: it keeps the designed y as the goal and puts the start height
  // into the local copy, which is then written back.
  _defaultYPosition = std::exchange(position.y, YStartPosition);
  rect.SetAnchoredPosition(position);
}

void LevelCounter::OnStart() { MoveAnchoredTo(this, AxisY, _defaultYPosition, Duration); }

}  // namespace minigames::frame
